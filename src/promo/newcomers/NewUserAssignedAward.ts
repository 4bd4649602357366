/*
 * Shows the first gift of an award and passes the whole award on when the dialog is closed.
 * updateUI keeps the award for clickBtnX, which has nothing to report before that.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Label, Sprite } from "../../engine";
import type { RegisterAward } from "../../net/records/UserData";
import { EMagicFid } from "../../wire/items";

/** Shows a new player one more gift. */
export class NewUserAssignedAward extends PopDialogComponent {
  private award: RegisterAward | undefined;

  updateUI(award: RegisterAward) {
    this.award = award;
    const [gift] = award.magics;
    // An award without gifts leaves name and picture as they were, but closing still reports it.
    if (!gift) return;
    const { fid, magicID = 0, magicName = "" } = gift.magicInfo ?? {};
    const name = magicID > 0 ? magicName : "";
    // Gold is told by its amount, such as "5000", other gifts by name. Without a positive magicID
    // the name stays empty.
    this.part("body/labPrizeName", Label).text = fid === EMagicFid.eFid_Gold ? String(gift.count) : name;
    loadRemoteSpriteWithMagicID(this.part("body/cell/icon", Sprite), magicID, "contain");
  }

  clickBtnX() {
    this.close();
    if (this.award) EventMgr.emit(EventDefs.Dialog.close_newuser_award_dialog, this.award);
  }
}
