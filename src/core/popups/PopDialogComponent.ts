import { BlockInput, type Node, stage, tween } from "../../engine";
import { PopComponent } from "./PopComponent";

/** A screen that springs up in the middle: its panel is called "body" or "pop", what darkens the rest "dim". */
export abstract class PopDialogComponent extends PopComponent {
  /** Whether the dialog moves when it opens and closes. */
  anim = true;

  /** The dialog is over and off its layer at once; only its picture takes a moment to go. */
  close() {
    if (!this.isValid) return;
    const { node, panel } = this;
    this.destroy();
    if (this.anim) fadeAway(node, panel);
    else node.destroy();
  }

  showAnim() {
    this.showZoomAnim(this.panel);
  }

  showZoomAnim(panel: Node | undefined) {
    if (!panel) return;
    if (!this.anim || !panel.active) {
      this.onShow();
      return;
    }
    panel.zoom = 0.86;
    tween(panel)
      .to(0.2, { zoom: 1.04 }, { ease: "sineOut" })
      .to(0.05, { zoom: 1 })
      .call(() => this.onShow())
      .start();
    fadeIn(panel.parent?.child("dim"));
  }

  /** The place to start what has to wait until the dialog stands still. */
  onShow() {}

  private get panel() {
    return this.node.child("body") ?? this.node.child("pop");
  }
}

function fadeIn(dim: Node | undefined) {
  if (!dim) return;
  const { opacity } = dim;
  dim.opacity = 0;
  tween(dim).to(0.16, { opacity }).start();
}

/** Meanwhile the player can tap what lay behind. */
function fadeAway(node: Node, panel = node) {
  node.child("dim")?.get(BlockInput)?.destroy();
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  stage.addChild(node).setPosition(x, y);
  tween(node)
    .parallel(
      tween(node).to(0.14, { opacity: 0 }, { ease: "quadIn" }),
      tween(panel).to(0.14, { zoom: 0.9 }, { ease: "quadIn" }),
    )
    .call(() => node.destroy())
    .start();
}
