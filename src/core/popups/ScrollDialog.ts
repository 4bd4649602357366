import { type Node, ScrollView } from "../../engine";
import { CommonDialog, type CommonDialogOptions } from "./CommonDialog";

const BUTTONS = 100;
const LEAST_HEIGHT = 300;

/** A common dialog with more to read than fits. Buttons take their room from the text. */
export abstract class ScrollDialog extends CommonDialog {
  /** However long the text, the panel gets no higher. */
  private mostHeight = 0;

  override onLoad() {
    super.onLoad();
    this.mostHeight = this.at("body").height;
    this.content.on("childrenChanged", this.fit, this);
  }

  override updateUI(options: CommonDialogOptions) {
    super.updateUI(options);
    const { leftBtnText, rightBtnText } = options;
    if (leftBtnText || rightBtnText) cutBottom(this.at("body/scroll"), BUTTONS);
  }

  private get content() {
    return this.part("body/scroll", ScrollView).content;
  }

  /** A short text gets a low panel. */
  private fit() {
    const body = this.at("body");
    const text = this.content.children.reduce((sum, { height }) => sum + height, 0);
    const spare = this.at("body/scroll").height - text;
    body.height = Math.min(Math.max(body.height - spare, LEAST_HEIGHT), this.mostHeight);
  }
}

function cutBottom(node: Node, height: number) {
  node.height -= height;
  node.y += height * (1 - node.anchorY);
}
