import type { Node } from "../../engine";
import { CommonDialog, type CommonDialogOptions } from "./CommonDialog";

const BUTTONS = 100;

/** A common dialog with more to read than fits. Buttons take their room from the text. */
export abstract class ScrollDialog extends CommonDialog {
  override updateUI(options: CommonDialogOptions) {
    super.updateUI(options);
    const { leftBtnText, rightBtnText } = options;
    if (leftBtnText || rightBtnText) cutBottom(this.at("body/scroll"), BUTTONS);
  }
}

function cutBottom(node: Node, height: number) {
  node.height -= height;
  node.y += height * (1 - node.anchorY);
}
