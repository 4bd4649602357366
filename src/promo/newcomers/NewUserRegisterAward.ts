/*
 * Shows a new player his first gold and starts his first deal, by a press or when a countdown
 * ends. updateUI reads the time from the settings that came with the login and starts the clock,
 * whose end calls clickToGame just as the button does. Closing the dialog reports the award
 * instead of starting a deal.
 */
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
/**
 * One flat key with dots in it, not a path into nested settings.
 */
const TIMEOUT = "sys.newuser.autoplay.timeout";

/** Greets a new player with his first gold, and leads him to his first deal. */
export class NewUserRegisterAward extends PopDialogComponent {
  private award: RegisterAward | undefined;
  /**
   * Does nothing until a countdown runs, so clickToGame may call it in either case.
   */
  private stopClock = () => {};

  updateUI(award: RegisterAward) {
    this.award = award;
    // The first gold item counts. Without one the amount stays empty.
    const gold = award.magics.find((item) => fidOf(item) === EMagicFid.eFid_Gold);
    if (gold) this.part("body/labCash", Digits).text = String(gold.count);
    const seconds = secondsToStart();
    const label = this.part("body/btn_toplay/timeout", Label);
    label.node.active = seconds > 0;
    if (seconds <= 0) return;
    // Moves the button's text left by half the counter's width, to make room for it.
    this.at("body/btn_toplay/txt").x = -label.node.width / 2;
    // Counts to a fixed moment: 5 seconds end at nowTime + 5000.
    this.stopClock = countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + 1000 * seconds, (left) => {
      label.text = `(${left})`;
      if (left === 0) this.clickToGame();
    });
  }

  /** His gold rains at the table. */
  clickToGame() {
    // Stopped first, so that a press is not followed by a second start when the time runs out.
    this.stopClock();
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
  // A 5 or "5" gives 5. A missing or unreadable value becomes NaN and then 0, which means no
  // countdown, as does a negative one in updateUI.
  const settings = jsonStrToJsonObject(kl.DATACENTER.USER_DATA.rspLogin?.sysParams);
  return isObject(settings) ? Number(Reflect.get(settings, TIMEOUT)) || 0 : 0;
}
