import { Component, Label, stopTweens, tween } from "../../engine";

/** The left arrow's way, counted from the middle, where the words stand. */
const FROM = -620;
const TO = -240;
const RUN_SECONDS = 1.05;

/** Lies across the screen in the last seconds before a match, and two arrows run towards its middle. */
export class SoonStrip extends Component {
  show(seconds: number) {
    this.node.active = true;
    this.part("lb_sec", Label).text = `${seconds}`;
  }

  hide() {
    this.node.active = false;
  }

  override onEnable() {
    this.run("arrow_left", 1);
    this.run("arrow_right", -1);
  }

  override onDisable() {
    for (const arrow of ["arrow_left", "arrow_right"]) stopTweens(this.at(arrow));
  }

  private run(name: string, side: 1 | -1) {
    tween(this.at(name))
      .to(0, { x: side * FROM })
      .to(RUN_SECONDS, { x: side * TO })
      .forever()
      .start();
  }
}
