import { type Node, stage, tween } from "../engine";
import { PopComponent } from "./PopComponent";

/** A screen that springs up in the middle: its panel is called "body", what it darkens behind it "dim". */
export abstract class PopDialogComponent extends PopComponent {
  /** Whether the panel moves when the dialog opens. */
  anim = true;

  close() {
    sendAway(this.node, this);
  }

  showAnim() {
    this.showZoomAnim(this.node.child("body") ?? this.node.child("pop"));
  }

  showZoomAnim(panel: Node | undefined) {
    if (!panel) return;
    if (!this.anim || !panel.active) {
      this.onShow();
      return;
    }
    const { scale } = panel;
    panel.scale = 0.86 * scale;
    tween(panel)
      .to(0.2, { scale: 1.04 * scale }, { ease: "sineOut" })
      .to(0.05, { scale })
      .call(() => this.onShow())
      .start();
    fadeIn(this.node.child("dim"));
  }

  /** The place to start what has to wait until the dialog stands still. */
  onShow() {}
}

function fadeIn(dim: Node | undefined) {
  if (!dim) return;
  const { opacity } = dim;
  dim.opacity = 0;
  tween(dim).to(0.16, { opacity }).start();
}

/** The dialog is over and off the layer at once; only its picture takes a moment to go. */
function sendAway(node: Node, dialog: PopComponent) {
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  dialog.destroy();
  stage.addChild(node).setPosition(x, y);
  const panel = node.child("body");
  tween(node)
    .parallel(
      tween(node).to(0.14, { opacity: 0 }, { ease: "quadIn" }),
      ...(panel ? [tween(panel).to(0.14, { scale: 0.9 * panel.scale }, { ease: "quadIn" })] : []),
    )
    .call(() => node.destroy())
    .start();
}
