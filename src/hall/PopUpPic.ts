import { LoginPopDialogComponent, type Occasion } from "../common/offers/LoginPopDialogComponent";
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { NetAddress } from "../core/NetAddress";
import { showPoster } from "./showPoster";

interface Poster extends Occasion {
  picture: string;
  /** Where a tap leads, as a jump record. */
  jump: string;
}

/** A poster with which the server greets players. */
export class PopUpPic extends LoginPopDialogComponent {
  protected override readonly popUp = "lz_propaganda";
  private jump = "";

  override updateUI(poster: Poster) {
    super.updateUI(poster);
    this.jump = poster.jump;
    showPoster(this, NetAddress.instance.popUpBgUrl(poster.picture));
  }

  /** Whoever follows it is shown nothing more. */
  clickPicture() {
    this.close();
    if (!this.jump) return;
    PopUpMgr.instance.stopPop();
    this.reportPopUp("jump");
    EventMgr.emit(EventDefs.Global.module_jump, this.jump);
  }

  clickBtnClose() {
    this.close();
  }
}
