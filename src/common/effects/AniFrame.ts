import { Component, type PictureName, Sprite } from "../../engine";

/** Shows pictures one after another: once, for a time, or until it is told to stop. */
export class AniFrame extends Component {
  frames: readonly PictureName[] = [];
  /** Seconds that each picture stays. */
  duration = 0.1;
  loop = false;
  /** Seconds that a loop lasts; 0 has no end. */
  time = 0;
  private passed = 0;

  startEffect(on: boolean) {
    this.node.active = on;
    this.unschedule(this.step);
    this.passed = 0;
    if (!on) return;
    this.show(0);
    this.schedule(this.step);
  }

  /** Seconds. */
  getOncePlayTime() {
    return this.duration * this.frames.length;
  }

  private readonly step = (seconds: number) => {
    this.passed += seconds;
    const end = this.loop ? this.time || Number.POSITIVE_INFINITY : this.getOncePlayTime();
    if (this.passed < end) {
      this.show(Math.floor(this.passed / this.duration) % this.frames.length);
      return;
    }
    this.unschedule(this.step);
    this.show(this.frames.length - 1);
  };

  private show(index: number) {
    const sprite = this.part("", Sprite);
    if (sprite.picture !== this.frames[index]) sprite.picture = this.frames[index];
  }
}
