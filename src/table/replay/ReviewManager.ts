import { create } from "@bufbuild/protobuf";
import type { Card } from "../../cards/Card";
import { EReviewMode } from "../../cards/GameEnums";
import { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { cardValuesToCards } from "../../cards/slots";
import { NO_ANSWER, replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { whileSeen } from "../../engine";
import { type GameGuandanMsgBody, GameGuandanMsgBodySchema } from "../../wire/messages";
import { type Position, playToBeat, positionAfter } from "./Position";
import { recordPosition } from "./recordPosition";
import { tellEnd } from "./tellEnd";
import { tellPlay } from "./tellPlay";

const { RePlay } = EventDefs;

const ROBOT_THINKS_SECONDS = 3;
const LAST_CARDS_SHOW_SECONDS = 0.5;

/**
 * A recorded deal that is played on from where the replay stood: by hand for whoever is to play, or by the server's
 * robot. It raises the events of a game that is watched.
 */
export class ReviewManager {
  reviewMode: EReviewMode = EReviewMode.eUnknown;

  /** What the recorded table has told, and what has been played since. */
  readonly #messages: GameGuandanMsgBody[];
  #following: ReturnType<typeof whileSeen> | undefined;

  /** Somebody is to play when the review begins. */
  constructor(
    readonly startData: GameStartData,
    messages: readonly GameGuandanMsgBody[],
  ) {
    this.#messages = [...messages];
  }

  get isManualMode() {
    return this.reviewMode === EReviewMode.eManualMode;
  }
  get isAutoMode() {
    return this.reviewMode === EReviewMode.eAutoMode;
  }
  get position(): Position {
    return positionAfter(this.#messages)!;
  }
  /** None for who leads. */
  get cardsToBeat(): Card[] {
    return cardValuesToCards(playToBeat(this.position)?.playCard);
  }
  /** Plays can be taken back, those of the record as well. */
  get canGoback() {
    return this.isManualMode && !!this.#messages.at(-1)?.playCard;
  }

  onManualMode() {
    this.#enter(EReviewMode.eManualMode);
  }
  onAutoGameMode() {
    this.#enter(EReviewMode.eAutoMode);
  }

  /** Nothing more happens by itself. */
  reset() {
    this.reviewMode = EReviewMode.eUnknown;
    this.#following?.cancel();
  }

  /** Plays cards for a player, or passes with none. False when it isn't his turn, or he may not. */
  play(userId: number, cards: readonly Card[]): boolean {
    const { cardsToBeat, position } = this;
    const { canPlay, selectedTipInfo } = kl.CARD_UTILS.checkSelectedCard(cards, cardsToBeat);
    const isPass = cards.length === 0;
    if (userId !== position.turn || !(isPass ? cardsToBeat.length : canPlay)) return false;

    const order = this.startData.userDatas.map((player) => player.userId);
    const playCard = tellPlay(position, order, isPass ? undefined : selectedTipInfo);
    this.#messages.push(create(GameGuandanMsgBodySchema, { playCard }));
    EventMgr.emit(RePlay.play_card, playCard);
    this.#goOn();
    return true;
  }

  /** Takes the last play back. */
  goBack() {
    if (!this.canGoback) return;
    const { playCard } = this.#messages.pop()!;
    this.#goOn();
    EventMgr.emit(RePlay.back_play_card, playCard!);
  }

  #enter(mode: EReviewMode) {
    this.reviewMode = mode;
    this.#goOn();
  }

  /** After the last play comes the end, and in automatic mode the robot's next play. */
  #goOn() {
    this.#following?.cancel();
    if (!this.position.turn) this.#following = whileSeen(LAST_CARDS_SHOW_SECONDS, () => this.#end());
    else if (this.isAutoMode) this.#following = whileSeen(ROBOT_THINKS_SECONDS, () => this.#askRobot());
  }

  /** An answer that comes too late finds the user playing himself, or somebody else to play. */
  async #askRobot() {
    const { position, startData } = this;
    recordPosition(startData, position);
    const { answer, refusal } = await replyTo({
      send: () => kl.NET.GUANDAN_PROXY.robotPlayReq(startData),
      answer: RePlay.robot_play_card,
      fits: ({ playUserId }) => playUserId === position.turn,
    });
    if (!this.isAutoMode) return;
    if (answer) this.play(answer[0].playUserId, cardValuesToCards(answer[0].playSrcCard));
    else kl.POPLAYER_MGR?.showToast(refusal?.reason ?? NO_ANSWER);
  }

  #end() {
    const gameOver = tellEnd(this.position, this.startData.userDatas);
    this.#messages.push(create(GameGuandanMsgBodySchema, { gameOver }));
    EventMgr.emit(RePlay.game_over, new GameOverData(gameOver, true));
  }
}
