/*
 * Fills one row of a list of daily tasks from a task record. updateTaskInfo keeps the record for
 * the button and writes the texts, the progress and the rewards, then lets showState turn the
 * task's state into a button, a "finished" mark or an "expired" mark. A tap hands the kept record
 * to the choose callback, so whoever owns the row decides what happens next.
 */
import { dressAs, showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Button, Component, Label, type PictureName, ProgressBar, Sprite } from "../../engine";
import { ETaskType } from "../../wire/activities";
import { EMagicFid } from "../../wire/items";
import type { ActTaskInfo, MagicCountInfo } from "../../wire/messages";
import { isTimerLogin, makeUpOf, parasOf, stateOf, type TaskState } from "./taskState";

/**
 * Task types without an entry here get the "task-win" picture.
 */
const PICTURES: Partial<Record<number, PictureName>> = {
  [ETaskType.eTaskType_Text]: "activities/task-share",
  [ETaskType.eTaskType_Timer_Login]: "activities/task-time",
  [ETaskType.eTaskType_Play_Count]: "activities/task-game",
};

/** Where there is something to tap. */
const BUTTONS: Partial<Record<TaskState, [text: string, kind: Parameters<typeof dressAs>[1]]>> = {
  go: ["前往", "secondary"],
  ready: ["领取", "primary"],
  missed: ["补签", "info"],
  early: ["未开始", "disabled"],
};

/**
 * The type admits undefined so that a reward without a fid can be looked up too; it then counts as
 * no currency.
 */
const CURRENCIES: readonly (number | undefined)[] = [EMagicFid.eFid_Gold, EMagicFid.eFid_Diamond];

/** A task of the day: how far the player is, what he gets, and what he can do next. */
export class ActivityContentDailyTaskItem extends Component {
  /**
   * Does nothing until the owner of the row replaces it.
   */
  choose: (task: ActTaskInfo) => void = () => {};
  private actTaskInfo: ActTaskInfo | undefined;

  updateTaskInfo(task: ActTaskInfo) {
    this.actTaskInfo = task;
    const { name, progress, targetValue, subInfo } = task;
    const { startTime, endTime } = parasOf(task);
    this.part("icon_task_type", Sprite).picture = PICTURES[task.taskType] ?? "activities/task-win";
    this.part("lb_taskname", Label).text = name;
    this.part("lb_starttime", Label).text = `（${startTime}  -  ${endTime}）`;
    this.part("nd_progress/lb_progress", Label).text = `${progress}/${targetValue}`;
    this.part("nd_progress/ProgressBar", ProgressBar).progress = progress / targetValue;
    // A timed login shows its hours in place of the progress bar, and other tasks the reverse, so
    // one of the two is on at a time.
    this.at("lb_starttime").active = isTimerLogin(task);
    this.at("nd_progress").active = !isTimerLogin(task);
    // The slots of the layout set how many rewards fit: with three slots and two rewards, the
    // third gets undefined and is hidden.
    for (const [index, slot] of this.at("layout_award").children.entries())
      this.showAward(slot.name, subInfo[index]);
    this.showState(task);
  }

  clickBtnTask() {
    if (this.actTaskInfo) this.choose(this.actTaskInfo);
  }

  private showAward(slot: string, reward: MagicCountInfo | undefined) {
    const path = `layout_award/${slot}`;
    this.at(path).active = !!reward;
    if (!reward) return;
    loadRemoteSpriteWithMagicID(this.part(`${path}/icon`, Sprite), reward.magicInfo?.magicID ?? 0, "contain");
    this.part(`${path}/lb_award`, Label).text = textOf(reward);
  }

  private showState(task: ActTaskInfo) {
    const state = stateOf(task);
    const [text, kind] = BUTTONS[state] ?? [];
    const button = this.at("btn_task");
    button.active = !!text;
    this.at("finished").active = state === "taken";
    this.at("expired").active = state === "expired";
    // States without an entry in BUTTONS, such as "running" or "taken", stop here with the button
    // hidden.
    if (!text || !kind) return;
    dressAs(button, kind);
    this.part("btn_task", Button).interactable = state !== "early";
    this.part("btn_task/txt", Label).text = text;
    // The icon on the button tells the price of making up, a video or a share. A valid ad card
    // spares the player the video, so only that icon is dropped.
    const makeUp = state === "missed" && makeUpOf(task);
    const isSpared = makeUp === "video" && kl.DATACENTER.USER_DATA.isAdCardValid();
    if (makeUp) this.part("btn_task/txt/icon", Sprite).picture = `icons/${makeUp}`;
    showIcon(button, !!makeUp && !isSpared);
  }
}

/** "2000金币", but "记牌器 x1" */
function textOf({ count, magicInfo }: MagicCountInfo): string {
  const { fid, magicName = "" } = magicInfo ?? {};
  // Currencies put the count before the name. For the rest a count of 0 leaves out the "x" part.
  if (CURRENCIES.includes(fid)) return count + magicName;
  return `${magicName} ${count > 0 ? `x${count}` : ""}`;
}
