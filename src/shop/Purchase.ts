import { NO_ANSWER } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { hear } from "../core/listen";
import { clock, type Timer } from "../engine";
import { isPurchase } from "../net/items/notice";
import { headOf } from "../wire/envelope";
import { ReqChargeMoneyInfoSchema, ReqChargeOrderSchema } from "../wire/messages";

const { Charge, Global, Magic } = EventDefs;
const REQUESTS = [ReqChargeMoneyInfoSchema, ReqChargeOrderSchema].map(headOf);

/**
 * `arrived`: the goods are in the account. `paid`: they are still on their way, which can take long when the line is
 * gone. Otherwise nothing was bought.
 */
export type PurchaseEnd = "arrived" | "paid" | "canceled" | "failed";

/** How far a purchase has come. */
const STEPS = ["asking", "ordering", "paying", "delivering"] as const;
type Step = (typeof STEPS)[number];
const BEFORE_PAYMENT: readonly Step[] = ["asking", "ordering"];

/** How long the server may take at each step. The player takes his time to pay. */
const PATIENCE_SECONDS: Partial<Record<Step, number>> = { asking: 15, ordering: 15, delivering: 30 };

/** A purchase from the tap to the goods. It ends once, whatever becomes of the payment, the line or the server. */
export class Purchase {
  readonly ended: Promise<PurchaseEnd>;
  isOver = false;

  private step: Step = "asking";
  private isGivenUp = false;
  private tell!: (end: PurchaseEnd) => void;
  private timer: Timer | undefined;

  /** The goods come with one of the scenes. `onFailure` hears why the server doesn't go on. */
  constructor(
    readonly menuID: number,
    readonly scenes: readonly number[],
    private readonly onFailure: (reason: string) => void,
  ) {
    this.ended = new Promise((tell) => {
      this.tell = tell;
    });
    const deaf = hear({
      [Magic.magic_notify]: (notice) => {
        if (isPurchase(notice, scenes)) this.end("arrived");
      },
      [Charge.charge_canceled]: () => this.end("canceled"),
      [Charge.charge_payv2_reqsuccess]: () => this.reach("delivering"),
      [Global.general_msg]: ({ requestMsgType, result, reason }) => {
        if (REQUESTS.includes(requestMsgType) && result > 0 && this.isOnItsWay) this.onFailure(reason);
      },
    });
    this.ended.then(deaf);
    this.wait();
  }

  /** Whether the player has tapped and doesn't see the payment yet. */
  get isOnItsWay() {
    return !this.isOver && BEFORE_PAYMENT.includes(this.step);
  }

  /** Says whether an answer leads on to this step: what comes late or twice does not. */
  reach(step: Step): boolean {
    if (this.isOver) return !this.isGivenUp;
    if (STEPS.indexOf(step) <= STEPS.indexOf(this.step)) return false;
    this.step = step;
    this.wait();
    return true;
  }

  end(end: PurchaseEnd) {
    if (this.isOver) return;
    this.isOver = true;
    this.timer?.cancel();
    this.tell(end);
  }

  private wait() {
    this.timer?.cancel();
    const seconds = PATIENCE_SECONDS[this.step];
    if (seconds) this.timer = clock.after(seconds * 1000, () => this.loseHope());
  }

  private loseHope() {
    if (this.step === "delivering") return this.end("paid");
    this.isGivenUp = true;
    this.onFailure(NO_ANSWER);
  }
}
