/*
 * Fills one row with a purchase task: the picture changes once progress reaches the target (3 of 3
 * counts), and the text joins name and subject.
 */
import { Component, Label, Sprite } from "../../engine";
import type { ActTaskInfo } from "../../wire/messages";

/** Draws that come with purchases. */
export class HappySummerChargeItem extends Component {
  updateUI({ name, subject, progress, targetValue }: ActTaskInfo) {
    const isReached = progress >= targetValue;
    this.part("icon", Sprite).picture = isReached ? "activities/signed" : "icons/gift";
    this.part("txt", Label).text = `${name} ${subject}`;
  }
}
