/*
 * Hands the player's answer to whoever opened the dialog, then closes it.
 */
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { openSubject } from "./subjects";

export interface PrivacyQuestion {
  clickAgree: () => void;
  clickDisagree: () => void;
}

/** Asks for the consent without which the game does not connect. */
export class YybPravicy extends PopDialogComponent {
  /**
   * The links from subjectLinks call this by name.
   */
  readonly clickBtnSubject = openSubject;
  private question: PrivacyQuestion | undefined;

  updateUI(question: PrivacyQuestion) {
    this.question = question;
  }

  clickAgree() {
    // Without a question from updateUI, the button just closes the dialog.
    this.question?.clickAgree();
    this.close();
  }

  clickDisagree() {
    this.question?.clickDisagree();
    this.close();
  }
}
