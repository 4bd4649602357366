/*
 * Checks which requests are left to repeat after a confirmation, also where the ids wrap from 255
 * to 0.
 */
import { expect, test } from "vitest";
import { wrap } from "../wire/envelope";
import { SysTimeSchema } from "../wire/messages";
import { Requests } from "./Requests";

/** The ids that go again after the server has confirmed one. */
function leftOf(kept: number[], confirmed: number) {
  const requests = new Requests();
  for (const id of kept) requests.keep(id, wrap(SysTimeSchema, { type: id }));
  requests.confirm(confirmed);
  requests.repeat();
  const left = [];
  for (let next = requests.next; next; next = requests.next) {
    left.push(next.commCenterMsgBody?.sysTime?.type);
    requests.shift();
  }
  return left;
}

// In the second row, 3 lies 1 ahead of 2 and stays, while 250 lies 248 ahead, beyond `LATER_IDS`,
// and is taken. An id that isn't kept confirms nothing.
test.each([
  [[5, 6, 7, 8], 7, [8]],
  [[250, 255, 1, 2, 3], 2, [3]],
  [[254, 255, 0, 1], 254, [255, 0, 1]],
  [[5, 6], 7, [5, 6]],
  [[254, 255, 0, 1], 9, [254, 255, 0, 1]],
])("of %j, %i confirms all but %j", (kept, confirmed, left) => {
  expect(leftOf(kept, confirmed)).toEqual(left);
});
