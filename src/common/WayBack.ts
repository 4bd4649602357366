import { PopComponent } from "../core/popups/PopComponent";

/** A screen whose opener hears when the player goes back. */
export abstract class WayBack extends PopComponent {
  private btnBackFunc?: () => void;

  setBtnBack(btnBackFunc: () => void) {
    this.btnBackFunc = btnBackFunc;
  }

  onClickCloseBtn() {
    this.btnBackFunc?.();
    this.node.destroy();
  }
}
