import { Label, type Node } from "../../engine";
import { dressAs } from "../kit";
import type { EPopNodeSiblingIndex } from "../TypeDefs";
import { PopDialogComponent } from "./PopDialogComponent";

export interface CommonDialogOptions {
  title?: string;
  contentText?: string;
  /** A button without a text is not there. */
  leftBtnText?: string;
  rightBtnText?: string;
  leftCallback?: () => void;
  rightCallback?: () => void;
  closeCallback?: () => void;
  /** The eye finds the right button first, or this one. */
  isLeftMain?: boolean;
  /** Anything but 0 leaves only the other buttons to close the short dialog. */
  hideBtnClose?: number;
  siblingIndex?: EPopNodeSiblingIndex;
  /** Dialogs of different names can stand open at once. */
  name?: string;
}

/** A title, something to read and up to two buttons. Whichever is pressed, the dialog goes first. */
export abstract class CommonDialog extends PopDialogComponent {
  private options: CommonDialogOptions = {};

  updateUI(options: CommonDialogOptions) {
    this.options = options;
    if (options.title) this.part("body/title", Label).text = options.title;
    if (options.contentText) this.showText(options.contentText);
    const left = this.showButton("btn_left", options.leftBtnText);
    const right = this.showButton("btn_right", options.rightBtnText);
    if (!left.active) right.x = 0;
    if (!right.active) left.x = 0;
    if (!options.isLeftMain) return;
    dressAs(left, "primary");
    dressAs(right, "quiet");
  }

  clickBtnLeft() {
    this.leave(this.options.leftCallback);
  }

  clickBtnRight() {
    this.leave(this.options.rightCallback);
  }

  clickBtnClose() {
    this.leave(this.options.closeCallback);
  }

  protected abstract showText(text: string): void;

  private showButton(name: string, text = ""): Node {
    const button = this.at(`body/${name}`);
    button.active = text !== "";
    if (text) this.part(`body/${name}/txt`, Label).text = text;
    return button;
  }

  private leave(callback: (() => void) | undefined) {
    this.close();
    callback?.();
  }
}
