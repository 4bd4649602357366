/*
 * Plays whole deals at a table and checks after which of them the account counts as regular.
 */
import { expect, test } from "vitest";
import { emptyAccount } from "../accounts/Account";
import { DAY_MS } from "../days";
import { seeded } from "../random";
import { moveNext, tableOf } from "../zones/tableOf.fixture";
import { enterDay, isRegular } from "./isRegular";

const CLASSIC = 1;

test("a regular has finished deals on two days, or was known before days were counted", () => {
  const random = seeded(1);
  const { table, account, clock } = tableOf(CLASSIC, () => {}, random);
  const playAndTell = () => {
    table.start(table.playId + 1, table.sitters);
    while (!table.isOver) moveNext(table, random);
    return isRegular(account);
  };
  // Both deals fall on one day, which counts once: days stays at 1.
  expect([playAndTell(), playAndTell()]).toEqual([false, false]);
  clock.skip(DAY_MS);
  // A new date alone adds nothing; the deal finished on it does.
  expect(isRegular(account)).toBe(false);
  expect(playAndTell()).toBe(true);

  // No days are entered here, so the finished deals alone decide.
  const known = { ...emptyAccount(), played: 5 };
  expect(isRegular(known)).toBe(true);
  known.played += 1;
  // With 6 deals played and no days this is not his first, so enterDay adds 2 at once and he stays
  // a regular.
  enterDay(known);
  expect(isRegular(known)).toBe(true);
});
