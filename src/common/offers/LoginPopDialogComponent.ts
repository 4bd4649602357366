import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EPopUpScene } from "../../core/TypeDefs";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { PopUpMgr } from "./PopUpMgr";

/** On what occasion a screen has opened. */
export interface Occasion {
  from?: EPopUpScene;
}

/** What is gone sooner has not been seen. */
const SEEN_SECONDS = 0.2;

/** A screen that opens by itself at some moments, and at others because the player wants it. */
export abstract class LoginPopDialogComponent extends PopDialogComponent {
  from: EPopUpScene = EPopUpScene.eUserClick;
  /** By which the operator knows it, if he is told what players do with it. */
  protected readonly popUp?: keyof typeof ActionKeyDefs.popUp;

  updateUI({ from }: Occasion) {
    this.from = from || this.from;
    this.scheduleOnce(() => this.reportPopUp("show"), SEEN_SECONDS);
  }

  /** A screen that the player has opened himself is no pop-up. */
  protected reportPopUp(step: "show" | "buy" | "jump") {
    if (this.from && this.popUp) PopUpMgr.instance.reportPopUp(ActionKeyDefs.popUp[this.popUp][step]);
  }
}
