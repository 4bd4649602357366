import { whileHeard } from "../core/whileHeard";
import type { PurchaseUnderWay } from "../net/records/CommonData";

/**
 * `arrived`: the goods are in the account. `paid`: they are still on their way, which can take long when the line is
 * gone. Otherwise nothing was bought.
 */
export type PurchaseEnd = "arrived" | "paid" | "canceled" | "failed";

type Step = PurchaseUnderWay["step"];
const STEPS: readonly Step[] = ["asking", "ordering", "paying", "paid", "late"];

/** How long the server may take at each step. The player takes his time to pay. */
const PATIENCE_SECONDS: Partial<Record<Step, number>> = { asking: 15, ordering: 15, paid: 30, late: 300 };

/** A purchase from the tap to the goods. Who waits for it hears once how it has ended. */
export class Purchase implements PurchaseUnderWay {
  readonly ended: Promise<PurchaseEnd>;
  step: Step = "asking";
  private tell!: (end: PurchaseEnd) => void;
  private timer: ReturnType<typeof whileHeard> | undefined;

  /** The goods come with one of the scenes. */
  constructor(
    readonly menuID: number,
    readonly scenes: readonly number[],
    private readonly onSilence: () => void,
  ) {
    this.ended = new Promise((tell) => {
      this.tell = tell;
    });
    this.wait();
  }

  /** Whether the player has tapped and doesn't see the payment yet. */
  get isOnItsWay() {
    return this.isBefore("paying");
  }

  get isPaid() {
    return !this.isBefore("paid");
  }

  /** Says whether an answer leads on to this step: what comes late or twice does not. */
  reach(step: Step): boolean {
    if (!this.isBefore(step)) return false;
    this.step = step;
    this.wait();
    return true;
  }

  end(end: PurchaseEnd) {
    this.timer?.cancel();
    this.tell(end);
  }

  private isBefore(step: Step) {
    return STEPS.indexOf(this.step) < STEPS.indexOf(step);
  }

  private wait() {
    this.timer?.cancel();
    const seconds = PATIENCE_SECONDS[this.step];
    if (seconds) this.timer = whileHeard(seconds, () => this.loseHope());
  }

  /** What is late is still expected, but keeps nobody waiting. */
  private loseHope() {
    if (this.step !== "paid") return this.onSilence();
    this.tell("paid");
    this.reach("late");
  }
}
