import { BigText } from "../widgets/BigText";
import { ScrollDialog } from "./ScrollDialog";

/** For agreements and rules, which may be very long. */
export class CommonDialogBigtext extends ScrollDialog {
  protected override showText(text: string) {
    this.part("body/scroll", BigText).setLongText(text);
  }
}
