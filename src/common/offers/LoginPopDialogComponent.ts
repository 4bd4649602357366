import { PopDialogComponent } from "../../core/PopDialogComponent";
import { EPopUpScene } from "../../core/TypeDefs";

/** On what occasion a screen has opened. */
export interface Occasion {
  from?: EPopUpScene;
}

/** A screen that opens by itself at some moments, and at others because the player wants it. */
export abstract class LoginPopDialogComponent extends PopDialogComponent {
  from: EPopUpScene = EPopUpScene.eUserClick;

  updateUI({ from }: Occasion) {
    this.from = from || this.from;
  }
}
