/*
 * Plays two ways of watching a deal through the real page, against a server whose rooms, matches
 * and clock the tests reach directly. In the first, a second client opens a practice room and the
 * page joins it by number. In the second, the player loses his own deal in a match and watches
 * another table.
 */
import { create } from "@bufbuild/protobuf";
import { expect, vi } from "vitest";
import { offers } from "../server/matches/content";
import { TestClient } from "../server/TestClient";
import {
  GDBuddyRoomRuleSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomInfoSchema,
} from "../src/wire/messages";
import { EInviteRoomAction } from "../src/wire/rooms";
import { ENoticeType } from "../src/wire/table";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, type GameServer, loseDeal, PLAYER } from "./seat";

const SECOND_MS = 1000;
const DAY_MS = 86_400 * SECOND_MS;

const test = app.extend("options", { hurries: true, seed: 9 });
/** Robots take their time, so that there is something to see. */
const unhurried = app.extend("options", { seed: 1 });

/** Where somebody practises with robots and is to lead, as long as he likes. */
async function openRoom(server: GameServer) {
  const master = await new TestClient(server).open();
  await master.shakeHands();
  await master.register();
  await master.logIn();
  const rule = { playType: 2, playNum: 5, doubleDownLevel: 3, trainMode: 1, spectator: 1 };
  const roomRule = create(GDBuddyRoomRuleSchema, rule);
  const { roomNo } = await master.ask(ReqGDBuddyCreateRoomSchema, { roomRule }, RspGDBuddyRoomInfoSchema);
  master.send(ReqGDBuddyRoomActionSchema, { reqType: EInviteRoomAction.eTrainModeStartGame, roomNo });
  // The ready notice has to name the deal, and its playId comes only with this message.
  const { playId } = await master.next(GuandanGameStartMsgSchema);
  master.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
  // Gives the server's own room, not the reply, so that a test can ask who watches and reach the
  // table.
  return server.rooms.of(server.players.get(master.userId)!)!;
}

test("a friend without a seat watches a deal to its end", { timeout: 240_000 }, async ({ page, server }) => {
  await enterHall(page);
  const open = await openRoom(server);
  // Looks the player up at each call, so the answer also holds after the page has been reloaded.
  const isWatched = () => open.isWatchedBy(server.players.get(PLAYER)!);
  await tap(page, "icon_6/hall_icon");
  await tap(page, "btn_enter");
  // The number is typed key by key: 407 would tap InputPassword/4, then /0, then /7.
  for (const digit of `${open.room.no}`) await tap(page, `InputPassword/${digit}`);
  await see(page, "player_0/handCardNode");
  expect(isWatched()).toBe(true);
  // Nothing is tapped after this, so the page has to find its way back to the watched table by
  // itself.
  await page.reload();
  await see(page, "player_0/handCardNode");
  expect(isWatched()).toBe(true);
  await tap(page, "btn_change_2");
  await tap(page, "CommonDialog1/btn_right");

  open.houses[0]!.table!.trust(0, true);
  await see(page, "WatchResult/nd_13");
  await tap(page, "WatchResult/btn_back");
  await tap(page, "btn_exit");
  await seeOff(page, "WatchUI");
  // Polled, since the screen may be gone before the server has noted that he left.
  await vi.waitUntil(() => !isWatched());
});

/** A match at three tables, of which robots hold all seats but one. */
function openMatch({ clock, matches }: GameServer) {
  const plan = { ...offers[0]!.plan, matchId: 900, least: 4, robots: 8, most: 64, rounds: 2, deals: 1 };
  const contest = matches.open(plan, clock.now() + SECOND_MS);
  contest.entries.push({ players: [PLAYER], payer: PLAYER, signed: clock.now() });
  matches.changed(contest);
  // The start lies 1 s ahead and the clock skips 10 s, so it is passed by 9 s. The play returned
  // below exists only once the match has begun.
  clock.skip(10 * SECOND_MS);
  return contest.play!;
}

unhurried(
  "who waits for the end of a round watches those who still play",
  { timeout: 240_000 },
  async ({ page, server }) => {
    await enterHall(page);
    const play = openMatch(server);
    await see(page, "btn_sortCard");
    const { house } = await findTable(server);
    for (const [no, table] of play.tables.entries()) {
      // Puts off the other tables by a day, so that they still play when his deal is lost. If he
      // sits at table 1, these are 0 and 2.
      if (no !== house.name.contest!.table) table.due = server.clock.now() + DAY_MS;
    }
    await loseDeal(server);
    await tap(page, "btn_watch");
    await see(page, "player_0/handCardNode");
    await tap(page, "btn_exit");
    await seeOff(page, "WatchUI");
    await see(page, "btn_watch");
  },
);
