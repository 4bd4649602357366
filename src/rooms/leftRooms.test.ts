/*
 * Checks that the invite screen of a friend room stays closed once a match has taken the player
 * away from it. The player opens the room's screen over a slow line, then a friend enters just
 * before the match begins, so news of the room may still be on its way when the table changes.
 * Both line delays run the same steps.
 */
import { expect } from "vitest";
import { offers } from "../../server/matches/content";
import { enter, open, want } from "../../server/rooms/rooms.fixture";
import { line, test as online, pass, until } from "../../test/unit/online";
import { joinRoom } from "../common/game/joinRoom";
import { kl } from "../core/kl";
import { scenes } from "../engine";
import { EInviteRoomAction } from "../wire/rooms";

const SECOND_MS = 1000;

const isOpen = (name: string) => !!kl.POPLAYER_MGR?.findPopNodeByName(name);

const test = online
  .extend("options", { hurries: true, seed: 4 })
  /** The player stands in the hall, and his line is slow. */
  .extend("enterHall", ({ net: _ }) => async (ms: number) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene" && kl.DATACENTER.HALL_DATA.hasGameZoneInfoList);
    await pass(2);
    line.ms = ms;
  })
  /** A match begins for him. */
  .extend("beginMatch", ({ server: { clock, matches } }) => () => {
    const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, rounds: 2, deals: 1 };
    // The contest opens a second ahead, which leaves room to push the entry; the ten-second skip
    // then carries the clock past the start.
    const contest = matches.open(plan, clock.now() + SECOND_MS);
    const { userID } = kl.DATACENTER.USER_DATA;
    contest.entries.push({ players: [userID], payer: userID, signed: clock.now() });
    matches.changed(contest);
    clock.skip(10 * SECOND_MS);
  });

test.for([150, 300])(
  "with %i ms of line, a match begins while friends come",
  async (ms, { join, enterHall, beginMatch }) => {
    const master = await join();
    const { roomNo } = await open(master);
    await enterHall(ms);
    joinRoom(roomNo);
    await until(() => isOpen("InviteUI"));
    const friend = await join();
    await enter(friend, roomNo);
    beginMatch();
    await until(() => kl.DATACENTER.GAME_DATA.startData?.matchId);
    for (let i = 0; i < 20; i++) {
      await pass(0.2);
      // A late message could reopen the screen for a moment, so it is looked for twenty times
      // instead of once at the end.
      expect(isOpen("InviteUI")).toBe(false);
    }
    void want;
    void EInviteRoomAction;
  },
);
