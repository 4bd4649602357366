import { type Node, ScrollView } from "../../engine";
import { CommonDialog, type CommonDialogOptions } from "./CommonDialog";

const BUTTONS = 100;
/** Of the text's room: a single line doesn't stand in the panel as in a slot. */
const LEAST_ROOM = 130;

/** A common dialog with more to read than fits. Buttons take their room from the text. */
export abstract class ScrollDialog extends CommonDialog {
  /** However long the text, the panel gets no higher. */
  private mostHeight = 0;

  override onLoad() {
    this.mostHeight = this.at("body").height;
    this.content.on("childrenChanged", this.fit, this);
  }

  override updateUI(options: CommonDialogOptions) {
    const { leftBtnText, rightBtnText } = options;
    if (leftBtnText || rightBtnText) this.takeRoom(BUTTONS);
    super.updateUI(options);
  }

  /** For what stands below the text. */
  protected takeRoom(height: number) {
    cutBottom(this.at("body/scroll"), height);
    this.fit();
  }

  private get content() {
    return this.part("body/scroll", ScrollView).content;
  }

  /** A short text gets a low panel. */
  private fit() {
    const body = this.at("body");
    const text = this.content.children.reduce((sum, { height }) => sum + height, 0);
    const missing = Math.max(text, LEAST_ROOM) - this.at("body/scroll").height;
    body.height = Math.min(body.height + missing, this.mostHeight);
  }
}

function cutBottom(node: Node, height: number) {
  node.height -= height;
  node.y += height * (1 - node.anchorY);
}
