/*
 * Slides a task banner into view, holds it and slides it out again. `init` stores the task, resets
 * the body, fills both faces and starts one chain of tweens. At the end of that chain a task with
 * status `eTaken` destroys the node, while one with another status swaps the banner for the small
 * tab. `onClickBtnTask` hides the body and runs the whole sequence again with the stored task.
 */
import { PopComponent } from "../../core/popups/PopComponent";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { type Ease, Label, pauseTweens, RichText, resumeTweens, Sprite, tween } from "../../engine";
import { ETaskStatus } from "../../wire/activities";
import type { RspGamePlayTaskInfo } from "../../wire/messages";

const SLIDE_SECONDS = 0.6;
const SLIDE_OUT_SECONDS = 1;
const STAY_SECONDS = 8;
const PAUSE_SECONDS = 0.2;
/** Below the edge of the screen. */
const OUTSIDE = -80;

/** Longer texts make the banner higher. */
const HEIGHT = 62;
const MARGIN = 8;
/** The icon and the award. */
const BESIDE_TEXT = 178;

const NAMELESS = " 任务提示";

/** A task rises into the own bar. One that is done leaves again, an open one stays as a tab. */
export class GameTask extends PopComponent {
  private task: RspGamePlayTaskInfo | undefined;

  override onLoad() {
    // The banner's height depends on how the text wraps, and that on the width, so a new size
    // means measuring again.
    this.node.on("resized", this.fitText, this);
  }

  override onEnable() {
    resumeTweens(this.at("body"));
  }

  override onDisable() {
    // A parent such as OneAtATime can switch this node off in mid-show. Pausing keeps the rest of
    // the stay for `onEnable` to resume.
    pauseTweens(this.at("body"));
  }

  updateUI(task: RspGamePlayTaskInfo) {
    this.init(task);
  }

  init(task: RspGamePlayTaskInfo) {
    this.task = task;
    // The tween starts from the current values, so a banner shown again has to be put back below
    // the edge first.
    Object.assign(this.at("body"), { y: OUTSIDE, opacity: 0 });
    this.showFace(true);
    this.showTask(task);
    // Taken now, so the end of the chain follows the status at the start, about 9.6 seconds
    // earlier (0.6 + 8 + 1).
    const isFinished = task.status === ETaskStatus.eTaken;
    this.slide(SLIDE_SECONDS, 0, "sineIn")
      .delay(STAY_SECONDS)
      .to(SLIDE_OUT_SECONDS, { y: OUTSIDE, opacity: 0 }, { ease: "sineInOut" })
      .call(() => (isFinished ? this.node.destroy() : this.turnToTab()))
      .start();
  }

  onClickBtnTask() {
    const { task } = this;
    if (!task) return;
    this.slide(SLIDE_SECONDS, OUTSIDE)
      .delay(PAUSE_SECONDS)
      .call(() => this.init(task))
      .start();
  }

  private slide(seconds: number, y: number, ease: Ease = "linear") {
    // The target decides the opacity: -80 fades to 0, and 0 fades up to 255.
    return tween(this.at("body")).to(seconds, { y, opacity: y === OUTSIDE ? 0 : 255 }, { ease });
  }

  private fitText() {
    const banner = this.at("body/nd_show");
    const text = this.part("body/nd_show/rt_taskInfo", RichText);
    // The width has to be limited before the height is read. A text 40 high keeps the banner at
    // 62, one 70 high makes it 78.
    text.maxWidth = banner.width - BESIDE_TEXT;
    banner.height = Math.max(HEIGHT, text.node.height + MARGIN);
  }

  private turnToTab() {
    this.showFace(false);
    this.slide(SLIDE_SECONDS, 0, "sineIn").start();
  }

  private showFace(open: boolean) {
    this.at("body/nd_show").active = open;
    this.at("body/nd_hide").active = !open;
  }

  private showTask({
    status,
    taskName,
    taskTips,
    finishTips,
    subInfo,
    progress,
    targetValue,
  }: RspGamePlayTaskInfo) {
    const [award] = subInfo;
    const isFinished = status === ETaskStatus.eTaken;
    const count = award ? `${award.count}` : "";
    this.part("body/nd_show/lb_award", Label).text = count;
    this.part("body/nd_hide/lb_award", Label).text = count;
    this.at("body/nd_show/flag_finished").active = isFinished;
    // `||` also passes over empty strings, so the tips give way to the name and the name to the
    // general title.
    const text = (isFinished ? finishTips : taskTips) || taskName || NAMELESS;
    this.part("body/nd_show/rt_taskInfo", RichText).text = text;
    this.fitText();
    // Progress 3 of 10 gives "(3/10)"; a target of 0 leaves the name alone.
    const goal = targetValue > 0 ? `(${progress}/${targetValue})` : "";
    this.part("body/nd_hide/lb_taskName", Label).text = taskName + goal;
    const magicID = award?.magicInfo?.magicID ?? 0;
    // Without a picture id the icon keeps what it had.
    if (magicID > 0) loadRemoteSpriteWithMagicID(this.part("body/nd_show/icon", Sprite), magicID, "contain");
  }
}
