import { giveWay, type RoundNews } from "../../common/game/matchRoad";
import { PagedList } from "../../common/lists/PagedList";
import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { Digits, Label, RichText, tween } from "../../engine";
import { EMatchCountDown, EMatchNoticeType } from "../../wire/matches";
import type {
  InstMatchTableInfo,
  RspGDMatchCountDown,
  RspGDMatchNotice,
  RspGDZVRoundOver,
  RspInstMatchTableList,
} from "../../wire/messages";
import { IMRoundOverIcon } from "./IMRoundOverIcon";
import { IMTable } from "./IMTable";
import { RoundScreen } from "./RoundScreen";
import { restText, waitText } from "./waitTexts";
import { leaveWatched, watch } from "./watching";

const { Guandan, Match } = EventDefs;
const { eIM_CurrentRank, eIM_Eliminate, eIM_Over } = EMatchNoticeType;

/** When what follows is known already, the player still has so long to read this: before his end, or the next round. */
const END_SECONDS = 4;
const NEXT_ROUND_SECONDS = 3;
const PULSES = 6;

/** The round is over for the player: how he stands, and what he waits for. */
export class IMRoundOver extends RoundScreen {
  /** Nothing follows for the player but his place, though others may play on. */
  private isLastRound = false;
  private tableList: RspInstMatchTableList | undefined;
  private watchTableInfo: InstMatchTableInfo | undefined;

  override onLoad() {
    this.tables.rows.fill = (row, table) => row.get(IMTable)!.updateDate(table);
  }

  override onEnable() {
    super.onEnable();
    listen(this, {
      [Match.countdown]: (countDown) => this.onMatchCountDown(countDown),
      [Match.match_table_list]: (list) => this.onMatchTableList(list),
      [Match.click_watch]: (table) => this.onClickWatch(table),
      [Match.click_leave_watch]: () => this.onClickLeaveWatch(),
      [Guandan.game_start]: (start) => {
        if (start) this.node.destroy();
      },
    });
  }

  /** Whoever goes from here doesn't look on any more, though the table may not have opened yet. */
  override onDestroy() {
    super.onDestroy();
    this.onClickLeaveWatch();
  }

  /** Newer news may have come while the screen was on its way. */
  updateUI({ currRank: told, roundOver }: RoundNews) {
    const { GAME_DATA } = kl.DATACENTER;
    const currRank = GAME_DATA.findMatchNotice(eIM_CurrentRank, told.matchId, told.curRound) ?? told;
    const { matchId, curRound, param1: place, param2: tables, param3: rest } = currRank;
    const match = this.begin(currRank, `第${curRound}轮比赛结束`);
    const rounds = match?.roundCount ?? curRound;
    const end =
      GAME_DATA.findMatchNotice(eIM_Over, matchId) ?? GAME_DATA.findMatchNotice(eIM_Eliminate, matchId);
    this.isLastRound = curRound === rounds || !!end;
    this.part("body/panel/lbCurRank", Digits).text = `${place}`;
    this.showRounds(rounds, curRound);
    this.at("body/match_table").active = tables > 0;
    this.at("body/mascot").active = tables === 0;
    if (tables === 0 && rest > 0 && !this.isLastRound) this.countRest(rest);
    else this.showWait(GAME_DATA.findMatchCountDown(matchId, curRound, EMatchCountDown.eRoundEnd));
    this.showScores(roundOver ?? GAME_DATA.findRoundOver(matchId, curRound));
    this.onMatchTableList(GAME_DATA.findMatchTableList(matchId, curRound));
    if (end) this.scheduleOnce(() => this.onMatchNotice(end), END_SECONDS);
    else if (!this.isLastRound) this.followNextRound(currRank);
  }

  onClickScoreDetail() {
    const details = this.at("body/tip_score_detail");
    details.active = !details.active;
  }

  override onClickBtnClose() {
    const { notice } = this;
    if (notice && this.isLastRound) this.leaveForPlaces(notice);
    else if (notice && notice.param3 > 0) this.askToStay(notice);
    else super.onClickBtnClose();
  }

  protected refresh(currRank: RspGDMatchNotice) {
    this.updateUI({ currRank });
  }

  /** His own table, not one that he watches, may have deals left in the new round. */
  protected wait(currRank: RspGDMatchNotice) {
    const { isWatch, overData, startData } = kl.DATACENTER.GAME_DATA;
    const { allPlayNum = 0, playNum = 0 } = startData?.matchPlayInfo ?? {};
    if (isWatch || allPlayNum <= playNum) return;
    if (!overData) this.node.destroy();
    else giveWay(this, kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_game_over, { currRank }));
  }

  private get tables() {
    return this.part("body/match_table/sv_table", PagedList<InstMatchTableInfo>);
  }

  private showRounds(count: number, currRound: number) {
    const strip = this.at("body/ndRound");
    for (const icon of strip.children.slice(count)) icon.destroy();
    while (strip.children.length < count) strip.addChild(this.template("im_round_over_icon"));
    for (const [index, icon] of strip.children.entries()) {
      icon.get(IMRoundOverIcon)!.updateUI({ round: index + 1, currRound });
    }
  }

  /** The phone says so at each third, for who looks elsewhere. */
  private countRest(rest: number) {
    const moments = [rest, Math.floor((2 * rest) / 3), Math.floor(rest / 3)];
    countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + 1000 * rest, (left) => {
      this.part("body/panel/tip", RichText).text = restText(left);
      if (left > 0 && moments.includes(left)) kl.PHONE_TOOL.vibrate();
    });
  }

  /** Once the tables need longer than was to be expected, nobody knows how long. */
  private showWait(countDown?: RspGDMatchCountDown) {
    if (!this.notice) return;
    this.part("body/panel/tip", RichText).text = waitText(this.notice, this.isLastRound, countDown);
    if (countDown?.seconds) this.scheduleOnce(this.waitOn, countDown.seconds);
  }

  private readonly waitOn = () => this.showWait();

  private onMatchCountDown(countDown: RspGDMatchCountDown) {
    const { type, matchId, round } = countDown;
    const isOurs = matchId === this.matchId && round === this.notice?.curRound;
    if (isOurs && type === EMatchCountDown.eRoundEnd && this.notice!.param2 > 0) this.showWait(countDown);
  }

  private showScores(over: RspGDZVRoundOver | undefined) {
    const button = this.at("body/panel/btn_score_detail");
    const details = this.at("body/tip_score_detail");
    const isNew = !button.active;
    button.active = !!over;
    // Each table that ends brings news: what the player has opened meanwhile stays open.
    details.active = !!over && (details.active || this.notice?.param2 === 0);
    if (!over) return;
    for (const name of ["dScore", "levelScore", "upLevel", "oppLevelScore"] as const) {
      details.find(`${name}/value`)!.get(Label)!.text = `${over[name]}`;
    }
    if (isNew) tween(button).to(0.3, { scale: 1.2 }).to(0.3, { scale: 1 }).repeat(PULSES).start();
  }

  private onMatchTableList(list: RspInstMatchTableList | undefined) {
    if (list && (list.matchId !== this.matchId || list.round !== this.notice?.curRound)) return;
    this.tableList = list;
    // That none is left the next notice says, and hides them.
    if (list?.tableInfo.length) this.tables.show(list.tableInfo);
  }

  /** What comes after the player was told that there is nothing to see opens no table any more. */
  private async onClickWatch(table: InstMatchTableInfo) {
    if (!this.tableList) return;
    this.watchTableInfo = table;
    const isOpen = await watch(this.tableList, table);
    if (!isOpen && this.watchTableInfo === table) this.onClickLeaveWatch();
  }

  private onClickLeaveWatch() {
    if (this.tableList && this.watchTableInfo) leaveWatched(this.tableList, this.watchTableInfo);
    this.watchTableInfo = undefined;
  }

  /** It may have begun while the player still looked at the last deal. */
  private followNextRound({ matchId, curRound }: RspGDMatchNotice) {
    const next = kl.DATACENTER.GAME_DATA.findMatchNotice(eIM_CurrentRank, matchId, curRound + 1);
    if (next) this.goOn(next, NEXT_ROUND_SECONDS);
  }

  /** Nothing is left to play. Without a word to the server its next news would open the screen again. */
  private leaveForPlaces(notice: RspGDMatchNotice) {
    kl.NET.GUANDAN_MATCH_PROXY.leaveInRoundOver(notice);
    this.leave();
  }

  private askToStay(notice: RspGDMatchNotice) {
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: "现在属于比赛休息时间，请合理规划，不要退出小游戏，避免错过下轮比赛哦~",
      leftBtnText: CommonDialogBtnText.stay,
      rightBtnText: CommonDialogBtnText.ok,
      rightCallback: () => {
        if (this.isValid) this.node.destroy();
        kl.NET.GUANDAN_MATCH_PROXY.leaveInRoundOver(notice);
        EventMgr.emit(Guandan.exit_go_hall_scene);
      },
    });
  }
}
