import { EReplayFromWay, EReviewMode } from "../../cards/GameEnums";
import type { ReplayData } from "../../cards/ReplayData";
import { putAt } from "../../common/game/putInto";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { EPopNodeName, InviteRoomNameMap } from "../../core/TypeDefs";
import { changeLevelToString } from "../../core/utils/numbers";
import { getMinScale } from "../../core/utils/screen";
import { DebounceClick } from "../../core/widgets/DebounceClick";
import { Component, guard, Layout, ProgressBar, Sprite, ToggleGroup } from "../../engine";
import { EGameState } from "../../wire/table";
import type { WatchUI } from "../watch/WatchUI";
import { changeWatcher } from "../watch/WatchUI.view";
import { choosePlayer } from "./choosePlayer";
import { ReplayManager } from "./ReplayManager";
import { ReviewManager } from "./ReviewManager";
import { showPosition } from "./showPosition";

const { Guandan, RePlay } = EventDefs;
const { eAutoMode, eManualMode, eReplayMode } = EReviewMode;

declare module "../../core/EventDefs" {
  interface EventArgs {
    /** Whoever has offered the replay opens what the other table made of the same cards. */
    "Replay.change_desk_play": [{ playId: number; fromWay: EReplayFromWay }];
  }
}

const SPEEDS = [1, 2, 4, 8];

/** Where the viewer may play on himself, and where two tables have played the deal. */
const REVIEWS: readonly EReplayFromWay[] = [
  EReplayFromWay.eDuplicateRoomOverReview,
  EReplayFromWay.eDuplicateRoomLogReview,
];
const DUPLICATES: readonly EReplayFromWay[] = [
  ...REVIEWS,
  EReplayFromWay.eDuplicateRoomOverReplay,
  EReplayFromWay.eDuplicateRoomLogReplay,
];

/** These buttons take each other's place, and a second tap on the one doesn't mean the other. */
const DOUBLE_TAP_SECONDS = 0.4;

/** Between the progress and what follows it. */
const GAP = 24;

/** A recorded deal on the watch table: the viewer stops it, steps through it, or plays it on from where it stands. */
export class ReplayControls extends Component {
  table!: WatchUI;

  #recorded: ReplayData | undefined;
  #replay: ReplayManager | undefined;
  #review: ReviewManager | undefined;
  #isBarHidden = false;

  override onLoad() {
    this.node.on("resized", () => this.#showControls(), this);
  }

  override onEnable() {
    const stepBack = () => this.#stepBack();
    listen(this, {
      [RePlay.game_start]: ({ isReplay }) => {
        if (!isReplay) this.close();
      },
      [Guandan.game_start]: () => {
        if (this.#recorded) this.table.node.destroy();
      },
      [RePlay.progress]: () => this.#showProgress(),
      [RePlay.play_card]: () => this.#showControls(),
      [RePlay.game_over]: () => this.#showControls(),
      [RePlay.back_notice]: stepBack,
      [RePlay.back_tribute]: stepBack,
      [RePlay.back_exchange_card]: stepBack,
      [RePlay.back_play_card]: stepBack,
      [RePlay.back_game_over]: () => {
        kl.AUDIO_MGR.resumeMusic();
        stepBack();
      },
    });
  }

  override onDestroy() {
    this.#stop();
  }

  /** Plays a record from its beginning. One that can't be read closes the table. */
  open(recorded: ReplayData) {
    const { table } = this;
    this.#stop();
    table.clear();
    table.reviewMode = eReplayMode;
    const replay = guard("replay", () => new ReplayManager(recorded.playDataMsg));
    if (!replay?.position) {
      kl.POPLAYER_MGR?.showToast("这局录像已损坏，无法回放");
      table.node.destroy();
      return;
    }
    this.#recorded = recorded;
    this.#replay = replay;
    this.#isBarHidden = false;
    this.part("tools/ToggleSpeed", ToggleGroup).toggles[0]!.checked = true;
    replay.start();
    this.#showControls();
    this.#nameDeal();
  }

  #nameDeal() {
    const { level = 0, playType = 0 } = this.table.startData ?? {};
    const name = this.#isDuplicate ? "复式玩法" : InviteRoomNameMap[playType];
    this.table.write("bars/lb_replay_watermark", `${name} 本局打：${changeLevelToString(level)}`);
  }

  /** The table shows something else. */
  close() {
    this.#stop();
    this.#showControls();
  }

  #stop() {
    this.#replay?.stop();
    this.#review?.reset();
    if (this.#review) kl.POPLAYER_MGR?.removePopNodeByName(EPopNodeName.ManualModePanel);
    this.#recorded = undefined;
    this.#replay = undefined;
    this.#review = undefined;
    kl.DATACENTER.GAME_DATA.replayData = undefined;
  }

  get #isDuplicate() {
    return !!this.#recorded && DUPLICATES.includes(this.#recorded.fromWay);
  }
  get #position() {
    return (this.#review ?? this.#replay)?.position;
  }

  #stepBack() {
    if (this.#position) showPosition(this.table, this.#position);
    this.#showControls();
  }

  /** A tap on the table frees it of the bar's controls, and brings them back. */
  toggleBar() {
    if (this.table.reviewMode !== eReplayMode) return;
    this.#isBarHidden = !this.#isBarHidden;
    this.#showControls();
  }

  /** Shows what can be done now. Whatever changes that calls this afterwards. */
  #showControls() {
    const { fromWay } = this.#recorded ?? {};
    const mode = this.#recorded ? (this.#review?.reviewMode ?? eReplayMode) : undefined;
    const isOver = this.#position?.phase === EGameState.eGameOver;
    const isReplaying = mode === eReplayMode && !this.#isBarHidden;
    const mayReview = !!fromWay && REVIEWS.includes(fromWay) && !isOver;
    const shown = {
      steps: isReplaying,
      "tools/ToggleSpeed": isReplaying,
      "tools/btn_change_desk": isReplaying && this.#isDuplicate,
      "tools/btn_manual": mayReview && (isReplaying || mode === eAutoMode),
      "tools/btn_autogame": mode === eManualMode && !isOver,
      "tools/btn_goback": !!this.#review?.canGoback,
      "tools/btn_replay": this.#isDuplicate && isOver,
    };
    for (const [path, on] of Object.entries(shown)) this.at(path).active = on;
    const icon = this.#replay?.isPlaying ? "icons/glyph-pause" : "icons/glyph-play";
    this.part("steps/btn_pause/icon", Sprite).picture = icon;
    this.#fitProgress();
    this.#pointAtMover(mode === eManualMode && !isOver);
  }

  /** A tap on his name opens his hand. */
  #pointAtMover(on: boolean) {
    const mover = on ? this.table.getPlayerByUserId(this.#position?.turn ?? 0) : undefined;
    const finger = this.at("finger");
    finger.active = !!mover;
    if (!mover) return;
    const { x, y, width } = mover.at("name/bg").worldBox;
    putAt(finger, x + width / 2, y - 24 * getMinScale(), getMinScale());
  }

  #showProgress() {
    this.part("steps/ProgressBar", ProgressBar).progress = this.#replay?.progress ?? 0;
  }

  /** It takes the room that the tools leave. */
  #fitProgress() {
    const tools = this.at("tools");
    tools.get(Layout)!.apply();
    const bar = this.at("steps/ProgressBar");
    const end = bar.parent!.toLocal(tools.toWorld({ x: -tools.width, y: 0 })).x;
    bar.setSize(end - GAP - bar.x, bar.height);
  }

  // What the buttons call.

  onClickPlay() {
    if (this.#replay?.isPlaying) this.#replay.stop();
    else this.#replay?.restart();
    this.#showControls();
  }
  onClickFastForward() {
    this.#replay?.fastForward();
    this.#showControls();
  }
  onClickRewind() {
    this.#replay?.rewind();
    this.#showControls();
  }
  onClickSpeedToggle(index: string) {
    this.#replay?.setSpeed(SPEEDS[Number(index)]!);
  }
  clickBtnChangeDesk() {
    const playId = this.table.startData?.gamePlayID;
    if (!playId || !this.#recorded) return;
    EventMgr.emit(RePlay.change_desk_play, { playId, fromWay: this.#recorded.fromWay });
  }
  @DebounceClick(DOUBLE_TAP_SECONDS)
  clickBtnOverReplay() {
    if (this.#recorded) this.open(this.#recorded);
  }

  /** The viewer chooses the cards for whoever is to play. */
  @DebounceClick(DOUBLE_TAP_SECONDS)
  clickBtnManualMode() {
    this.#review ??= this.#takeOver();
    this.#review?.onManualMode();
    this.#showReview();
  }
  /** The server's robot does. */
  @DebounceClick(DOUBLE_TAP_SECONDS)
  clickBtnAutoGameMode() {
    this.#review?.onAutoGameMode();
    this.#showReview();
  }
  clickBtnGoBack() {
    this.#review?.goBack();
  }

  /** Before somebody can play, the cards have to be with their players. */
  #takeOver() {
    const { startData } = this.table;
    if (!this.#replay || !startData) return undefined;
    this.#replay.stopAtPlay();
    return new ReviewManager(startData, this.#replay.messages);
  }

  #showReview() {
    if (!this.#review) return;
    const { position, reviewMode } = this.#review;
    for (const who of [this.table, ...this.table.playerList]) who.reviewMode = reviewMode;
    showPosition(this.table, position);
    this.#showControls();
  }

  /** In manual review the table turns at once. */
  changeWatcher(pos: number) {
    if (!this.#review?.isManualMode) return;
    changeWatcher(this.table, pos);
    this.#showReview();
  }

  choosePlayer(pos: number) {
    if (this.#review?.isManualMode) choosePlayer(this.table, this.#review, pos);
  }
}
