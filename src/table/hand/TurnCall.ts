import { kl } from "../../core/kl";
import { Component } from "../../engine";
import { ClockNode } from "../seats/ClockNode";

/** With so little time left the player is called once more. */
const LAST_CALL_SECONDS = 5;
const NEVER = Number.POSITIVE_INFINITY;

/** Stands on the own clock, and calls a player to his turn who doesn't see it, since something lies over the table. */
export class TurnCall extends Component {
  /** How many seconds were left. */
  private calledAt = NEVER;

  override onEnable() {
    this.calledAt = NEVER;
    // Just after the clock has moved.
    this.schedule(this.call, 1, Number.POSITIVE_INFINITY, 1.1);
  }

  private readonly call = () => {
    const { secondsLeft } = this.part("", ClockNode);
    const isDue =
      this.calledAt === NEVER || (secondsLeft <= LAST_CALL_SECONDS && this.calledAt > LAST_CALL_SECONDS);
    if (!isDue || secondsLeft === 0 || !kl.POPLAYER_MGR?.isSceneCovered) return;
    this.calledAt = secondsLeft;
    kl.POPLAYER_MGR.showToast(`轮到你了，还剩${secondsLeft}秒`, 3);
  };
}
