/*
 * Plays the celebration of a new grade on three timers: the grade turns, the items spring up, the
 * button appears. updateUI fills the list and starts the timers, and each timer calls one of the
 * show methods. The button leads to clickBtnClose, which ends the dialog and hands over to the
 * callback.
 */
import { AniUpGrade } from "../common/effects/AniUpGrade";
import { idle } from "../core/idle";
import { kl } from "../core/kl";
import type { GradeUpAward } from "../core/popups/awards";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { AwardItem } from "../core/widgets/AwardItem";
import { Layout, tween } from "../engine";

/** Until the grade turns, until the first item springs up, and until the player may take them. */
const TURN_SECONDS = 0.3;
const ITEMS_SECONDS = 2;
/**
 * Four items are done by 2.65, as the last starts 3 x 0.15 after 2 and takes 0.2. A fifth ends at
 * 2.8, just after the button appears.
 */
const BUTTON_SECONDS = 2.75;
const ITEM_STEP_SECONDS = 0.15;

export interface GradeUp {
  /** What comes next, once the award is taken. */
  callback?: () => void;
  param: GradeUpAward;
}

/** Celebrates a new grade. Taking its award is the only way out. */
export class AwardResultUpGrade extends PopDialogComponent {
  private callback?: () => void;

  override onLoad() {
    const rays = this.at("body/rays");
    idle(rays, tween(rays).by(40, { angle: -360 }).forever());
  }

  updateUI({ callback, param }: GradeUp) {
    this.callback = callback;
    const { magics, grade, initGrade } = param;
    for (const magic of magics) {
      this.at("body/list").addChild(this.template("awardItem")).get(AwardItem)?.show(magic);
    }
    kl.AUDIO_MGR.playUpGradeEffect();
    kl.AUDIO_MGR.playUpGradeEffect2();
    const { GAME_DATA } = kl.DATACENTER;
    // Compared by identity, so that a newer award kept there in the meantime is not lost.
    if (GAME_DATA.gradeUpAwardParam === param) GAME_DATA.gradeUpAwardParam = undefined;
    this.scheduleOnce(() => this.showGrade(initGrade, grade), TURN_SECONDS);
    this.scheduleOnce(() => this.showItems(), ITEMS_SECONDS);
    this.scheduleOnce(() => this.showButton(), BUTTON_SECONDS);
  }

  clickBtnClose() {
    kl.AUDIO_MGR.playGoldRainMusic();
    this.node.destroy();
    // Called after destroy, so that what comes next doesn't find this dialog still in use.
    this.callback?.();
  }

  private showGrade(from: number, to: number) {
    this.part("body/ani_level_up", AniUpGrade).playAni(from, to);
    // The wings open from 0.8 to 1.1 seconds after the start, as the delay adds to TURN_SECONDS.
    tween(this.at("body/wings")).delay(0.5).to(0.3, { scale: 1, opacity: 255 }, { ease: "backOut" }).start();
  }

  private showItems() {
    const list = this.at("body/list");
    list.active = true;
    // The list is placed at once, before its items shrink to 0 for their entrance.
    this.part("body/list", Layout).apply();
    for (const [i, item] of list.children.entries()) {
      item.scale = 0;
      tween(item)
        .delay(ITEM_STEP_SECONDS * i)
        .to(0.1, { scale: 1.2 }, { ease: "backOut" })
        .to(0.1, { scale: 1 }, { ease: "backOut" })
        .start();
    }
  }

  private showButton() {
    const button = this.at("body/btnNode");
    button.active = true;
    button.scale = 0;
    tween(button).to(0.2, { scale: 1.1 }).to(0.05, { scale: 1 }).start();
  }
}
