import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { whileSeen } from "../../engine";
import type { GameGuandanMsgBody, GamePlayDataMsg } from "../../wire/messages";
import { EGameState } from "../../wire/table";
import { type Position, positionAfter } from "./Position";
import { readRecord, type Step } from "./readRecord";
import { tellStep } from "./tellStep";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "RePlay.progress": [progress: { currentIndex: number; maxIndex: number }];
  }
}

/** Plays a recorded game: it raises the events of a game that is watched, step by step, forward or back. */
export class ReplayManager {
  readonly replayData: readonly Step[];
  /** The step that was shown last. */
  currentIndex = 0;
  playbackSpeed = 1;
  /** Milliseconds from step to step at speed 1, while the viewer sees them. */
  readonly frameInterval = 3000;

  #isPlaying = false;
  #nextStep: ReturnType<typeof whileSeen> | undefined;

  /** Throws when the record is damaged. */
  constructor(game?: GamePlayDataMsg) {
    this.replayData = game ? readRecord(game) : [];
  }

  get isPlaying() {
    return this.#isPlaying;
  }

  /** From 0 to 1. */
  get progress() {
    return this.currentIndex / Math.max(1, this.#lastIndex);
  }

  /** What the table has told up to the step that was shown last. */
  get messages(): GameGuandanMsgBody[] {
    return this.replayData
      .slice(0, this.currentIndex + 1)
      .flatMap(({ msg: { gameGuandanMsgBody } }) => gameGuandanMsgBody ?? []);
  }

  /** Nothing when the record doesn't begin with a deal. */
  get position(): Position | undefined {
    return positionAfter(this.messages);
  }

  start() {
    this.#isPlaying = true;
    this.#show(this.currentIndex);
  }

  /** Goes on after a pause. */
  restart() {
    this.#isPlaying = true;
    this.fastForward();
  }

  stop() {
    this.#isPlaying = false;
    this.#nextStep?.cancel();
  }

  /** Stops where cards are played: later than the last step, if the deal isn't that far yet. */
  stopAtPlay() {
    while (this.position?.phase !== EGameState.ePlayCard && this.currentIndex < this.#lastIndex) {
      this.fastForward();
    }
    this.stop();
  }

  /** The step that is due next keeps its time. */
  setSpeed(speed: number) {
    this.playbackSpeed = speed;
  }

  /** Shows the next step at once, and goes on from there. */
  fastForward() {
    if (this.currentIndex >= this.#lastIndex) return;
    this.#isPlaying = true;
    this.#show(this.currentIndex + 1);
  }

  /** Takes the last step back at once. The first one, with which the cards are dealt, stays. */
  rewind() {
    const index = this.currentIndex;
    if (index <= 0) return;
    this.#isPlaying = true;
    this.currentIndex = index - 1;
    this.#tell(index, "back");
    this.#planNextStep();
  }

  get #lastIndex() {
    return this.replayData.length - 1;
  }

  #show(index: number) {
    if (index > this.#lastIndex) return;
    this.currentIndex = index;
    this.#tell(index, "forward");
    this.#planNextStep();
  }

  #tell(index: number, direction: "forward" | "back") {
    EventMgr.emit(EventDefs.RePlay.progress, { currentIndex: index, maxIndex: this.#lastIndex });
    tellStep(this.replayData[index]!, direction);
  }

  /** Whoever hears of a step may stop the replay. */
  #planNextStep() {
    this.#nextStep?.cancel();
    if (!this.#isPlaying || this.currentIndex >= this.#lastIndex) return;
    this.#nextStep = whileSeen(this.frameInterval / 1000 / this.playbackSpeed, () =>
      this.#show(this.currentIndex + 1),
    );
  }
}
