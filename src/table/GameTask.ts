/*
 * Shows a task on a sheet that slides in, waits and slides out, driven by one chain of tweens on
 * the node. After that a finished task destroys its node, while an open one comes back as a narrow
 * tab. A click on the tab slides it away and runs the whole course again with the stored task.
 */
import { PopComponent } from "../core/PopComponent";
import { loadRemoteSpriteWithMagicID } from "../core/utils/pictures";
import { getMinScale } from "../core/utils/screen";
import { type Ease, Label, RichText, Sprite, tween, visibleSize } from "../engine";
import type { RspGamePlayTaskInfo } from "../wire/messages";

const SLIDE = 0.6;
const SLIDE_OUT = 1;
const STAY = 8;
const PAUSE = 0.2;
const HEIGHT = -45;
/** What stays on the screen of a task that is still to be done. */
const TAB = 184;

const FINISHED = 2;
const NAMELESS = " 任务提示";

/** A task comes in from the right. One that is done leaves again, an open one stays as a tab. */
export class GameTask extends PopComponent {
  private task: RspGamePlayTaskInfo | undefined;

  updateUI(task: RspGamePlayTaskInfo) {
    this.init(task);
  }

  init(task: RspGamePlayTaskInfo) {
    this.task = task;
    // The scale has to be set before the position, because outside and width are both computed
    // from it.
    this.node.scale = getMinScale();
    this.node.setPosition(this.outside, HEIGHT);
    this.showFace(true);
    this.showTask(task);
    const isFinished = task.status === FINISHED;
    // With a screen 1624 wide and scale 1, outside is (1624 + 460) / 2 = 1042 and the sheet stops
    // at 582, its right edge flush with the screen's at 812.
    this.slide(SLIDE, this.outside - this.width, "sineIn")
      .delay(STAY)
      .to(SLIDE_OUT, { x: this.outside }, { ease: "sineInOut" })
      .call(() => (isFinished ? this.node.destroy() : this.turnToTab()))
      .start();
  }

  onClickBtnTask() {
    const { task } = this;
    if (!task) return;
    this.slide(SLIDE, this.outside)
      .delay(PAUSE)
      .call(() => this.init(task))
      .start();
  }

  private get width() {
    return this.node.width * this.node.scale;
  }

  /** Just beyond the right edge. */
  private get outside() {
    return (visibleSize().width + this.width) / 2;
  }

  /**
   * Returns the tween unstarted, so that callers can add their own steps; without start() nothing
   * moves.
   */
  private slide(seconds: number, x: number, ease: Ease = "linear") {
    return tween(this.node).to(seconds, { x }, { ease });
  }

  private turnToTab() {
    this.showFace(false);
    tween(this.node)
      .delay(PAUSE)
      .to(SLIDE, { x: this.outside - TAB * this.node.scale }, { ease: "sineIn" })
      .start();
  }

  private showFace(open: boolean) {
    this.at("nd_show").active = open;
    this.at("nd_hide").active = !open;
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
    const isFinished = status === FINISHED;
    const count = award ? `${award.count}` : "";
    this.part("nd_show/lb_award", Label).text = count;
    this.part("nd_hide/lb_award", Label).text = count;
    this.at("nd_show/flag_finished").active = isFinished;
    // An empty tip falls back to the task's name, and an empty name to a general word.
    const text = (isFinished ? finishTips : taskTips) || taskName || NAMELESS;
    this.part("nd_show/rt_taskInfo", RichText).text = text;
    const goal = targetValue > 0 ? `(${progress}/${targetValue})` : "";
    this.part("nd_hide/lb_taskName", Label).text = taskName + goal;
    const magicID = award?.magicInfo?.magicID ?? 0;
    // Without a picture of its own the award keeps the icon that is already there.
    if (magicID > 0) loadRemoteSpriteWithMagicID(this.part("nd_show/icon", Sprite), magicID, "contain");
  }
}
