/*
 * Puts the whole text into one RichText inside the scroll view.
 */
import { RichText } from "../../engine";
import { ScrollDialog } from "./ScrollDialog";

/** For a longer notice. */
export class CommonDialog2 extends ScrollDialog {
  protected override showText(text: string) {
    this.part("body/scroll/view/content/text", RichText).text = text;
  }
}
