import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { isObject, jsonStrToJsonObject } from "../../core/utils/json";
import { Digits, Label } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { fidOf } from "../../net/items/notice";
import type { RegisterAward } from "../../net/records/UserData";
import { EMagicFid } from "../../wire/items";

const { hall } = ActionKeyDefs;
const TIMEOUT = "sys.newuser.autoplay.timeout";

/** Greets a new player with his first gold, and leads him to his first deal. */
export class NewUserRegisterAward extends PopDialogComponent {
  private award: (RegisterAward & { initGold: number }) | undefined;
  private stopClock = () => {};

  updateUI(award: RegisterAward) {
    const { USER_DATA } = kl.DATACENTER;
    const gold = award.magics.find((item) => fidOf(item) === EMagicFid.eFid_Gold)?.count;
    this.award = { ...award, initGold: USER_DATA.gold - (gold ?? 0) };
    if (gold !== undefined) {
      this.part("body/labCash", Digits).text = String(gold);
      EventMgr.emit(EventDefs.User.update_gold, this.award.initGold);
    }
    const seconds = secondsToStart();
    const label = this.part("body/btn_toplay/timeout", Label);
    label.node.active = seconds > 0;
    if (seconds <= 0) return;
    this.at("body/btn_toplay/txt").x = -label.node.width / 2;
    this.stopClock = countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + 1000 * seconds, (left) => {
      label.text = `(${left})`;
      if (left === 0) this.clickToGame();
    });
  }

  /** His gold is shown to come at the table. Here all of it is shown, in case he gets to none. */
  clickToGame() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    this.stopClock();
    EventMgr.emit(EventDefs.User.update_gold, USER_DATA.gold);
    GAME_DATA.isNewUserQuickStart = true;
    kl.REPORT_MGR.report(hall.to_game);
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    this.close();
  }

  clickBtnClose() {
    if (this.award) EventMgr.emit(EventDefs.Dialog.close_newuser_award_dialog, this.award);
    kl.REPORT_MGR.report(hall.close);
    this.close();
  }
}

/** Until the first deal begins by itself, if it does. */
function secondsToStart(): number {
  const settings = jsonStrToJsonObject(kl.DATACENTER.USER_DATA.rspLogin?.sysParams);
  return isObject(settings) ? Number(Reflect.get(settings, TIMEOUT)) || 0 : 0;
}
