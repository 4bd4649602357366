import { PopComponent } from "../../core/popups/PopComponent";
import { getMinScale } from "../../core/utils/screen";

/** Leads a page that `matchPage` has laid out. On squarer screens all is smaller, and more rows have room. */
export abstract class MatchPage extends PopComponent {
  btnBackFunc: (() => void) | undefined;

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  setBtnBack(btnBackFunc: () => void) {
    this.btnBackFunc = btnBackFunc;
  }

  onClickCloseBtn() {
    this.btnBackFunc?.();
    this.node.destroy();
  }

  private fit() {
    const body = this.at("body");
    const bar = this.at("topBar");
    body.scale = getMinScale();
    body.setSize(body.width, (this.node.height - bar.height) / body.scale);
  }
}
