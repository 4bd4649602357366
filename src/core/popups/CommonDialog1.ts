/*
 * Fits a short text into a panel of fixed size and places it according to the buttons shown.
 */
import { RichText } from "../../engine";
import { breakAtPause } from "../utils/breakAtPause";
import { CommonDialog, type CommonDialogOptions } from "./CommonDialog";

/**
 * Greatest height of the text before its letters shrink.
 */
const ROOM = 220;
/** Of a text without buttons below it. */
const MIDDLE_Y = -42;

/** For a question or a short notice. */
export class CommonDialog1 extends CommonDialog {
  override updateUI(options: CommonDialogOptions) {
    super.updateUI(options);
    this.at("body/btn_close").active = !options.hideBtnClose;
    if (!options.leftBtnText && !options.rightBtnText) this.at("body/content").y = MIDDLE_Y;
  }

  protected override showText(text: string) {
    const content = this.part("body/content", RichText);
    content.text = text;
    // Shrinks from 32 to 20 at the least, before breakAtPause, as line breaks depend on the letter
    // size.
    while (content.node.height > ROOM && content.fontSize > 20) content.fontSize--;
    breakAtPause(content);
  }
}
