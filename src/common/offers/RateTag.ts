import { Component, Label } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { AniFrame } from "../effects/AniFrame";
import { rateOf } from "./gold";

/** Tells how much gold there is for the money. */
export class RateTag extends Component {
  show(offer: ChargeMenuItemInfo) {
    this.write(rateOf(offer));
  }

  write(rate: string) {
    this.part("txt", Label).text = rate;
    this.part("fire", AniFrame).startEffect(true);
  }
}
