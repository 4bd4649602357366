import type { GameUserData } from "../../cards/GameUserData";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { wear } from "../../core/wear";
import {
  Component,
  clock,
  Digits,
  type Node,
  type PictureName,
  Sprite,
  stopTweens,
  tween,
} from "../../engine";

const { clock_drag_tip_showed } = StorageKeys.Guandan;

/** From here on the clock blinks, unless it has begun with as little. */
const HURRY_SECONDS = 4;

/** The two pictures of a clock: which of its images a skin has for each, and what shows without a skin. */
const FACES: readonly { path: string; image: number; picture: PictureName }[] = [
  { path: "", image: 1, picture: "table/clock" },
  { path: "gs_clock_bg", image: 2, picture: "table/clock-alert" },
];

/** Where the finger is when its tip touches the clock from below, and how far it pushes without covering the seconds. */
const LOWER_RIM = { x: 10, y: -66 };
const PUSH = 18;

interface Count {
  userData?: GameUserData;
  isActive: boolean;
  /** Seconds. */
  time: number;
  /** Runs when the time is up. */
  calllback?: () => void;
}

/** Counts the seconds of a turn down. */
export class ClockNode extends Component {
  private clockId = 0;
  private left = 0;
  private end = 0;
  private timeUp: (() => void) | undefined;

  async setClockIsActive({ userData, isActive, time, calllback }: Count) {
    this.blink(false);
    this.left = time || 1;
    this.end = clock.now + this.left * 1000;
    this.timeUp = calllback;
    this.showSeconds();
    this.node.active = isActive;
    if (isActive) this.schedule(this.tick, 1);
    else this.unschedule(this.tick);
    await this.updateClockUI(userData?.clockFrameId ?? 0);
  }

  /** What the clock shows; 0 when the time is up. */
  get secondsLeft() {
    return this.left;
  }

  /** Puts a skin on, 0 for the clock's own look. */
  async updateClockUI(id: number) {
    if (id === this.clockId) return;
    this.clockId = id;
    await Promise.all(FACES.map((face) => this.dress(id, face)));
  }

  /** Shows that the clock can be dragged, as long as the player doesn't know it. */
  showDragTip(on: boolean) {
    const tip = this.at("tipNode");
    const shown = on && !LocalStorageMgr.getBoolean(clock_drag_tip_showed);
    if (shown === tip.active) return;
    stopTweens(tip);
    tip.active = shown;
    tip.opacity = 255;
    point(this.at("tipNode/finger"), shown);
  }

  /** The player knows now that the clock can be dragged. */
  hideTipNode() {
    const tip = this.at("tipNode");
    if (!tip.active) return;
    LocalStorageMgr.setItem(clock_drag_tip_showed, true);
    tween(tip)
      .to(0.3, { opacity: 0 })
      .call(() => this.showDragTip(false))
      .start();
  }

  /** Time that passed out of sight counts too, but the last second is always there to be seen. */
  private readonly tick = () => {
    const due = Math.round((this.end - clock.now) / 1000);
    const before = this.left;
    this.left = before > 1 ? Math.max(1, Math.min(due, before - 1)) : 0;
    this.showSeconds();
    if (before > HURRY_SECONDS && this.left <= HURRY_SECONDS) this.blink(true);
    if (this.left > 0) return;
    this.unschedule(this.tick);
    this.timeUp?.();
  };

  private showSeconds() {
    this.part("lb_num", Digits).text = `${this.left}`;
  }

  private blink(on: boolean) {
    const face = this.at("gs_clock_bg");
    stopTweens(face);
    face.active = on;
    face.opacity = 255;
    if (on) tween(face).to(0.2, { opacity: 10 }).to(0.2, { opacity: 255 }).forever().start();
  }

  private async dress(id: number, { path, image, picture }: (typeof FACES)[number]) {
    const face = this.part(path, Sprite);
    const worn = await wear(face, id, image);
    if (worn !== "picture" && id === this.clockId) face.picture = worn ? undefined : picture;
  }
}

/** The finger comes along, and then shows again and again how the clock is pushed up. */
function point(finger: Node, on: boolean) {
  stopTweens(finger);
  if (!on) return;
  const push = () =>
    tween(finger)
      .to(0.3, { y: LOWER_RIM.y + PUSH })
      .to(0, { ...LOWER_RIM, opacity: 0 })
      .delay(0.3)
      .to(0, { opacity: 255 })
      .delay(0.3)
      .forever()
      .start();
  finger.setPosition(LOWER_RIM.x + 80, LOWER_RIM.y - 98);
  finger.opacity = 255;
  tween(finger).to(0.3, LOWER_RIM).delay(0.5).call(push).start();
}
