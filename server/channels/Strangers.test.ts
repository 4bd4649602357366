import { expect, test } from "vitest";
import { Strangers } from "./Strangers";

class Client {
  isStranger = true;
  constructor(readonly address: string) {}
  cutOff() {
    this.isStranger = false;
  }
}

/** Lets so many clients in, and tells how many are left. */
function letIn(strangers: Strangers, count: number, addressOf: (i: number) => string) {
  const clients = Array.from({ length: count }, (_, i) => new Client(addressOf(i)));
  for (const client of clients) strangers.add(client);
  return clients;
}
const left = (clients: Client[]) => clients.filter(({ isStranger }) => isStranger);

test("who can choose among many addresses takes the room of one", () => {
  const crowd = letIn(new Strangers(), 200, (i) => `2001:db8:1:2::${i.toString(16)}`);
  expect(left(crowd)).toHaveLength(100);
});

test("there is room for so many of one address, and for so many in all", () => {
  const strangers = new Strangers();
  const [neighbour] = letIn(strangers, 1, () => "neighbour");
  const crowd = letIn(strangers, 500, () => "crowd");
  expect(left(crowd)).toEqual(crowd.slice(-100));
  expect(neighbour?.isStranger).toBe(true);

  const everybody = letIn(strangers, 5000, String);
  expect(left([...crowd, ...everybody])).toEqual(everybody.slice(-1000));
});
