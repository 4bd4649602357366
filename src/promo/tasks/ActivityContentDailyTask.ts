/*
 * Shows the day's tasks and acts on a tap according to the task's state: claim, share, make up for
 * it or go and play. The rows come from load, which the list calls on opening and refresh calls
 * afterwards: every minute, on a new day, after a claim and when a shared task is rewarded. No
 * claim edits a row; the list is loaded again instead.
 */
import { eachDay } from "../../common/eachDay";
import { PagedList } from "../../common/lists/PagedList";
import { LoginPopDialogComponent } from "../../common/offers/LoginPopDialogComponent";
import { oneAtATime } from "../../common/oneAtATime";
import { AdMgr } from "../../common/videos/AdMgr";
import { watchVideo } from "../../common/videos/watchVideo";
import { ask, replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EActivityReqType, EActivityType } from "../../wire/activities";
import type { ActTaskInfo } from "../../wire/messages";
import { ActivityContentDailyTaskItem } from "./ActivityContentDailyTaskItem";
import { goPlay } from "./goPlay";
import { isSharing, makeUpOf, parasOf, stateOf } from "./taskState";

const { eTaskAward, eTaskAwardAfterVideo } = EActivityReqType;
const { redailytask } = ActionKeyDefs.ad;
const { User } = EventDefs;

const REFRESH_SECONDS = 60;
/** Until the table or its rooms have come. */
const LEAVE_SECONDS = 0.3;

/** What a player can do for a reward today. */
export class ActivityContentDailyTask extends LoginPopDialogComponent {
  private readonly whileFree = oneAtATime();
  private isShowFillCheck = false;

  override onLoad() {
    // Set in onLoad so that it is there before start opens the list. Rows are filled again on
    // later loads, so the tap handler is renewed along with the task.
    this.list.rows.fill = (row, task) => {
      const item = row.get(ActivityContentDailyTaskItem)!;
      item.choose = (chosen) => this.whileFree(() => this.follow(chosen));
      item.updateTaskInfo(task);
    };
  }

  override onEnable() {
    listen(this, { [User.share_task_award]: () => this.refresh() });
  }

  override start() {
    this.list.open(() => this.load());
    this.schedule(() => this.refresh(), REFRESH_SECONDS);
    eachDay(this, () => this.refresh());
  }

  private get list() {
    return this.part("body/sv_taskInfo", PagedList<ActTaskInfo>);
  }

  /** What has been there stays until the news have come. */
  private async refresh() {
    const page = await this.load();
    // Without an answer the old rows stay, and the next refresh tries again.
    if (page && this.isValid) this.list.show(page.items);
  }

  private async load() {
    const { answer } = await replyTo({
      send: () => kl.NET.USER_PROXY.dailyTaskDetailReq(),
      answer: User.activity_detail,
      // The same event also answers for other activities, so one of another type must not be taken
      // for this list.
      fits: ({ activityInfo }) => activityInfo?.activityType === EActivityType.eActivityType_MRBL,
    });
    // Undefined means that no answer came, which differs from an answer without tasks: the latter
    // gives an empty page and does replace the rows.
    if (!answer) return undefined;
    const items = answer[0].taskInfo.filter((task) => kl.CONFIG.USE_SHARE || !isSharing(task));
    this.reportOffer(items);
    // The answer holds all tasks at once, so there is no second page to ask for.
    return { items, isLast: true };
  }

  private async follow(task: ActTaskInfo) {
    const state = stateOf(task);
    // Comes before the test for sharing, so that a shared task whose reward is ready is claimed
    // and not shared again.
    if (state === "ready") return this.claim(eTaskAward, task);
    if (isSharing(task) || makeUpOf(task) === "share") {
      // Not waited for, so the list is free for other taps straight away. The reward is announced
      // by share_task_award, which refreshes the list.
      return void DUDAV.shareAppMessage({ activityTaskId: task.activityTaskID });
    }
    // Only make-ups by video get this far, since those by sharing have returned above.
    if (state === "missed") return this.makeUp(task);
    goPlay(parasOf(task).playType || undefined);
    this.scheduleOnce(() => this.close(), LEAVE_SECONDS);
  }

  private async makeUp(task: ActTaskInfo) {
    const facts = [kl.DATACENTER.USER_DATA.gold, task.activityTaskID, task.taskType];
    const report = (step: keyof typeof redailytask) => kl.REPORT_MGR.report(redailytask[step], facts);
    // The claim is handed over as a callback, so it is watchVideo that decides when it runs.
    await watchVideo(AdMgr.getDailyTaskAdConf(), report, () => this.claim(eTaskAwardAfterVideo, task));
  }

  /** Whatever has become of it, the list tells. */
  private async claim(
    type: typeof eTaskAward | typeof eTaskAwardAfterVideo,
    { activityTaskID }: ActTaskInfo,
  ) {
    const { USER_PROXY } = kl.NET;
    const { userID } = kl.DATACENTER.USER_DATA;
    await ask({
      send: () =>
        type === eTaskAward
          ? USER_PROXY.dailyTaskAwardReq(activityTaskID, userID)
          : USER_PROXY.dailyTaskAwardReq2(activityTaskID, userID),
      isEarned: type === eTaskAwardAfterVideo,
    });
    // The player may have closed the dialog during the video or the request.
    if (this.isValid) await this.refresh();
  }

  /** Once, when a video could make up for something. */
  private reportOffer(tasks: readonly ActTaskInfo[]) {
    const { USER_DATA } = kl.DATACENTER;
    const isOffered = tasks.some((task) => stateOf(task) === "missed" && makeUpOf(task) === "video");
    // The flag is set only when a report is really sent. While nothing is on offer or an ad card
    // is valid it stays false, and the next load checks again.
    if (this.isShowFillCheck || !isOffered || USER_DATA.isAdCardValid()) return;
    this.isShowFillCheck = true;
    kl.REPORT_MGR.report(redailytask.show, [USER_DATA.gold]);
  }
}
