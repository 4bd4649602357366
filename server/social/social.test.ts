/*
 * Tests phrases and thrown props through clients of a test server: at a table, between friends in
 * a room, and from robots. The seated fixture brings one player to a table and hands over his
 * client, the playId, his account and another sitter to aim at. Tests then read the message or
 * refusal that comes back and look into the account for what was paid. Time passes by skipping the
 * server's clock.
 */
import { describe, expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import { EMagicFid } from "../../src/wire/items";
import {
  GameZoneChatListSchema,
  GameZoneChatMsgSchema,
  GuandanGameStartMsgSchema,
  InteracMagicMsgSchema,
  ReqBuyMagicSchema,
  ReqLobbyMsgSchema,
  RespBuyMagicSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { heldOf } from "../goods/holdings";
import { enter, open } from "../rooms/rooms.fixture";
import { test as base } from "../testServer";

const { eFid_Gd_Flower, eFid_Gd_Egg } = EMagicFid;
const MAGIC_STORE = 1001;
/** Flowers, eggs and the VIPs' prop, as the store numbers them. */
const [FLOWER, EGG, VIP] = [100_101, 100_105, 100_109];

/** After that the server moves for a player. */
const TURN_MS = 23_000;

/** Nobody plays before the player's client shows the table, so that no robot has anything to say. */
const test = base.extend("options", { hurries: true, seed: 3 }).extend("seated", async ({ server, join }) => {
  // One client joins, so the other seats go to robots; the start message brings the playId that
  // later requests carry.
  const client = await join();
  client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 });
  const { playId, players } = await client.next(GuandanGameStartMsgSchema);
  const { account } = server.players.get(client.userId)!;
  // Whoever else sits there will do, as partner and opponents can be hit alike.
  const targetUserId = players.find(({ userId }) => userId !== client.userId)!.userId;
  return { client, playId, account, targetUserId };
});

describe("a player at his table", () => {
  test("says what is on the list, under his own name", async ({ seated: { client, playId } }) => {
    const { chat } = await client.ask(GameZoneChatListSchema, { msgType: 1 }, GameZoneChatListSchema);
    const { msgId, content } = chat[2]!;
    // The foreign userId and the invented text are there to be ignored: the line must come back
    // with the sender's own id and the content on the list.
    client.send(GameZoneChatMsgSchema, { msgType: 1, msgId, playId, userId: 10_000_001, content: "骗子" });
    const line = { msgType: 1, msgId, playId, userId: client.userId, content };
    expect(await client.next(GameZoneChatMsgSchema)).toMatchObject(line);
    const unknown = { msgType: 1, msgId: 999, playId, content: "骗子" };
    expect(await client.resultOf(GameZoneChatMsgSchema, unknown)).toMatchObject({ result: 1 });
  });

  test("throws what he has, as often as he has it", async ({ seated }) => {
    const { client, playId, account, targetUserId: toUserId } = seated;
    // A single flower, so that the first throw empties the stock and the second must fail.
    account.items = [{ id: 1, item: eFid_Gd_Flower, count: 1 }];
    const flower = { fid: eFid_Gd_Flower, count: 1, playId, toUserId };
    // Names the target as the thrower, which the server must replace by the client's own id.
    client.send(InteracMagicMsgSchema, { ...flower, fromUserId: toUserId });
    expect(await client.next(InteracMagicMsgSchema)).toMatchObject({ ...flower, fromUserId: client.userId });
    expect(heldOf(account, eFid_Gd_Flower)).toBe(0);
    expect(await client.resultOf(InteracMagicMsgSchema, flower)).toMatchObject({ reason: "鲜花不足" });
  });

  test("buys what he has not, if he has the gold", async ({ seated }) => {
    const { client, playId, account, targetUserId } = seated;
    // An egg costs 100: the gold pays for one, and the 50 left over are too little for a second.
    account.gold = 150;
    const egg = { storeMagicID: EGG, storeID: MAGIC_STORE, count: 1, playId, targetUserId };
    expect(await client.ask(ReqBuyMagicSchema, egg, RespBuyMagicSchema)).toMatchObject({ result: 1 });
    expect(await client.next(InteracMagicMsgSchema)).toMatchObject({ fid: eFid_Gd_Egg, fromWay: 2 });
    // Too little gold is no refusal but a reply with a result of its own, and nothing is taken.
    expect(await client.ask(ReqBuyMagicSchema, egg, RespBuyMagicSchema)).toMatchObject({ result: 2 });
    expect(account.gold).toBe(50);
  });

  // Each row has a title, an article, and a function that picks the target from the player's own
  // id and the other sitter's. In the last row the target is fine, and the article alone is the
  // reason for the refusal.
  test.for([
    ["himself", FLOWER, (own: number) => own],
    ["somebody who isn't there", FLOWER, () => 5],
    ["others with what only VIPs get", VIP, (_: number, other: number) => other],
  ] as const)("can't hit %s", async ([, storeMagicID, target], { seated }) => {
    const { client, playId, account, targetUserId } = seated;
    const { gold } = account;
    const request = { storeMagicID, storeID: MAGIC_STORE, count: 1, playId };
    const aimed = { ...request, targetUserId: target(client.userId, targetUserId) };
    expect(await client.resultOf(ReqBuyMagicSchema, aimed)).toMatchObject({ result: 1 });
    expect(account.gold).toBe(gold);
  });

  test("can't flood the table with words and things", async ({ seated, server }) => {
    const { client, playId, account, targetUserId } = seated;
    const { gold } = account;
    const phrase = { msgType: 1, msgId: 1, playId };
    // Three at once are allowed and use up the allowance, so the fourth is refused.
    for (let i = 0; i < 3; i++) await client.ask(GameZoneChatMsgSchema, phrase, GameZoneChatMsgSchema);
    expect(await client.resultOf(GameZoneChatMsgSchema, phrase)).toMatchObject({ result: 1 });
    const egg = { storeMagicID: EGG, storeID: MAGIC_STORE, count: 1, playId, targetUserId };
    // Things draw on the same allowance as words; result 4 says too often, and the gold stays as
    // it was.
    expect(await client.ask(ReqBuyMagicSchema, egg, RespBuyMagicSchema)).toMatchObject({ result: 4 });
    expect(account.gold).toBe(gold);
    // A second gives back room for one more remark.
    server.clock.skip(1000);
    await client.ask(GameZoneChatMsgSchema, phrase, GameZoneChatMsgSchema);
  });
});

test("friends who wait for their next deal throw things at each other, and at nobody else", async ({
  join,
}) => {
  const [master, friend, stranger] = [await join(), await join(), await join()];
  const { roomNo } = await open(master);
  await enter(friend, roomNo);
  // Without a playId, as no deal is running; the room's number is what finds the company.
  const egg = { storeMagicID: EGG, storeID: MAGIC_STORE, count: 1, roomId: roomNo };
  await master.ask(ReqBuyMagicSchema, { ...egg, targetUserId: friend.userId }, RespBuyMagicSchema);
  const flying = { fid: eFid_Gd_Egg, roomNo, fromUserId: master.userId, toUserId: friend.userId };
  // The thrower sees the item fly as well as the one who is hit.
  for (const client of [master, friend])
    expect(await client.next(InteracMagicMsgSchema)).toMatchObject(flying);
  // At oneself, at somebody outside the room, and from outside into it. The target is checked
  // before the allowance, so three tries in a row all get the same reason and never that of being
  // too quick.
  for (const [from, to] of [
    [master, master],
    [master, stranger],
    [stranger, master],
  ] as const) {
    const result = await from.resultOf(ReqBuyMagicSchema, { ...egg, targetUserId: to.userId });
    expect(result).toMatchObject({ result: 1, reason: "对方不在牌桌上" });
  }
});

test("a room stays open while its friends throw things at each other", async ({ server, join }) => {
  const [master, friend] = [await join(), await join()];
  const { roomNo } = await open(master);
  await enter(friend, roomNo);
  const egg = { storeMagicID: EGG, storeID: MAGIC_STORE, count: 1, roomId: roomNo };
  // Six minutes pass in steps of one, and both clients send something in each, the friend just a
  // question for the time.
  for (let minute = 1; minute <= 6; minute++) {
    server.clock.skip(60_000);
    await friend.ask(SysTimeSchema, {}, SysTimeSchema);
    await master.ask(ReqBuyMagicSchema, { ...egg, targetUserId: friend.userId }, RespBuyMagicSchema);
  }
  // The room must still be found by its number after all that time without a deal.
  expect(server.rooms.houseOf(roomNo)).toBeDefined();
});

test("robots say or throw something now and then, and at most once a deal", async ({ seated, server }) => {
  const { client, playId } = seated;
  const player = server.players.get(client.userId)!;
  const next = { reqType: ELobbyReqType.eContinueGame, zoneAdaptID: 101 };
  // Twelve deals are played to their end, the fixture's being the first; the one begun last is
  // not.
  for (let deals = 1, last = playId; deals <= 12; deals++) {
    // The player never moves himself: each skip lets the server move for him, until he no longer
    // has a table.
    while (server.tables.find(player)) server.clock.skip(TURN_MS);
    // Set anew before each deal, so that earlier losses play no part in the next.
    player.account.gold = 20_000;
    client.send(ReqLobbyMsgSchema, next);
    const start = await client.next(GuandanGameStartMsgSchema);
    // Each deal has a higher playId, also at the same table; the limit of one reaction a deal
    // rests on that number changing.
    expect(start.playId).toBeGreaterThan(last);
    last = start.playId;
  }
  // Goes through all that the client has received and keeps the phrases and thrown items; other
  // messages become empty lists and vanish.
  const shown = client.received.flatMap(({ message }) => {
    const { gameZoneChat, interacMagic } = message.gameLobbyMsgBody ?? {};
    return gameZoneChat ?? interacMagic ?? [];
  });
  expect(shown.length).toBeGreaterThan(2);
  // As many different deals as reactions means that no deal had two.
  expect(new Set(shown.map(({ playId }) => playId)).size).toBe(shown.length);
});
