/*
 * Takes one account through a doubled win and three losses, in an order that matters because the
 * single card is used up on the way.
 */
import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/items";
import { EFortuneFlag } from "../../src/wire/table";
import { addTo, heldOf } from "../goods/holdings";
import { test } from "../testServer";
import { withCards } from "./withCards";

const { eFid_Loss_Protection_Card } = EMagicFid;

test("a card spares a player a loss each, and one that he has used doubles his win", async ({
  server,
  join,
}) => {
  const player = server.players.get((await join()).userId)!;
  const { account } = player;
  const robot = { account };
  addTo(account, eFid_Loss_Protection_Card, 1, server.clock.now());
  expect(withCards({ account, player, doublesWin: true }, 500)).toEqual({
    fortune: 500,
    fortuneFlag: EFortuneFlag.eDoubled,
    gained: 1000,
  });
  // Without a `player` the loss stands, although the account holds a card, which is therefore
  // still there for the next call.
  expect(withCards(robot, -500)).toMatchObject({ fortune: -500, gained: -500 });
  expect(withCards({ account, player }, -500)).toMatchObject({
    fortuneFlag: EFortuneFlag.eProtected,
    gained: 0,
  });
  // The array is evaluated from left to right, so the count is read before the last loss.
  expect([heldOf(account, eFid_Loss_Protection_Card), withCards({ account, player }, -500).gained]).toEqual([
    0, -500,
  ]);
});
