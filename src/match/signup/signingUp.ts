import { AdMgr } from "../../common/videos/AdMgr";
import { watchVideo } from "../../common/videos/watchVideo";
import { checkRoomInfo } from "../../common/zones/checkRoomInfo";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EAdAwardType } from "../../wire/bonuses";
import { EMagicFid } from "../../wire/items";
import { EMatchNoticeType, EMatchType, WRONG_PASSWORD } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { askForPassword } from "../askForPassword";
import { type Fee, feeOf } from "../entryFee";
import type { IMSignupBase } from "./IMSignupBase";

const { Match } = EventDefs;

type Way = (screen: IMSignupBase, match: GDZVMatchInfo) => unknown;

const WAYS: Record<Fee, Way> = {
  free: send,
  tickets: (screen, match) => (hasTickets(match) ? send(screen, match) : offerTickets(match)),
  video: (screen, match) => (screen.detailInfo?.adWatch ? send(screen, match) : showVideo(screen, match)),
};

/** The player wants to take part, and has what it costs or is told how to get it. */
export function signUp(screen: IMSignupBase) {
  const { detailInfo, matchInfo } = screen;
  if (!matchInfo || !checkRoomInfo()) return;
  // Nobody is sold a ticket for what isn't open to him yet. Whether that still holds, the server says.
  const way = detailInfo?.whyNotYet ? send : WAYS[feeOf(matchInfo)];
  way(screen, matchInfo);
}

/** The video counts for the match, whatever happens to the sign-up. */
function claimEntry(screen: IMSignupBase, { matchId }: GDZVMatchInfo) {
  kl.NET.OTHERMSG_PROXY.videoAdAwardReq(EAdAwardType.eSignupMatch, { transmit: `${matchId}` });
  const { detailInfo } = screen;
  if (!screen.isValid || screen.matchId !== matchId || !detailInfo) return;
  detailInfo.adWatch = 1;
  signUp(screen);
}

/** What the statistics want to know of the match. */
export const reportParams = ({ matchId, matchType, roundCount, playCount }: GDZVMatchInfo) => [
  matchId,
  matchType,
  roundCount || 1,
  playCount || 1,
];

/** Only the server knows the password of a match that a player has built. */
async function send(screen: IMSignupBase, match: GDZVMatchInfo) {
  const { matchId, teamNo } = screen;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const isLocked = match.matchType === EMatchType.eSelfBuild;
  const pwd = isLocked ? GAME_DATA.getMatchPwd(matchId) : "";
  if (isLocked && !pwd) return askForPassword(match);
  const { refusal } = await ask({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.signUp(matchId, teamNo, pwd),
    answer: Match.notice,
    fits: (notice) =>
      notice.matchId === matchId &&
      notice.type === EMatchNoticeType.eIM_NewSignUp &&
      USER_DATA.isMyUserId(notice.actUserId),
    refused: "",
  });
  if (refusal?.reason === WRONG_PASSWORD) GAME_DATA.putMatchPwd(matchId, "");
  // What has kept him out may be gone, and he has yet to pay.
  if (refusal && screen.isValid) screen.askForDetail();
}

const hasTickets = ({ ticketId, ticketCount }: GDZVMatchInfo) =>
  kl.DATACENTER.USER_DATA.getUserMagicCountByMagicId(ticketId) >= ticketCount;

function offerTickets({ ticketId }: GDZVMatchInfo) {
  const { COMMON_DATA } = kl.DATACENTER;
  if (COMMON_DATA.getMagicInfoWithMagicId(ticketId)?.magicInfo?.fid === EMagicFid.eFid_Gd_Ticket) {
    return COMMON_DATA.goBuyTicket();
  }
  return kl.POPLAYER_MGR?.showCommonDialog1({ contentText: "暂无门票，请先获得门票再来参赛。" });
}

const showVideo = (screen: IMSignupBase, match: GDZVMatchInfo) =>
  watchVideo(
    AdMgr.getSignupMatchAdConf(),
    (step) => kl.REPORT_MGR.report(ActionKeyDefs.ad.imsignup[step], reportParams(match)),
    () => claimEntry(screen, match),
  );
