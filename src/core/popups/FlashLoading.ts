import { stopTweens } from "../../engine";
import { PopComponent } from "../PopComponent";
import { spin } from "./LoadingLayer";

/** A small spinner that turns for as long as it is there. */
export class FlashLoading extends PopComponent {
  override start() {
    spin(this.at("splash"));
  }

  override onDisable() {
    stopTweens(this.at("splash"));
  }
}
