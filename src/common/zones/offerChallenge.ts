/*
 * Decides after a deal whether to show a winner the dialog that invites him to a richer zone. The
 * checks run first and return undefined when there is nothing to offer; otherwise the dialog
 * itself is returned as the stop. Continuing or closing stores the refusal, while accepting only
 * reports and moves on.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { admits } from "../../core/utils/rooms";
import { isRejectChallenge, saveRejectChallenge } from "../../core/utils/zoneFlags";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EContinueType } from "../../wire/table";
import type { Stop } from "../offers/Walk";
import { HallMgr } from "./HallMgr";
import { toRicherZone } from "./nextDeal";

const { click_btn_continue } = EventDefs.Guandan;
const { eByUserHistory: param } = EContinueType;

/** Invites a winner to the next zone once he has the gold for it. Who declines is not asked again that day. */
export function offerChallenge(): Stop {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { isMyWin, zoneInfo } = GAME_DATA;
  if (!isMyWin || !zoneInfo?.nextGzAdviseTips || isRejectChallenge(zoneInfo)) return undefined;
  // With nextGzAdviseFortune at 5000, a player with 4999 isn't asked. He must also still be
  // admitted to his present zone.
  if (USER_DATA.gold < zoneInfo.nextGzAdviseFortune || !admits(zoneInfo, USER_DATA.gold)) return undefined;
  // The advice alone isn't enough: a richer zone that admits him must exist, or accepting would
  // lead nowhere new.
  if (!HallMgr.instance.getNextSuitZoneInfo(zoneInfo)) return undefined;

  const { close, continue_game, go_challenge } = ActionKeyDefs.sj;
  const report = (key: string) => kl.REPORT_MGR.report(key, [zoneInfo.zoneAdaptID]);
  const decline = (key: string) => {
    saveRejectChallenge(zoneInfo);
    report(key);
  };
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: zoneInfo.nextGzAdviseTips,
    leftBtnText: CommonDialogBtnText.continue_game,
    leftCallback: () => {
      decline(continue_game);
      EventMgr.emit(click_btn_continue, { param, zoneInfo });
    },
    rightBtnText: CommonDialogBtnText.go_challenge,
    rightCallback: () => {
      report(go_challenge);
      toRicherZone();
    },
    closeCallback: () => decline(close),
  });
}
