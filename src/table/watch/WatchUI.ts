import { EReviewMode } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import type { ReplayData } from "../../cards/ReplayData";
import { GameAnim } from "../../common/effects/GameAnim";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { changeLevelToString } from "../../core/utils/numbers";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { cornerRoom, Label, visibleSize } from "../../engine";
import type { GuandanSettleCard, RspGDBuddyRoomDismissInfo, RspGDBuddyRoomInfo } from "../../wire/messages";
import { ReplayControls } from "../replay/ReplayControls";
import { WatchPlayer } from "./WatchPlayer";
import { changeDesk, onStandings } from "./WatchUI.duplicate";
import { onBuddyDismissInfo, onMatchNotice, stopWatching } from "./WatchUI.leaving";
import { onGameOver } from "./WatchUI.over";
import { onPlayCard } from "./WatchUI.play";
import { onBuddyRoomInfo, onBuddyRoomPlayer } from "./WatchUI.rooms";
import { onGameStart } from "./WatchUI.start";
import { onExchangerCard, onGuandanNotice, onTributeResult } from "./WatchUI.tribute";
import { offerView } from "./WatchUI.view";
import { watchPlaces } from "./watchPlaces";

const { Guandan, Invite, Match, Net, RePlay } = EventDefs;

/** In characters. */
const NAME_ROOM = 8;

/** What only a running deal shows. */
const OF_A_DEAL = [
  "bars/lb_play_info",
  "bars/lb_wait_tips",
  "bars/duplicate_gameover_tip",
  "bars/watch_node",
];

/**
 * The table at which others play, with all hands open: live, as it was recorded, or played on from there. Whatever it
 * shows comes as events; each concern has a file beside this one.
 */
export class WatchUI extends PopComponent {
  readonly playerList: WatchPlayer[] = [];
  /** Who is seen at the lower edge, and from which seat. */
  watchUserId = 0;
  watchSeatId = 1;
  /** The table of a friends' room that is looked at, as soon as the room is known. */
  tableNo = 0;
  isChangingDesk = false;
  /** The spectator has been told which room it is. */
  hasGreeted = false;
  /** The session is lost, and with it the server's word that the player looks on. */
  isCutOff = false;
  /** All deals of the room are played. */
  roomEnd: RspGDBuddyRoomDismissInfo | undefined;
  startData: GameStartData | undefined;
  reviewMode: EReviewMode = EReviewMode.eUnknown;

  override onLoad() {
    for (const pos of [0, 1, 2, 3] as const) {
      const seat = this.part(`body/player_${pos}`, WatchPlayer);
      seat.initPlayerPos(pos);
      this.playerList.push(seat);
    }
    this.replay.table = this;
    this.anim.table = { node: this.node, getPlayerByUserID: (id) => this.getPlayerByUserId(id) };
    this.at("body").on("touchEnd", () => this.replay.toggleBar(), this);
    this.takePlaces();
    this.node.on("resized", this.takePlaces, this);
    this.clear();
  }

  override onEnable() {
    listen(this, {
      [RePlay.game_start]: (start) => onGameStart(this, start),
      [RePlay.play_card]: (play) => onPlayCard(this, play),
      [RePlay.tribute_resp]: (tribute) => onTributeResult(this, tribute),
      [RePlay.exchange_card]: (exchange) => onExchangerCard(this, exchange),
      [RePlay.notice]: (notice) => onGuandanNotice(this, notice),
      [RePlay.game_over]: (over) => onGameOver(this, over),

      [RePlay.settle_card]: (settled) => this.onGuandanSettleCard(settled),
      [Guandan.settle_card]: (settled) => this.onGuandanSettleCard(settled),
      [RePlay.select_card]: (selected) => {
        this.getPlayerByUserId(selected.playUserId)?.onGuandanSelectCard(selected);
      },

      [Invite.watch_room_player]: (news) => onBuddyRoomPlayer(this, news),
      [Invite.room_dismissInfo]: (end) => onBuddyDismissInfo(this, end),
      [Invite.game_over_room_standingstatics]: (standings) => onStandings(this, standings),
      [Match.notice]: (notice) => onMatchNotice(this, notice),
      [Net.requests_lost]: () => {
        this.isCutOff = true;
      },
    });
  }

  /** However it is closed: whoever doesn't look on any more says so. */
  override onDestroy() {
    if (this.isLive) stopWatching(this);
    kl.AUDIO_MGR.resumeMusic();
  }

  get anim() {
    return this.part("gameAnimNode", GameAnim);
  }

  /** Others play now, or are about to. */
  get isLive() {
    return this.reviewMode === EReviewMode.eUnknown && !this.startData?.isReplay;
  }
  /** A live deal is on the table. */
  get isWatchMode() {
    return this.isLive && !!this.startData;
  }

  private get replay() {
    return this.part("bars/replay", ReplayControls);
  }

  getPlayerByPos(pos: number): WatchPlayer | undefined {
    return this.playerList[pos];
  }
  getPlayerByUserId(id: number) {
    return id > 0 ? this.playerList.find(({ userId }) => userId === id) : undefined;
  }

  show(path: string, on = true) {
    this.at(path).active = on;
  }

  write(path: string, text: string) {
    this.part(path, Label).text = text;
  }

  /** The side of the watched player first. */
  showLevels(own?: number, other?: number) {
    this.write("bars/nd_level13/lb_level", levelText(own));
    this.write("bars/nd_level24/lb_level", levelText(other));
  }

  /** In the bar of his team. */
  showName(pos: number, content: string, vipGrade = 0) {
    const team = pos % 2 === 0 ? "nd_level13" : "nd_level24";
    const { userId } = this.playerList[pos]!;
    const hexColor = kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", userId);
    this.part(`bars/${team}/lb_nickname_${pos + 1}`, HorizontalScrollLabel).updateContent({
      content,
      hexColor,
      fontSize: 23,
      maskLength: NAME_ROOM,
      isBold: true,
    });
  }

  /** Who has looked on until now leaves the others. */
  initReplay(recorded: ReplayData) {
    if (this.isLive) stopWatching(this);
    this.replay.open(recorded);
  }

  onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    onBuddyRoomInfo(this, room);
  }

  private onGuandanSettleCard(settled: GuandanSettleCard) {
    this.getPlayerByUserId(settled.playUserId)?.onGuandanSettleCard(settled);
  }

  /** Another deal is to be seen here. */
  clearDeal() {
    this.clear();
    this.startData = undefined;
    kl.DATACENTER.GAME_DATA.forgetWatched();
    this.showLevels();
  }

  /** Empties the table. */
  clear() {
    this.anim.clear();
    for (const path of OF_A_DEAL) this.show(path, false);
    this.write("bars/lb_replay_watermark", "");
    this.reviewMode = EReviewMode.eUnknown;
    for (const seat of this.playerList) {
      seat.clear();
      this.showName(seat.playerPos, "");
    }
  }

  private takePlaces() {
    const { bars: scale, seats, ...sizes } = watchPlaces(visibleSize().width, cornerRoom());
    this.playerList.forEach((seat, pos) => {
      seat.takePlaces(seats[pos]!, sizes);
    });
    // The layer of the bars covers the whole table, so that its finger can point at a seat.
    const bars = this.at("bars");
    bars.scale = scale;
    bars.setSize(this.node.width / scale, this.node.height / scale);
  }

  // What the buttons call.

  onClickBtnBack() {
    this.node.destroy();
  }
  onClickPlayer(pos: string) {
    offerView(this, Number(pos));
    this.replay.choosePlayer(Number(pos));
  }
  onClickChangeWatcher(pos: string) {
    offerView(this, Number(pos));
    this.replay.changeWatcher(Number(pos));
  }
  clickBtnChangeDesk() {
    changeDesk(this);
  }
}

const levelText = (level = 0) => (level > 0 ? changeLevelToString(level) : "?");
