/*
 * Plays the lesson on consecutive bombs through a test client and checks when the server offers,
 * keeps and drops it. Each test asks for the lesson with find, and a lesson is played only after
 * the client has sent that it is ready. The server's clock moves only as far as a test skips it,
 * so turns, minutes and the hour pass without real waiting.
 */
import { expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  HeartSchema,
  ReqLobbyMsgSchema,
  RspGamePlayTypeMsgSchema,
} from "../../src/wire/messages";
import { EContinueType, ENoticeType } from "../../src/wire/table";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { openDealsIn } from "./OpenDeal";

const { eMatchingGame, eGamePlayTypeMsg, eResumeGame, eCancelMatching } = ELobbyReqType;
const CHAINS = 501;
/**
 * Longer than the 20 seconds for a play and the 2 of grace together, so a timed turn would have
 * run out.
 */
const LONGER_THAN_A_TURN_MS = 30_000;
const MINUTE_MS = 60_000;

const test = base.extend("options", { hurries: true, seed: 7 });

const find = (client: TestClient, zoneAdaptID: number, param: number) =>
  client.ask(ReqLobbyMsgSchema, { reqType: eMatchingGame, zoneAdaptID, param }, GuandanGameStartMsgSchema);

/**
 * One and the same entry must carry both flags; two entries with one flag each don't count.
 */
async function isDue(client: TestClient) {
  const request = { reqType: eGamePlayTypeMsg, param: 1 };
  const { gameTypeInfo } = await client.ask(ReqLobbyMsgSchema, request, RspGamePlayTypeMsgSchema);
  return gameTypeInfo.some(({ showOnHall, fresherGuide }) => showOnHall && fresherGuide);
}

test("a player learns consecutive bombs once, in his own time, whatever he plays, and for nothing", async ({
  join,
  server,
}) => {
  const client = await join();
  const account = server.accounts.get(client.userId)!;
  // A copy, because comparing the live account with itself at the end would prove nothing.
  const before = { ...account };
  expect(await isDue(client)).toBe(true);

  const { playId, fresherFixed, players } = await find(client, CHAINS, EContinueType.eLesson);
  expect(fresherFixed).toBe(true);
  const hand = players.find(({ userId }) => userId === client.userId)!.cards;
  client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });

  const sizes: number[] = [];
  // The player leads, so his own id starts the loop. It ends on 0, which playMessage sends when
  // nobody is next.
  for (let next = client.userId; next; ) {
    if (next === client.userId) {
      server.clock.skip(LONGER_THAN_A_TURN_MS);
      // He offers the same single card at each of his turns, yet the sizes expected below are 2,
      // 7, 12 and 2.
      client.send(GuandanPlayCardSchema, { playId, playSrcCard: hand.subarray(0, 1) });
    }
    const turn = await client.next(GuandanPlayCardSchema);
    if (turn.playUserId === client.userId) sizes.push(turn.playSrcCard.length);
    next = turn.nextPlayUseId;
  }
  expect(sizes).toEqual([2, 7, 12, 2]);
  expect(account).toEqual(before);
  expect(await isDue(client)).toBe(false);
  expect(await find(client, CHAINS, EContinueType.eLesson)).toMatchObject({ fresherFixed: false });
});

test("a lesson waits for its player as long as he is there, and for an hour when he has gone", async ({
  join,
  server,
}) => {
  const client = await join();
  await find(client, CHAINS, EContinueType.eLesson);
  const lessons = () => openDealsIn(server.store).all().length;
  // Seventy minutes exceed the hour after which an abandoned lesson goes, so only his presence can
  // have kept it.
  for (let minute = 0; minute < 70; minute++) {
    server.clock.skip(MINUTE_MS);
    await client.ask(HeartSchema, {}, HeartSchema);
  }
  expect(lessons()).toBe(1);
  client.close();
  const isThere = () => {
    // Each poll moves the clock by a minute, until the server has let go of the closed channel.
    server.clock.skip(MINUTE_MS);
    return !!server.players.get(client.userId)!.channel;
  };
  await expect.poll(isThere).toBe(false);
  expect(lessons()).toBe(1);
  server.clock.skip(60 * MINUTE_MS);
  expect(lessons()).toBe(0);
});

test("a player comes back to his lesson until he leaves it, as often as he likes", async ({ join }) => {
  const client = await join();
  const { playId } = await find(client, CHAINS, EContinueType.eLesson);
  const resumed = await client.ask(ReqLobbyMsgSchema, { reqType: eResumeGame }, GuandanGameStartMsgSchema);
  expect(resumed).toMatchObject({ playId, type: 1, fresherFixed: true });
  client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });

  // The second round leaves the lesson that the first one began, so leaving once doesn't use up
  // the offer.
  for (let times = 0; times < 2; times++) {
    expect(await client.resultOf(ReqLobbyMsgSchema, { reqType: eCancelMatching })).toMatchObject({
      result: 0,
    });
    expect(await isDue(client)).toBe(true);
    expect(await find(client, CHAINS, EContinueType.eLesson)).toMatchObject({ type: 0, fresherFixed: true });
  }
});
