/*
 * Fills the crowd of strangers, which holds 1000, from one neighbourhood and from many, with a
 * clock that moves only by hand. A client that is cut off stops being a stranger, so whoever is
 * still one at the end was let stay.
 */
import { expect, test } from "vitest";
import { Strangers } from "./Strangers";

class Client {
  isStranger = true;
  isWaiting = false;
  constructor(readonly neighbourhood: string) {}
  cutOff() {
    this.isStranger = false;
  }
}

const SECOND = 1000;
const left = (clients: readonly Client[]) => clients.filter(({ isStranger }) => isStranger);

test("a home that opens lines without end keeps nobody out, and its neighbours only for seconds", () => {
  let now = 0;
  const strangers = new Strangers({ elapsed: () => now });
  /** Lets so many clients in. */
  const letIn = (count: number, neighbourhoodOf: (i: number) => string) => {
    const clients = Array.from({ length: count }, (_, i) => new Client(neighbourhoodOf(i)));
    for (const client of clients) strangers.add(client);
    return clients;
  };

  const people = letIn(100, String);
  const first = letIn(900, () => "home");
  const flood = letIn(5000, () => "home");
  const late = letIn(100, (i) => `late ${i}`);
  expect([left(people).length, left(late).length, left(flood).length]).toEqual([100, 100, 0]);
  // The first 1000 fill the crowd. Nobody has been there for 10 s, so each of the flood, as the
  // last of the largest group, goes at once. Then each of the 100 late ones costs "home" its last,
  // and 900 become 800.
  expect(left(first)).toEqual(first.slice(0, 800));

  now += 10 * SECOND;
  first[0]!.isWaiting = true;
  const neighbours = letIn(10, () => "home");
  expect(left(neighbours)).toEqual(neighbours);
  // Now those who came at 0 have had their 10 s. Ten neighbours push out the ten who came first,
  // but `first[0]` is waiting and is passed over, so 1 to 10 go.
  expect(left(first)).toEqual([first[0], ...first.slice(11, 800)]);
  expect([left(people).length, left(late).length]).toEqual([100, 100]);
});
