/*
 * Lays out the daily tasks as a dialog with one paged list, whose rows are all made by taskItem.
 * ActivityContentDailyTask finds the list by its path under the dialog's body, and
 * ActivityContentDailyTaskItem sits on each row.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { dialog, edition, secondaryButton } from "../../core/kit";
import { label, node, owned, progressBar, screen, sprite } from "../../engine";
import { ActivityContentDailyTask } from "./ActivityContentDailyTask";
import { ActivityContentDailyTaskItem } from "./ActivityContentDailyTaskItem";

export default () =>
  screen(
    ActivityContentDailyTask,
    dialog("activity_content_daily_task", { size: [1300, 680], title: "每日任务" }, [
      pagedList(
        "sv_taskInfo",
        { box: [34, 104, 1232, 556], spacing: 6, padding: 4, empty: "今日暂无任务" },
        taskItem,
      ),
    ]),
  );

/**
 * Several parts share a place: the start time and the progress both lie under the task's name, and
 * the button and the two stamps at the right end. Whatever shows one of them has to hide the
 * others, or they overlap. The width of 1224 is the list's 1232 less a padding of 4 on either
 * side.
 */
function taskItem() {
  const { ink, faint } = edition().palette;
  return owned(
    ActivityContentDailyTaskItem,
    sprite("task_item", "panels/row", { box: [0, 0, 1224, 100] }, [
      sprite("icon_task_type", "activities/task-game", { box: [20, 13, 72, 72] }),
      label("lb_taskname", "", { box: [116, 12, 380, 40], fontSize: 28, color: ink, align: "left" }),
      label("lb_starttime", "", { box: [104, 52, 400, 34], fontSize: 23, color: faint, align: "left" }),
      node("nd_progress", { box: [116, 54, 380, 30] }, [
        progressBar("ProgressBar", { box: [0, 0, 236, 28], margin: 4 }),
        label("lb_progress", "", { box: [250, -4, 130, 36], fontSize: 23, color: faint, align: "left" }),
      ]),
      node("layout_award", { box: [512, 14, 460, 70] }, [award("nd_award1", 0), award("nd_award2", 232)]),
      secondaryButton("btn_task", "前往", {
        box: [1004, 12, 200, 74],
        fontSize: 32,
        icon: "icons/video",
        click: "clickBtnTask",
      }),
      stamp("finished", "已完成"),
      stamp("expired", "已过期"),
    ]),
  );
}

/**
 * Each award is 228 wide and the second starts at 232, so with the gap of 4 the two fill the 460
 * of layout_award exactly.
 */
const award = (name: string, left: number) =>
  node(name, { box: [left, 0, 228, 70] }, [
    sprite("icon", undefined, { box: [8, 8, 54, 54], fit: "contain" }),
    label("lb_award", "", {
      box: [72, 16, 152, 38],
      fontSize: 25,
      color: edition().palette.alert,
      align: "left",
    }),
  ]);

/**
 * Starts hidden, unlike the button. Its middle is at 1104, the same as the button's, so the stamp
 * appears where the button was.
 */
const stamp = (name: string, text: string) =>
  sprite(name, "table/seal", { box: [1044, 14, 120, 68], angle: 12, active: false }, [
    label("txt", text, { box: [10, 10, 100, 46], fontSize: 30, color: edition().palette.alert }),
  ]);
