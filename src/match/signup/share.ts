/*
 * Puts together the invitation to a match and hands it to DUDAV, on WeChat alone. Whether a player
 * built the match decides the scene and the password; whether it is for a prize decides between a
 * picture by URL and the one in the folder.
 */
import { kl } from "../../core/kl";
import { NetAddress } from "../../core/NetAddress";
import { DUDAV } from "../../core/phone/DUDAV";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";

/** Lies in the mini game's folder. */
export const MATCH_PICTURE = "texture/share/match";

/** Invites a friend to the match; with its password if a player has built it. */
export function shareMatch(match: GDZVMatchInfo) {
  if (!SystemMgr.isWechatGame) return kl.POPLAYER_MGR?.showToast("当前平台不支持", 1);
  const { matchId, matchType, matchAdaptId, creator } = match;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  // An eInstMatch is neither of the two: it goes out with MATCH_PICTURE, the scene
  // "SystemBuildMatch" and "system" as its password.
  const isBuilt = matchType === EMatchType.eSelfBuild;
  const isPrize = matchType === EMatchType.eESport;
  return DUDAV.shareAppMessage({
    shareTitle:
      isBuilt && USER_DATA.isMyUserId(creator)
        ? "我创建了一场比赛，快来参加吧"
        : "我邀请你加入比赛，来一起比赛吧!",
    ...(isPrize
      ? { shareImageUrl: NetAddress.instance.matchShareUrl(matchId, matchAdaptId) }
      : { shareImagePath: MATCH_PICTURE }),
    shareScene: isBuilt ? "SelfBuildMatch" : "SystemBuildMatch",
    matchId,
    matchPwd: isBuilt ? GAME_DATA.getMatchPwd(matchId) : "system",
  });
}
