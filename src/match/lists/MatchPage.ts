import { WayBack } from "../../common/WayBack";
import { visibleSize } from "../../engine";

/** Leads a page that `matchPage` has laid out. On squarer screens all is smaller, and more rows have room. */
export abstract class MatchPage extends WayBack {
  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    const body = this.at("body");
    const bar = this.at("topBar");
    body.scale = Math.min(1, visibleSize().width / body.width);
    body.setSize(body.width, (this.node.height - bar.height) / body.scale);
  }
}
