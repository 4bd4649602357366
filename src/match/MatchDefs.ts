/** What matches call their screens and pictures. */
import type { Values } from "../wire/heads";

export * from "./matchNames";

/** The screens of matches, by the names under which the pop-up layer finds them. */
export const EIMPopNodeName = {
  main: "IMMain",
  zone: "IMZone",
  signup: "IMSignup",
  signup_ad: "IMSignupVideoAd",
  signup_Single: "IMSingleSignup",
  signup_Team: "IMTeamSignup",
  gameOver: "IMGameOver",
  roundOver: "IMRoundOver",
  roundStatics: "IMRoundStatics",
  list_normal: "IMInfoList",
  list_prize: "IMPrizeMatchList",
  list_selfbuild: "IMSelfMatchList",
  start: "IMStart",
  over: "IMOver",
  eliminate: "IMEliminate",
  standings: "IMStandings",
  usertop: "IMUserTop",
  rank: "IMRank",
  count_down: "IMCountDown",
} as const;

/** Which of a match's pictures `WAP_TOOLS.getMatchIconUrl` finds. */
export const EMatchIconType = {
  eUnknown: 0,
  eMatchIcon: 1,
  eMatchHall: 2,
  eMatchDetail: 3,
  eMatchAward: 4,
  eMatchDesk: 5,
  eMatchFirst: 6,
  eMatchSecond: 7,
  eMatchThird: 8,
  eMatchZone: 9,
  eMatchShare: 10,
  eMatchTypeIcon: 11,
} as const;
export type EMatchIconType = Values<typeof EMatchIconType>;
