/*
 * Leads the ranking page from boards to periods to pages of players. updateUI asks for the boards
 * and chooses the first; a chosen board shows its periods, and a chosen period opens the list,
 * which then fetches its pages through findPage. The fields board and period remember the choice
 * for the timer, the change of day and the rule button. Answers arrive after a wait, so the screen
 * is checked for being still there before it is touched.
 */
import { create } from "@bufbuild/protobuf";
import { eachDay } from "../../common/eachDay";
import { type Page, PagedList } from "../../common/lists/PagedList";
import { partAfter } from "../../common/lists/partAfter";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { formatDate } from "../../core/utils/dates";
import { type TabEntry, Tabs } from "../../core/widgets/Tabs";
import { Label } from "../../engine";
import { EInstMatchReqType, EMatchListType, EMatchRankType, EMatchType, LAST_RANK } from "../../wire/matches";
import { type DjsTopInfo, type InstMatchUserTopInfo, InstMatchUserTopInfoSchema } from "../../wire/messages";
import { MatchPage } from "../lists/MatchPage";
import { IMRankScoreItem } from "./IMRankScoreItem";
import { type Period, periodsOf } from "./periods";

const { Match } = EventDefs;
const { eDjsTopInfo, eDjsTopScore } = EInstMatchReqType;

/**
 * Both the size asked for and the measure for the last page, so the two can't drift apart.
 */
const PAGE = 10;
const REFRESH_SECONDS = 15;

type Board = TabEntry & { info: DjsTopInfo };

/** Ranks the players of many matches by what they have won in a day, a week or a month. */
export class IMRank extends MatchPage {
  private board: DjsTopInfo | undefined;
  private period: Period | undefined;

  override onLoad() {
    super.onLoad();
    this.list.rows.fill = (row, player) => row.get(IMRankScoreItem)!.updateItem(player);
    this.schedule(() => this.refreshDjsTopScore(), REFRESH_SECONDS);
    // A new day shifts the periods, so they are worked out again, with the present one passed
    // along. Before a board is chosen there is nothing to do.
    eachDay(this, () => this.board && this.showPeriods(this.board, this.period));
  }

  /** The list waits for the boards, and then for the first of them. */
  updateUI({ listType }: { listType: EMatchListType }) {
    const isPrize = listType === EMatchListType.ePrizeMatchList;
    if (isPrize) this.part("topBar/title", Label).text = "大奖榜";
    // The boards are fetched as if they were a page of the list. Once they are there, an empty
    // last page is handed back; without an answer it is undefined, as in findPage.
    this.list.open(async () => {
      const boards = await askForBoards(isPrize ? EMatchType.eESport : EMatchType.eInstMatch);
      if (boards && this.isValid) this.showBoards(boards);
      return boards && { items: [], isLast: true };
    });
  }

  onClickBtnRankRule() {
    if (this.board) kl.POPLAYER_MGR?.showCommonDialog2({ contentText: this.board.rule });
  }

  private get list() {
    return this.part("body/sheet/list", PagedList<InstMatchUserTopInfo>);
  }

  private showBoards(infos: readonly DjsTopInfo[]) {
    const boards = infos.map((info) => ({ text: info.name, info }));
    const tabs = this.part("topBar/boards", Tabs<Board>);
    tabs.show(boards, ({ info }) => this.onRankTypeClickEvent(info));
    if (boards[0]) tabs.choose(boards[0]);
  }

  private onRankTypeClickEvent(board: DjsTopInfo) {
    this.board = board;
    this.showPeriods(board);
  }

  /** Whoever looks at a period that is over stays there. */
  private showPeriods(board: DjsTopInfo, last?: Period) {
    const periods = periodsOf(board, kl.DATACENTER.COMMON_DATA.nowTime);
    // An idx of 0 or no earlier period leads to the first of the new periods, so whoever watches
    // the running day moves on with it. An older one is found by its first day, since its idx may
    // have changed; if it is gone, the first is taken too.
    const kept = last?.idx ? periods.find(({ first }) => toDay(first) === toDay(last.first)) : undefined;
    const chosen = kept ?? periods[0];
    const tabs = this.part("body/periods", Tabs<Period>);
    tabs.show(periods, (period) => this.onRankDayClickEvent(board, period));
    // A custom board hides its tabs, yet its period is still chosen below, because that fills the
    // labels and opens the list.
    tabs.node.active = board.topType !== EMatchRankType.eCustom;
    if (chosen) tabs.choose(chosen);
  }

  private onRankDayClickEvent(board: DjsTopInfo, period: Period) {
    this.period = period;
    const [first, last] = [period.first, period.last].map((day) => formatDate(day, "MM月dd日"));
    const isCustom = board.topType === EMatchRankType.eCustom;
    const until = board.topType === EMatchRankType.eDay ? "当天" : last;
    this.part("body/until/lb_endtime", Label).text = `排行榜截止时间至${until}23:59:59`;
    this.part("body/lb_starttime_custom", Label).text = isCustom ? `${first}—${last}` : "";
    this.list.open((count) => this.findPage(board, period, count));
  }

  /** Only the ranking of the period that runs still changes. */
  private refreshDjsTopScore() {
    // Before a period is chosen this compares undefined with 0 and asks for nothing.
    if (this.period?.idx === 0) this.list.refresh();
  }

  private async findPage(
    { topId }: DjsTopInfo,
    { idx, first, last }: Period,
    count: number,
  ): Promise<Page<InstMatchUserTopInfo> | undefined> {
    const [beginDate, endDate] = [first, last].map(toDay);
    const ranking = await partAfter(count, {
      ask(startNo) {
        const query = { startNo, countNum: PAGE, idx, topId, beginDate, endDate, reqTime: Date.now() };
        const Param1 = JSON.stringify(query);
        return kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(eDjsTopScore, { startNo, count: PAGE, Param1 });
      },
      answer: Match.djs_top_score,
      // An answer to an earlier choice may come late. Only one with the same board and first day
      // is taken, or the list would mix two rankings.
      fits: (ranking) => ranking.topId === topId && toDay(ranking.beginDate) === beginDate,
    });
    if (!ranking || !this.isValid) return undefined;
    const { userTopInfo, myTopInfo } = ranking;
    // Later pages leave the player's row as it is.
    if (count === 0) this.updateMyTopInfo(myTopInfo);
    // 7 rows end the list, while 10 lead to another request. A ranking of exactly 20 therefore
    // ends with an empty third page.
    return { items: userTopInfo, isLast: userTopInfo.length < PAGE };
  }

  /**
   * Without an entry from the server the player still gets a row with his head and name. Its rank
   * stays at the default 0, which brings up the hint that he isn't placed.
   */
  private updateMyTopInfo(row = unranked()) {
    this.at("body/rank_item").active = true;
    this.part("body/rank_item", IMRankScoreItem).updateItem(row);
    // LAST_RANK itself still counts as placed.
    this.at("body/nd_no_rank").active = row.rank <= 0 || row.rank > LAST_RANK;
  }
}

/**
 * Drops the time of day, so that two moments of one day compare as equal. The server gets its
 * dates in the same form.
 */
const toDay = (time: number | Date) => formatDate(time, "yyyy-MM-dd");

function unranked(): InstMatchUserTopInfo {
  const { userID, iconID, nickname } = kl.DATACENTER.USER_DATA;
  return create(InstMatchUserTopInfoSchema, { userId: userID, icon: `${iconID}`, nickname });
}

async function askForBoards(matchType: EMatchType) {
  const { answer } = await replyTo({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(eDjsTopInfo, { Param1: `${matchType}` }),
    answer: Match.djs_top_info,
  });
  // Undefined when no answer came, which updateUI tells apart from an empty list of boards.
  return answer?.[0].instMatchTopInfo;
}
