/*
 * Shows one task as a row and hands it back when its button is pressed. updateUI keeps the task it
 * has drawn, and clickBtnTask passes that same one to choose, so updateUI has to run first.
 */
import { dressAs } from "../../core/kit";
import { Component, Label, type PictureName, Sprite } from "../../engine";
import { ETaskStatus, ETaskType } from "../../wire/activities";
import type { ActTaskInfo } from "../../wire/messages";

/**
 * Task types without an entry get "activities/task-win" in updateUI.
 */
const PICTURES: Partial<Record<number, PictureName>> = {
  [ETaskType.eTaskType_Timer_Login]: "activities/task-time",
  [ETaskType.eTaskType_Play_Count]: "activities/task-game",
};

const { eReady, eTaken } = ETaskStatus;

/** What a player can do for a draw today. */
export class HappySummerTaskItem extends Component {
  /**
   * Does nothing until the owner of the row puts its own handler here.
   */
  choose: (task: ActTaskInfo) => void = () => {};
  private task!: ActTaskInfo;

  updateUI(task: ActTaskInfo) {
    this.task = task;
    const { name, subject, progress, targetValue, status } = task;
    this.part("icon", Sprite).picture = PICTURES[task.taskType] ?? "activities/task-win";
    this.part("name", Label).text = name;
    this.part("progress", Label).text = `${progress}/${targetValue}　${subject}`;
    this.at("flag_taken").active = status === eTaken;
    // Flag and button exclude each other, so a taken task cannot be pressed again.
    this.at("btn_task").active = status !== eTaken;
    this.part("btn_task/txt", Label).text = status === eReady ? "领取" : "前往";
    dressAs(this.at("btn_task"), status === eReady ? "info" : "secondary");
  }

  clickBtnTask() {
    this.choose(this.task);
  }
}
