import { EventDefs } from "../core/EventDefs";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { SettingItem } from "./SettingItem";

/** A style of the suits on the cards. */
export class CardSuitModeItem extends SettingItem {
  protected readonly event = EventDefs.Global.change_cardsuit_index;
  protected readonly reportKey = ActionKeyDefs.game.card_suit_select;

  clickBtnCardSuit() {
    this.choose();
  }
}
