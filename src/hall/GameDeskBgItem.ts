/*
 * Adds a two-digit number to what SettingItem shows for a choice, and passes a tap on to the
 * inherited choose.
 */
import { EventDefs } from "../core/EventDefs";
import { Label } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { type Choice, SettingItem } from "./SettingItem";

/** A cloth for the table. */
export class GameDeskBgItem extends SettingItem {
  protected readonly event = EventDefs.Global.change_deskbg_index;
  protected readonly reportKey = ActionKeyDefs.game.deskbg_select;

  override updateItem(choice: Choice) {
    super.updateItem(choice);
    // idx counts from zero, so 0 reads 01 and 9 reads 10.
    this.part("no/num", Label).text = `${choice.idx + 1}`.padStart(2, "0");
  }

  clickBtnGameBg() {
    this.choose();
  }
}
