/*
 * Checks which games stay within reach, for whom and for how long. Each test takes a fresh table
 * from newTable, plays whole deals on it and moves the clock by days, then compares what the
 * player can page through with what the store still holds. The two can differ: a game may be
 * stored and yet hidden from its player.
 */
import { describe, expect, test } from "vitest";
import { emptyAccount } from "../accounts/Account";
import { DAY_MS } from "../days";
import { addTo } from "../goods/holdings";
import { seeded } from "../random";
import { secretNumber } from "../store/secretNumber";
import { cards } from "../vip/content";
import { moveNext, tableOf } from "../zones/tableOf.fixture";

const CLASSIC = 1;

function newTable() {
  const random = seeded(1);
  const { table, games, account, clock, store } = tableOf(CLASSIC, () => {}, random);
  // Has an id of his own and no seat at the table, so he keeps nothing himself.
  const stranger = { ...emptyAccount(), id: account.id + 1 };
  return {
    table,
    games,
    account,
    stranger,
    clock,
    store,
    canSee: (playId: number) => typeof games.replayFor(account, playId) !== "string",
    /** With whom the player shares it. */
    canShow: (playId: number) => typeof games.replayFor(stranger, playId, undefined, account) !== "string",
    /** Page after page. */
    kept() {
      const playIds: number[] = [];
      // Pages run from high numbers to low, so the last number collected is the bound for the next
      // page. Twelve kept games come as 12 to 3, then 2 and 1, then an empty page that ends the
      // loop.
      for (let page = games.pageFor(account); page.length; page = games.pageFor(account, playIds.at(-1))) {
        playIds.push(...page.map(({ playId = 0 }) => playId));
      }
      return playIds;
    },
    stored: () => store.records("games").all().length,
    play(playId: number) {
      table.start(playId, table.sitters);
      while (!table.isOver) moveNext(table, random);
    },
  };
}

describe("games that are over", () => {
  test("can be seen again by their players, and whom they show them: the last ten, for seven days", () => {
    const { games, stranger, account, clock, canSee, canShow, kept, stored, play } = newTable();
    for (let playId = 1; playId <= 12; playId++) play(playId);
    expect(kept()).toEqual([12, 11, 10, 9, 8, 7, 6, 5, 4, 3]);
    expect(games.pageFor(account, 5).map(({ playId }) => playId)).toEqual([4, 3]);
    expect(stored()).toBe(10);
    for (const can of [canSee, canShow]) expect([2, 3].map(can)).toEqual([false, true]);
    expect(games.replayFor(stranger, 12)).toBe("对局记录已过期");

    // At exactly seven days a game is already out of time. Storing game 13 then lets go of the ten
    // old ones, which leaves one.
    clock.skip(7 * DAY_MS);
    expect(canSee(12)).toBe(false);
    play(13);
    expect([kept(), stored()]).toEqual([[13], 1]);
  });

  test.for([
    ["month", 12, 0],
    ["year", 12, 12],
  ] as const)("stay longer with a card for a %s", ([kind, atOnce, afterAWeek]) => {
    const { account, clock, kept, play } = newTable();
    addTo(account, cards[kind].item, 1, clock.now());
    for (let playId = 1; playId <= 12; playId++) play(playId);
    // Either card raises the number of games, but only the year card raises the days, from 7 to
    // 30. After eight days the month card therefore shows nothing.
    expect(kept()).toHaveLength(atOnce);
    clock.skip(8 * DAY_MS);
    expect(kept()).toHaveLength(afterAWeek);
  });

  test("are there again when a card is renewed late", () => {
    const { account, clock, kept, play } = newTable();
    const renew = () => addTo(account, cards.month.item, 1, clock.now());
    renew();
    clock.skip(29 * DAY_MS);
    for (let playId = 1; playId <= 12; playId++) play(playId);
    clock.skip(2 * DAY_MS);
    // This is day 31 and the card has run out, so ten games show. What is let go of is judged by
    // the right of 30 days earlier, day 1, when the card still held; all thirteen stay stored
    // until it is renewed.
    play(13);
    expect(kept()).toHaveLength(10);
    renew();
    expect(kept()).toHaveLength(13);
  });

  test("of a room with two tables are open to who has played the same deal", () => {
    const { table, games, account, canSee, canShow, play } = newTable();
    const deal = (playId: number, userId: number) => ({ playId, tablePlayers: [{ userId }] });
    // The player's table has finished one deal and the other table two. Game 3 is a second deal,
    // so it stays closed to him, and to the stranger, until the first table has two deals as well.
    const own = [deal(1, account.id)];
    const others = [deal(2, 101), deal(3, 101)];
    const keep = () =>
      games.keepInRoom(table, 1, { tableLogs: [{ tablePlayLogs: own }, { tablePlayLogs: others }] });
    const open = (can = canSee) => [1, 2, 3].filter(can);
    for (const playId of [1, 2, 3]) {
      play(playId);
      keep();
    }
    expect([open(), open(canShow)]).toEqual([
      [1, 2],
      [1, 2],
    ]);
    // The room has ended before all was played.
    expect(typeof games.replayFor(account, 3, () => false)).not.toBe("string");
    own.push(deal(4, account.id));
    play(4);
    keep();
    expect(open()).toEqual([1, 2, 3]);
  });

  test("are thrown away with the account of the last who has played them", () => {
    const { games, account, stranger, stored, play, table } = newTable();
    for (let playId = 1; playId <= 3; playId++) play(playId);
    games.keepInRoom(table, 1, { tableLogs: [{ tablePlayLogs: [{ playId: 3 }] }] });
    expect(stored()).toBe(3);
    // Releases nothing, as the stranger keeps no games.
    games.forget(stranger);
    expect(stored()).toBe(3);
    games.forget(account);
    expect([stored(), games.pageFor(account), games.roomsFor(account)]).toEqual([0, [], []]);
  });

  test("are thrown away though their players never come back", () => {
    const { account, clock, store, stored, play } = newTable();
    const playNext = () => play(secretNumber(store, "deals"));
    for (let count = 1; count <= 5; count++) playNext();
    // The table goes on under a new id, so the first five games stay on a list that no later game
    // shortens. Only the sweep by age can remove them: on day 29 they are still young enough, on
    // day 31 they go, and games 6 and 7 remain.
    account.id += 1;
    clock.skip(29 * DAY_MS);
    playNext();
    expect(stored()).toBe(6);
    clock.skip(2 * DAY_MS);
    playNext();
    expect(stored()).toBe(2);
  });
});
