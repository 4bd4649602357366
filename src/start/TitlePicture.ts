import { Component, game, visibleSize } from "../engine";

/** From the cat's paw to the logo's last card, in the drawn picture. */
const DRAWN = { left: 169, width: 1154, middle: 812 };
const MARGIN = 22;

/** Where the start tells how far it is, from the middle of the screen as drawn. */
export const BELOW_LOGO = { x: 128, y: -200 };

/** Keeps all of the picture on the screen. */
export class TitlePicture extends Component {
  override onLoad() {
    this.fit();
  }

  override onEnable() {
    game.on("resized", this.fit, this);
  }

  override onDisable() {
    game.off("resized", this.fit, this);
  }

  private fit() {
    const { width } = visibleSize();
    const scale = Math.min(1, (width - 2 * MARGIN) / DRAWN.width);
    const left = (DRAWN.left - DRAWN.middle) * scale;
    this.node.scale = scale;
    this.node.x = Math.max(0, MARGIN - width / 2 - left);
  }
}
