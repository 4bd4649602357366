/*
 * Feeds server messages to a table proxy and checks what it emits, what it has stored by then and
 * what it sends. Before each test a new session is made and every Guandan and RePlay event is
 * recorded in news, in the order of emission. startDeal puts a deal in place without an event, so
 * news holds only what the received messages cause.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal, startMessage } from "../../test/unit/deal";
import { newSession, receive } from "../../test/unit/session";
import { EventDefs, type EventKey } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { NetMgr } from "../net/NetMgr";
import { unwrap } from "../wire/envelope";
import {
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
} from "../wire/messages";
import { EGameWinType } from "../wire/table";
import { GuandanProxy } from "./GuandanProxy";

const { Guandan, RePlay } = EventDefs;
const [me, next] = PLAYERS;

let session: ReturnType<typeof newSession>;
let news: EventKey[];
beforeEach(() => {
  session = newSession();
  news = [];
  // Both audiences are recorded, so an event that went to the wrong one would show up as well.
  for (const key of [...Object.values(Guandan), ...Object.values(RePlay)]) {
    EventMgr.on(key, () => news.push(key));
  }
  new GuandanProxy();
});

test("a deal is on the table before anybody hears of it", () => {
  session.USER_DATA.userID = me;
  EventMgr.on(Guandan.game_start, (start) => expect(session.GAME_DATA.startData).toBe(start));
  receive(GuandanGameStartMsgSchema, startMessage());
  // No player of the deal has this id, so the same message now starts a watched deal.
  session.USER_DATA.userID = 999;
  receive(GuandanGameStartMsgSchema, startMessage());
  expect(news).toEqual([Guandan.game_start, Guandan.watch_game_start]);
});

test("news of other deals is dropped, and who watches hears it at the watch table", () => {
  vi.spyOn(console, "info").mockReturnValue();
  startDeal();
  receive(GuandanTributeSchema, { playId: 7 });
  receive(GuandanTributeSchema, { playId: 8 });
  // An id of 0 matches no deal.
  receive(GuandanPlayCardSchema, { playId: 0 });
  // A robot's play is emitted ahead of the deal check, so the id of another deal doesn't stop it.
  receive(GuandanPlayCardSchema, { playId: 8, playMode: 1 });
  // Settled hands go on without a deal check.
  receive(GuandanSettleCardSchema, { playId: 8 });
  startDeal({}, 999);
  receive(GuandanTributeSchema, { playId: 7 });
  expect(news).toEqual([
    Guandan.tribute_resp,
    RePlay.robot_play_card,
    Guandan.settle_card,
    RePlay.tribute_resp,
  ]);
});

test("the server's hints are there for the own turn only", () => {
  startDeal();
  const playCardTips = [Uint8Array.of(0x11), Uint8Array.of(0x12)];
  receive(GuandanPlayCardSchema, { playId: 7, nextPlayUseId: me, playCardTips });
  expect(kl.CARD_UTILS.playTips2()).toEqual([0x11]);
  // The same hints arrive with the next player's turn, and an empty list takes their place.
  receive(GuandanPlayCardSchema, { playId: 7, nextPlayUseId: next, playCardTips });
  expect(kl.CARD_UTILS.playTips2()).toEqual([]);
});

test("a choice to double counts before the table hears of it", () => {
  const start = startDeal();
  // The own doubling counts 2 and each neighbour counts 1, which gives (1 + 1) / 2 * 2 = 2.
  EventMgr.on(Guandan.notice, () => expect(start.doubleMultiple).toBe(2));
  receive(GuandanNoticeSchema, { playId: 7, userId: me, type: 3 });
  expect(news).toEqual([Guandan.notice]);
});

test("the end of a deal that the player has left still brings his gold, whatever he plays for now", () => {
  const end = (playId: number, totalFortune: number) =>
    receive(GuandanGameOverMsgSchema, { playId, players: [{ userId: me, result: { totalFortune } }] });
  startDeal();
  startDeal({ playId: 8, roomId: 123456, gameZoneInfo: { zoneWin: EGameWinType.eNormal } });
  // Deal 8 is the current one, so no event follows, but the gold has been set before the deal
  // check.
  end(7, 5);
  expect([session.USER_DATA.gold, news]).toEqual([5, []]);
  // Deal 8 is in a room of its own and not played for gold, so its fortune of 3 leaves the 5
  // alone.
  end(8, 3);
  expect(session.USER_DATA.gold).toBe(5);
  const begunOnAnEarlierPage = 6;
  // No start of this deal was seen in the session, and its fortune still becomes the gold.
  end(begunOnAnEarlierPage, 4);
  expect(session.USER_DATA.gold).toBe(4);
});

test("a play travels with the hand cards and with what they stand for", () => {
  startDeal();
  const send = vi.spyOn(NetMgr.instance, "send").mockReturnValue();
  const proxy = new GuandanProxy();
  // The first list is what leaves the hand, the second what it counts as: 0x3d is played as 0x21,
  // and 0x11 as itself.
  proxy.playCardReq([0x3d, 0x11], [0x21, 0x11], 2, 3);
  // Type and value fall back to their defaults, which go out as 0.
  proxy.playCardReq([], []);
  const [play, pass] = send.mock.calls.map(([message]) => unwrap(message));
  const ids = { playId: 7, playUserId: me };
  expect(play).toMatchObject({ ...ids, playCardType: 2, playCardValue: 3 });
  expect(play).toMatchObject({ playSrcCard: Uint8Array.of(0x3d, 0x11), playCard: Uint8Array.of(0x21, 0x11) });
  expect(pass).toMatchObject({ ...ids, playCardType: 0, playCardValue: 0, playCard: Uint8Array.of() });
});
