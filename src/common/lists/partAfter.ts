import { replyTo } from "../../core/ask";
import type { ArgsOf, EventKey } from "../../core/EventDefs";
import type { RequestName } from "../../wire/requests";

/** Keys whose answer is a part of a list, and says with which entry it begins, from 1 on. */
type PartKey = {
  [K in EventKey]: ArgsOf<K> extends [{ startNo: number }] ? K : never;
}[EventKey];

interface PartQuestion<K extends PartKey> {
  ask(startNo: number): RequestName;
  answer: K;
  /** Tells the list from others of its kind. */
  fits?(...part: ArgsOf<K>): boolean;
}

/**
 * Asks for what follows the first `count` entries. The late answer to an earlier question is another part; one that
 * doesn't say where it begins is taken for the right one.
 */
export async function partAfter<K extends PartKey>(
  count: number,
  { ask, answer, fits = () => true }: PartQuestion<K>,
): Promise<ArgsOf<K>[0] | undefined> {
  const first = count + 1;
  const reply = await replyTo<K>({
    send: () => ask(first),
    answer,
    fits: (...part) => {
      const [{ startNo }] = part as [{ startNo: number }];
      return (!startNo || startNo === first) && fits(...part);
    },
  });
  return reply.answer?.[0];
}
