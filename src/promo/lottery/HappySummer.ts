/*
 * Runs a lottery page fed by the server: tasks earn draws, a draw wins a prize, and a list names
 * other winners. Requests for draws and winners are answered by events, which the listeners in
 * onEnable turn into what is shown; tasks and charges are awaited through replyTo. A draw asks the
 * server first, keeps the prize in win, lets the light run to its place and then tells of it.
 * While isDrawing is set, the listeners hold back, so that nothing gives the result away early.
 * Work that continues after an await checks isValid before it touches nodes, as the page may have
 * been closed meanwhile.
 */
import { eachDay } from "../../common/eachDay";
import { PagedList } from "../../common/lists/PagedList";
import { ask, replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import type { Award, AwardData } from "../../core/popups/awards";
import { PopComponent } from "../../core/popups/PopComponent";
import { formatDate } from "../../core/utils/dates";
import { percent } from "../../core/utils/numbers";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Button, escapeRichText, Label, type Node, ProgressBar, RichText, Sprite } from "../../engine";
import { itemsIn } from "../../net/items/notice";
import { EActivityReqType, EActivityType, ETaskStatus } from "../../wire/activities";
import { EBonusReqType } from "../../wire/bonuses";
import { EMagicIssueType } from "../../wire/items";
import type {
  ActivityInfo,
  ActTaskInfo,
  BonusItem,
  LotteryUser,
  RspOtherBonusList,
  UseMagicNotify,
} from "../../wire/messages";
import { keepDrawSecret, revealDraw } from "../secretDraw";
import { goPlay } from "../tasks/goPlay";
import { HappySummerChargeItem } from "./HappySummerChargeItem";
import { HappySummerTaskItem } from "./HappySummerTaskItem";
import { PrizeRing } from "./PrizeRing";

const { Magic, Other, User } = EventDefs;
const { eActivityLotteryList, eActivityToLottery } = EBonusReqType;
const { eList, eDetail, eTaskAward, eWinners } = EActivityReqType;
const { eActivityType_HGYX } = EActivityType;
const { eTaskLotteryMIT } = EMagicIssueType;

/** One winner after the other, each over those before him. */
const WINNER_SECONDS = 5;
const MOST_WINNERS = 10;
const LONGEST_NAME = 6;
/** On both sides of what a row tells. */
export const WINNER_MARGIN = 8;

/**
 * What showAwardResultDialog needs to tell of a prize, put together in keep().
 */
type Win = Award & Pick<AwardData, "bonusReqType">;

/** A lottery whose draws players earn by playing. The server draws, and the light stops on the prize. */
export class HappySummer extends PopComponent {
  /**
   * In the order of the ring: an index here is also the index of a prize node. It is set once, by
   * the first list that has items.
   */
  private bonusList: readonly BonusItem[] = [];
  private numLottery = 0;
  private rule = "";
  /** Whose turn on the list is still to come. */
  private coming: readonly LotteryUser[] = [];
  /**
   * Set from the press until the prize has been told. It blocks a second draw, the button, new
   * winners and the general handling of notices.
   */
  private isDrawing = false;
  /** It is the player's already, and waits for the light. */
  private win: Win | undefined;

  /**
   * The fill functions are in place before start() opens the lists, which need them for their
   * rows.
   */
  override onLoad() {
    kl.POPLAYER_MGR?.removePopNodeByName("Activity");
    this.tasks.rows.fill = (row, task) => {
      const item = row.get(HappySummerTaskItem)!;
      item.choose = (chosen) => this.follow(chosen);
      item.updateUI(task);
    };
    this.winners.rows.fill = (row, { nickname, point }) => {
      // Spreading cuts by code points, so a surrogate pair isn't split. The name is cut before it
      // is escaped, as a cut afterwards could go through an escape.
      const name = escapeRichText([...nickname].slice(0, LONGEST_NAME).join(""));
      const line = row.child("txt")!;
      line.get(RichText)!.text = `恭喜<color=#FE5E50>${name}</color>抽中<color=#FE5E50>${point}积分</color>`;
      // Shrinks a long line and never enlarges a short one. In a row of 300 there is room for 284,
      // so a line of 355 gets a scale of 0.8.
      line.scale = Math.min(1, (row.width - 2 * WINNER_MARGIN) / line.width);
    };
  }

  override onEnable() {
    listen(this, {
      [User.lottery_user_list]: ({ lotteryUser }) => {
        // Nothing is lost by passing over a list here, since clickBtnLottery asks for the winners
        // again at its end.
        if (!this.isDrawing) this.onWinners(lotteryUser);
      },
      [Other.bonus_list]: (list) => {
        if (Number(list.reqType) === eActivityLotteryList) this.onLotteryList(list);
      },
      // A prize may also come when nobody waits for it any more.
      [Magic.magic_notify]: (notice) => {
        // During a draw, draw() waits for this same notice and keeps the prize itself; handled
        // here too, it would be told before the light stops.
        if (this.isDrawing || !isDrawn(notice)) return;
        this.keep(notice);
        this.showWin();
        this.askForDraws();
      },
    });
  }

  override start() {
    this.tasks.open(() => this.loadTasks());
    this.askForWinners();
    this.askForDraws();
    this.schedule(() => this.announce(), WINNER_SECONDS);
    eachDay(this, () => this.refresh());
  }

  /** Who doesn't wait for the light is told of his prize at once. */
  override onDisable() {
    // If the server's answer comes after closing, win is still empty here, and the showWin() in
    // clickBtnLottery tells of the prize instead.
    this.showWin();
  }

  clickBtnClose() {
    this.node.destroy();
  }

  /**
   * The prize is told after the light has stopped, or straight away when the page has gone. A
   * refused draw skips the light but still passes through showWin(), which ends the secrecy begun
   * by keepDrawSecret().
   */
  async clickBtnLottery() {
    if (this.isDrawing || this.numLottery === 0) return;
    // Set before the first await, so a second press finds it.
    this.isDrawing = true;
    this.showDraws();
    keepDrawSecret();
    const prize = await this.draw();
    if (prize !== undefined && this.isValid) {
      const { length } = this.bonusList;
      // A prize that isn't on the ring comes as -1 and the light stops on the last place, 7 of 8.
      await this.part("body/ring/prizes", PrizeRing).runTo(prize < 0 ? length - 1 : prize, length);
    }
    this.showWin();
    this.isDrawing = false;
    if (!this.isValid) return;
    this.showDraws();
    this.askForDraws();
    this.askForWinners();
  }

  clickShowGailv() {
    // toSorted leaves bonusList as it is; sorting in place would break the match with the prize
    // nodes.
    const lines = this.bonusList
      .toSorted((a, b) => b.rate - a.rate)
      .map(({ desc, rate }) => `${desc}：${percent(rate, 3)}`);
    const contentText = lines.length ? `中奖概率：\n\n${lines.join("\n")}` : "加载中";
    kl.POPLAYER_MGR?.showCommonDialog2({ title: "中奖概率", contentText });
  }

  clickBtnRule() {
    kl.POPLAYER_MGR?.showCommonDialog2({ title: "活动规则", contentText: this.rule || "加载中" });
  }

  private get tasks() {
    return this.part("body/tasks/list", PagedList<ActTaskInfo>);
  }

  private get winners() {
    return this.part("body/winners/list", PagedList<LotteryUser>);
  }

  private get prizeNodes(): readonly Node[] {
    return this.at("body/ring/prizes").children;
  }

  /** Gives the place of what the server has drawn, once both of its notices are there; nothing when it has refused. */
  private async draw(): Promise<number | undefined> {
    // The request is sent once, here. Both waits get the same promise through send, so waiting for
    // two notices doesn't draw twice.
    const asked = kl.NET.OTHERMSG_PROXY.otherBonusReq(eActivityToLottery, { param1: eActivityType_HGYX });
    const question = { send: () => asked, fits: isDrawn };
    const [{ answer: came }, { answer: drawn }] = await Promise.all([
      replyTo({ ...question, answer: Magic.magic_notify }),
      ask({ ...question, answer: Other.magic_issue_notify }),
    ]);
    // Without magic_notify there is no prize to keep, and the caller lets the light rest.
    if (!came) return undefined;
    this.keep(came[0]);
    const id = drawn?.[0].magicIssueId;
    return this.bonusList.findIndex(({ magicIssueId }) => magicIssueId === id);
  }

  private keep(msg: UseMagicNotify) {
    this.win = { bonusReqType: eActivityToLottery, magics: itemsIn(msg), msg };
  }

  private showWin() {
    revealDraw();
    const { win } = this;
    // Emptied before the dialog opens, so the calls from onDisable and clickBtnLottery can't tell
    // of one prize twice.
    this.win = undefined;
    if (win) kl.POPLAYER_MGR?.showAwardResultDialog(win);
  }

  /** What has been there stays until the news have come. */
  private async refresh() {
    this.askForDraws();
    const page = await this.loadTasks();
    if (page && this.isValid) this.tasks.show(page.items);
  }

  private askForDraws() {
    kl.NET.OTHERMSG_PROXY.otherBonusReq(eActivityLotteryList, { param1: eActivityType_HGYX });
  }

  /** Those of the first answer are there at once. */
  private onWinners(winners: readonly LotteryUser[]) {
    const { items } = this.winners.rows;
    // Name and points together mark a win. One that equals a row still on the list is taken for
    // the same and left out.
    const isNew = ({ nickname, point }: LotteryUser) =>
      !items.some((shown) => shown.nickname === nickname && shown.point === point);
    this.coming = winners.filter(isNew);
    if (items.length > 0) return;
    // Reversed, because announce() puts newcomers on top: of 12 winners the first lies lowest, the
    // tenth on top, and the last two wait in coming.
    this.winners.show(this.coming.slice(0, MOST_WINNERS).toReversed());
    this.coming = this.coming.slice(MOST_WINNERS);
  }

  /**
   * Moves one winner from coming to the top and lets the row beyond MOST_WINNERS fall off. With
   * nobody waiting, it asks the server for more.
   */
  private announce() {
    const [next, ...others] = this.coming;
    if (!next) return this.askForWinners();
    this.coming = others;
    this.winners.show([next, ...this.winners.rows.items].slice(0, MOST_WINNERS));
  }

  private askForWinners() {
    kl.NET.USER_PROXY.activityInfoReq(eWinners);
  }

  /** The first activity has the tasks of the day, the second what purchases bring. */
  private async loadTasks() {
    const { answer } = await replyTo({
      send: () => kl.NET.USER_PROXY.activityInfoReq(eList, eActivityType_HGYX),
      answer: User.activity_list,
    });
    if (!answer) return undefined;
    const [daily, purchases] = answer[0].activityInfo.filter(
      ({ activityType }) => activityType === eActivityType_HGYX,
    );
    // Not awaited, so the tasks don't wait for the charges, which appear when their own answer
    // arrives.
    this.loadCharges(purchases);
    const tasks = await detailOf(daily);
    if (!tasks || !this.isValid) return undefined;
    const { beginTime, endTime, ruleDesc, taskInfo } = tasks;
    const [from, to] = [beginTime, endTime].map((time) => formatDate(time, "yyyy/MM/dd HH:mm:ss"));
    this.part("labTime", Label).text = `活动时间：${from} - ${to}`;
    this.rule = ruleDesc;
    // The whole list comes in one answer, so there is no further page to load.
    return { items: taskInfo, isLast: true };
  }

  private async loadCharges(activity: ActivityInfo | undefined) {
    const charges = await detailOf(activity);
    if (charges && this.isValid) this.showCharges(charges.taskInfo);
  }

  /** The bar reaches as far as the player has come, from one step to the next. */
  private showCharges(steps: readonly ActTaskInfo[]) {
    const bar = this.at("charges/bar");
    bar.child("steps")!.removeAllChildren();
    let from = 0;
    let reached = 0;
    for (const [index, step] of steps.entries()) {
      const item = bar.child("steps")!.addChild(this.template("charge_item"));
      // Steps are spread evenly, whatever their targets. With a bar of 800, items of 140 and four
      // steps, the first x is -270 and the last 330.
      item.x = bar.width * ((index + 1) / steps.length - 0.5) - item.width / 2;
      item.get(HappySummerChargeItem)!.updateUI(step);
      // Each step adds the part covered between the target before it and its own. Targets 10 and
      // 50 with progress 10 and 30 give 1 + 20 / 40 = 1.5, so the bar stands at 0.75. A step not
      // yet begun would be negative and counts as 0.
      reached += Math.max(0, (step.progress - from) / (step.targetValue - from));
      from = step.targetValue;
    }
    this.part("charges/bar", ProgressBar).progress = reached / steps.length;
  }

  private onLotteryList({ prospect, item }: RspOtherBonusList) {
    this.numLottery = prospect;
    this.showDraws();
    // Later lists just renew the number of draws; the prizes keep their places, which a running
    // light relies on.
    if (this.bonusList.length > 0) return;
    this.bonusList = item.slice(0, this.prizeNodes.length);
    for (const [index, node] of this.prizeNodes.entries()) {
      const prize = this.bonusList[index];
      node.child("name")!.get(Label)!.text = prize?.desc ?? "";
      if (prize) loadRemoteSpriteWithMagicID(node.child("icon_point")!.get(Sprite), prize.magicId, "contain");
    }
  }

  private showDraws() {
    this.part("body/ring/btn_lottery/labLotteryNum", Label).text = `抽奖次数：${this.numLottery}`;
    this.part("body/ring/btn_lottery", Button).interactable = this.numLottery > 0 && !this.isDrawing;
  }

  private async follow(task: ActTaskInfo) {
    // Tasks that aren't ready send the player off to play; a ready one is claimed, and then tasks
    // and draws are loaded anew.
    if (task.status !== ETaskStatus.eReady) return void goPlay();
    await ask({
      send: () => kl.NET.USER_PROXY.activityInfoReq(eTaskAward, 0, eActivityType_HGYX, task.activityTaskID),
    });
    if (this.isValid) this.refresh();
  }
}

/**
 * Serves both the listener and draw(), so they agree on which notices belong to this lottery.
 */
const isDrawn = ({ issueType }: { issueType: number }) => issueType === eTaskLotteryMIT;

async function detailOf(activity: ActivityInfo | undefined) {
  if (!activity) return undefined;
  const { activityID: id } = activity;
  const { answer } = await replyTo({
    send: () => kl.NET.USER_PROXY.activityInfoReq(eDetail, id, eActivityType_HGYX),
    answer: User.activity_detail,
    // Details of tasks and purchases are asked for at nearly the same time and answered by the
    // same event; the id keeps the two apart.
    fits: ({ activityInfo }) => activityInfo?.activityID === id,
  });
  return answer?.[0];
}
