import { clock, type Node } from "../../engine";
import { kl } from "../kl";
import type { EPopNodeName } from "../TypeDefs";

/** Shorter waits show nothing. */
const MOMENT_MS = 400;

/** Stands on the pop-up layer while anything that the player waits for takes longer than a moment. */
export class WaitSign {
  /** All of it shares one node. */
  private readonly waiting = new Set<Promise<unknown>>();
  private node: Promise<Node | undefined> | undefined;

  constructor(
    private readonly name: EPopNodeName,
    private readonly show: (text?: string) => Promise<Node | undefined> | undefined,
  ) {}

  async showWhile<T>(work: Promise<T>, text?: string): Promise<T> {
    this.waiting.add(work);
    const timer = clock.after(MOMENT_MS, () => this.begin(text));
    try {
      return await work;
    } finally {
      timer.cancel();
      this.waiting.delete(work);
      if (this.waiting.size === 0) this.end();
    }
  }

  /** Somebody has taken it away, and something may still be on its way. */
  renew() {
    if (this.waiting.size > 0) this.begin();
  }

  /** Whatever is still being waited for concerns nobody any more. */
  forget() {
    this.waiting.clear();
  }

  private begin(text?: string) {
    if (!kl.POPLAYER_MGR?.findPopNodeByName(this.name)) this.node = this.show(text);
  }

  /** Takes away no node but its own, even if that has yet to come. */
  private end() {
    this.node?.then((node) => node?.destroy());
    this.node = undefined;
  }
}
