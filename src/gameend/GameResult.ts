/*
 * Fills in the popup that follows a finished deal and opens the way on from it. updateUI is the
 * entry: it picks the start data of the live deal or of the replay, shows outcome and players from
 * it, and then chooses between a match's pause, a room's buttons and, after a delay, a zone's
 * buttons. The button handlers close the popup, pass the player on, or toggle the panel of
 * multiples. Much of the layout is reached by node path, so paths here and names in the prefab
 * must agree.
 */
import type { GameOverData } from "../cards/GameOverData";
import type { GameStartData } from "../cards/GameStartData";
import { GameMgr } from "../common/game/GameMgr";
import { peekThrough, showOutcome } from "../common/game/outcome";
import { ResultTeams } from "../common/players/ResultTeams";
import { goOnInRoom } from "../common/zones/nextDeal";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { PopComponent } from "../core/popups/PopComponent";
import { ERoomType } from "../core/TypeDefs";
import { Label, visibleSize } from "../engine";
import type { GuandanOverPlayer } from "../wire/messages";
import { EFortuneFlag } from "../wire/table";
import { GameResultMatch } from "./GameResultMatch";
import { GameResultZone } from "./GameResultZone";

const { Global, Guandan } = EventDefs;

/** How the winner's partner has finished. */
const PARTNER_PLACES: Readonly<Record<number, string>> = { 2: "二游", 3: "三游", 4: "末游" };

/** For how long the player is spared videos stands beside stake and multiple, or above them where it is narrower. */
const LINE_WIDTH = 1200;

/** Shows how a deal has ended, and leads on from there. */
export class GameResult extends PopComponent {
  /**
   * Kept from updateUI for onClickBtnClose, which must not send the live table's events when a
   * replay's result is closed.
   */
  private isReplay = false;

  override onLoad() {
    peekThrough(this.node);
    // The panel of multiples closes at either end of a touch on the body, so a touch that is
    // cancelled doesn't leave it open.
    for (const end of ["touchEnd", "touchCancel"] as const) {
      this.at("body").on(end, () => this.show("body/multiple_info", false), this);
    }
    this.node.on("resized", this.fit, this);
    // The event tells of later changes of size, so the first placement is made by hand.
    this.fit();
    EventMgr.emit(Global.touch_blank_screen);
  }

  updateUI(over: GameOverData) {
    const { replayData, startData } = kl.DATACENTER.GAME_DATA;
    const start = over.isReplay ? replayData : startData;
    // Without start data there is no stake, room or match to go by, so the popup closes before
    // anything is filled in.
    if (!start) return this.node.destroy();
    this.isReplay = over.isReplay;
    this.showOutcome(start, over);
    // The filter does two jobs: showPlayer fills in a player's place and says whether he is a
    // ruined opponent. It has to run for each player, so a call that stops at the first hit, such
    // as some(), would leave places empty.
    const ruined = over.guandanOverMsg.players.filter((player) => this.showPlayer(start, over, player));
    // A match is tested first, so it wins over an invite room. Otherwise a live deal gets its
    // buttons after a delay of 2, or 3 if an opponent is ruined; a replay gets none.
    if (start.matchId > 0) this.beginMatchPause(start);
    else if (start.isInviteRoom) this.showRoomButtons(over);
    else if (!over.isReplay) this.scheduleOnce(() => this.showWaysOn(), ruined.length > 0 ? 3 : 2);
  }

  onClickBtnScoreDetail() {
    const details = this.at("body/multiple_info");
    details.active = !details.active;
  }

  onClickBtnReady() {
    goOnInRoom();
    this.node.destroy();
  }

  onClickBtnLeave() {
    if (kl.DATACENTER.GAME_DATA.buddyRoomInfo) GameMgr.instance.leaveInviteRoom(false);
    else EventMgr.emit(Guandan.exit_go_hall_zonelist);
  }

  /** Back to the table, which has its own buttons. */
  onClickBtnClose() {
    this.node.destroy();
    if (this.isReplay) return;
    EventMgr.emit(Guandan.close_game_result);
    EventMgr.emit(Guandan.update_gamedesk_normal_btn);
  }

  private get teams() {
    return this.part("body/vs", ResultTeams);
  }

  private show(path: string, on = true) {
    this.at(path).active = on;
  }

  private write(path: string, text: string) {
    this.part(path, Label).text = text;
  }

  private showOutcome(start: GameStartData, over: GameOverData) {
    const { isMyWin, isReplay, myChangeMultiple } = over;
    const { isInviteRoom, matchId } = start;
    showOutcome(this.node, isMyWin);
    this.show("body/btn_back", matchId === 0);
    this.show("body/detail_info", matchId === 0 && !isInviteRoom);
    this.write("body/detail_info/lb_basescore", `底分：${kl.DATACENTER.GAME_DATA.getBasePoint(isReplay)}`);
    // With a base multiple of 2 and a change of 12 this shows 24.
    this.write("body/detail_info/lb_multiple", `倍数：${start.baseMultiple * myChangeMultiple}`);
    if (start.isGold) this.showMultiples(start, over);
  }

  /** What the multiple is made of. Nobody has counted the bombs of a replay. */
  private showMultiples({ baseMultiple, doubleMultiple }: GameStartData, over: GameOverData) {
    const { bombMultiple, guandanOverMsg } = over;
    const { upLevelMultiple, win2Ranking } = guandanOverMsg;
    const product = [doubleMultiple, bombMultiple, upLevelMultiple].join("*");
    // The keys are node names below body/multiple_info. Factors 2, 4 and 3 with a myChangeMultiple
    // of 24 give "总倍数=2*4*3=24"; the 24 is taken from the result, not multiplied here. A
    // win2Ranking other than 2, 3 or 4 leaves the partner's place out.
    const lines = {
      title_totalscore: `总倍数：${baseMultiple * over.myChangeMultiple}`,
      title_double: `加倍倍数：${doubleMultiple}`,
      title_bomb: `炸弹倍数：${bombMultiple}`,
      title_uplevel: `头游${PARTNER_PLACES[win2Ranking] ?? ""}：${upLevelMultiple}`,
      lb_product: `总倍数=${product}=${over.myChangeMultiple}`,
    };
    for (const [name, text] of Object.entries(lines)) this.write(`body/multiple_info/${name}`, text);
  }

  /** Says whether an opponent is ruined, which takes a moment to be seen. */
  private showPlayer(start: GameStartData, over: GameOverData, player: GuandanOverPlayer): boolean {
    const seat = start.getUserDataByUserId(player.userId);
    // A player who isn't in the start data is passed over and doesn't count as ruined.
    if (!seat) return false;
    const { buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
    const showUpLevel = start.isClassic || buddyRoomInfo?.roomRule?.playType === ERoomType.eClassicRoom;
    const flag = this.teams.showPlayer({ start, over, seat, player, showUpLevel });
    if (flag === EFortuneFlag.eNewcomer && !over.isReplay) {
      this.scheduleOnce(() => showProtection(player.result?.progress), 1.2);
    }
    return flag === EFortuneFlag.eBankrupt && !seat.isMe && !seat.isFacePlayer;
  }

  private beginMatchPause(start: GameStartData) {
    this.show("body/nd_match");
    const pause = this.part("body/nd_match", GameResultMatch);
    // Set before begin, so that the end of the match closes this popup instead of reaching the
    // empty default.
    pause.onOver = () => this.node.destroy();
    pause.begin(start);
  }

  private showRoomButtons({ isReplay }: GameOverData) {
    this.show("body/nd_btns_invite", !isReplay);
    this.show("body/nd_btns_invite/btn_ready", !!kl.DATACENTER.GAME_DATA.buddyRoomInfo);
  }

  /** Offers that wait for the end of the deal come first. */
  private showWaysOn() {
    // The order matters. The active node listens for the video and gold offers that may answer the
    // event, and updateNormalBtns hides the video button of a win, so run after the event it could
    // wipe out an offer just made.
    this.show("body/nd_normal");
    this.part("body/nd_normal", GameResultZone).updateNormalBtns();
    EventMgr.emit(Guandan.show_over_pop, { first: true });
  }

  private fit() {
    const spared = this.at("body/nd_normal/spared");
    // A width of exactly 1200 still counts as wide.
    if (visibleSize().width < LINE_WIDTH) spared.setPosition(0, -147);
    else spared.setPosition(-402, -210);
  }
}

async function showProtection(progress = "") {
  // The text holds tip and description, parted by a semicolon: "a;b" gives "a" and "b". A missing
  // part becomes empty, and anything after a second semicolon is dropped.
  const [tip = "", desc = ""] = progress.split(";");
  const dialog = await kl.POPLAYER_MGR?.open(PrefabConf.Hall.newuser_protect_dialog2, { tip, desc });
  if (dialog) kl.AUDIO_MGR.playGoldRainMusic();
}
