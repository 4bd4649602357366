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
