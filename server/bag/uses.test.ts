/*
 * Tests the items that act on a running deal, the card recorder and the card that doubles a win.
 * Each test takes a client to a table, uses the item for the play id he was told, and watches both
 * the result and the count left on the piece. Asking to resume then shows what the client is told
 * of the effect.
 */
import { expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import { EMagicFid, EUseMagicReq } from "../../src/wire/items";
import {
  GuandanGameStartMsgSchema,
  ReqLobbyMsgSchema,
  ReqUseMagicSchema,
  RespUseMagicSchema,
} from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";

const test = base.extend("options", { hurries: true });

const ask = (client: TestClient, reqType: number) =>
  client.ask(ReqLobbyMsgSchema, { reqType, zoneAdaptID: 101 }, GuandanGameStartMsgSchema);

test("a card recorder works until its deal is over, and one is enough", async ({ server, join }) => {
  const client = await join();
  const { items } = server.accounts.get(client.userId)!;
  const recorder = items.find(({ item }) => item === EMagicFid.eFid_Gd_JPQ_CNT)!;
  const request = { type: EUseMagicReq.eUse, userMagicID: recorder.id, useCount: 1 };
  const use = async (playId: number) => {
    const { result } = await client.ask(
      ReqUseMagicSchema,
      { ...request, exParam1: `${playId}` },
      RespUseMagicSchema,
    );
    return [result, recorder.count];
  };

  const { playId, recordCard } = await ask(client, ELobbyReqType.eMatchingGame);
  expect(recordCard).toBe(0);
  // He sits in no deal with this id, so the use fails before anything is paid and the count stays
  // at 3.
  expect(await use(playId + 1)).toEqual([0, 3]);
  expect(await use(playId)).toEqual([1, 2]);
  // The effect is already on his seat, which counts as success without another payment: the count
  // stays at 2.
  expect(await use(playId)).toEqual([1, 2]);
  expect(await ask(client, ELobbyReqType.eResumeGame)).toMatchObject({ playId, recordCard: 1 });

  const player = server.players.get(client.userId)!;
  // Moves the time on in steps of 30 s until he sits at no table any more, so the next deal starts
  // without the recorder.
  while (server.tables.find(player)) server.clock.skip(30_000);
  const next = await ask(client, ELobbyReqType.eContinueGame);
  expect(next.recordCard).toBe(0);
  // With none left the payment fails, and with it the use.
  recorder.count = 0;
  expect(await use(next.playId)).toEqual([0, 0]);
});

test("who has played can't double his win any more", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const { account } = player;
  const card = { id: 99, item: EMagicFid.eFid_Win_Dbl_Card, count: 2 };
  account.items.push(card);
  const { playId, players } = await ask(client, ELobbyReqType.eMatchingGame);
  // Sorted because his seat isn't known beforehand: one of the four shows 1, which becomes 2 once
  // the card is used.
  expect(players.map(({ winDbl }) => winDbl).sort()).toEqual([0, 0, 0, 1]);
  const use = async () => {
    const request = { type: EUseMagicReq.eUse, userMagicID: card.id, useCount: 1, exParam1: `${playId}` };
    return [(await client.ask(ReqUseMagicSchema, request, RespUseMagicSchema)).result, card.count];
  };
  const { table, seat } = server.tables.find(player)!;
  const { deal } = table;
  const [phase, hand] = [deal.phase, deal.hands[seat]!];
  // Makes the deal look as if he had played, with the phase set and one card gone from his hand.
  // Both are put back below, so the same request can then succeed.
  Object.assign(deal, { phase: "play" });
  deal.hands[seat] = hand.slice(1);
  expect(await use()).toEqual([0, 2]);
  Object.assign(deal, { phase });
  deal.hands[seat] = hand;
  // The first use pays one card, from 2 to 1; the second finds the effect in place and pays
  // nothing.
  expect([await use(), await use()]).toEqual([
    [1, 1],
    [1, 1],
  ]);
  expect((await ask(client, ELobbyReqType.eResumeGame)).players.map(({ winDbl }) => winDbl)).toContain(2);
});
