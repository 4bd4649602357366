import type { DescMessage } from "@bufbuild/protobuf";
import { headOf } from "../../src/wire/envelope";
import { type Outcome, refused } from "./outcome";

/** Lets tests have a request refused that would have been answered. */
export class Refusals {
  private readonly waiting: { head: number; outcome: Outcome }[] = [];

  /** The next request of this sort is refused. */
  add(schema: DescMessage, outcome = refused("测试")) {
    this.waiting.push({ head: headOf(schema), outcome });
  }

  next(head: number): Outcome | undefined {
    const index = this.waiting.findIndex((refusal) => refusal.head === head);
    return index < 0 ? undefined : this.waiting.splice(index, 1)[0]?.outcome;
  }
}
