import { describe, expect } from "vitest";
import { isWild, rankOf, worth } from "../../src/rules";
import { ELobbyReqType } from "../../src/wire/kinds";
import {
  GameZoneMandateMsgSchema,
  GeneralMsgSchema,
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
  ReqLobbyMsgSchema,
} from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";

const { eMatchingGame, eContinueGame, eCancelMatching, eResumeGame } = ELobbyReqType;
const BEGINNERS = 101;
const READY = 1;
const PAYS = 1;

const test = base.override({ options: { hurries: true, seed: 7 } });

const ask = (client: TestClient, reqType: number, param = 0) =>
  client.send(ReqLobbyMsgSchema, { reqType, zoneAdaptID: BEGINNERS, param });

const without = (hand: number[], card: number) => hand.splice(hand.indexOf(card), 1);

/** Plays a deal as a client does, and keeps its own hand by what it hears. */
async function playDeal(client: TestClient, start: GuandanGameStartMsg) {
  const { userId } = client;
  const { playId } = start;
  const hand = [...start.players.find((player) => player.userId === userId)!.cards];
  client.send(GuandanNoticeSchema, { playId, type: READY });

  let next = start.nextPlayerUserId || (await exchangeCards(client, start, hand));
  let advice: Uint8Array | undefined = Uint8Array.of(hand[0]!);
  while (next) {
    if (next === userId) client.send(GuandanPlayCardSchema, { playId, playSrcCard: advice });
    const turn = await client.next(GuandanPlayCardSchema);
    expect(turn.playCardTips.length === 0 || turn.nextPlayUseId === userId).toBe(true);
    if (turn.playUserId === userId) for (const card of turn.playSrcCard) without(hand, card);
    else expect(turn.faceCard).toHaveLength(0);
    next = turn.nextPlayUseId;
    advice = turn.playCardTips[0];
  }

  const over = await client.next(GuandanGameOverMsgSchema);
  const own = over.players.find((player) => player.userId === userId)!;
  expect([...own.cards].sort()).toEqual(hand.sort());
  return over;
}

/** Pays tribute and returns a card, if it is this player's to do so. Tells who leads. */
async function exchangeCards(client: TestClient, start: GuandanGameStartMsg, hand: number[]) {
  const { userId } = client;
  const deal = { level: start.level, bombSequence: false };
  let owing = start.players.filter(({ tributeStatus }) => tributeStatus === PAYS).map(({ userId }) => userId);
  for (let type = 1; ; type++) {
    const byWorth = hand
      .filter((card) => !isWild(card, deal))
      .sort((a, b) => worth(rankOf(a), deal) - worth(rankOf(b), deal));
    const card = byWorth.at(type === PAYS ? -1 : 0);
    if (owing.includes(userId)) client.send(GuandanTributeSchema, { playId: start.playId, type, card });

    const { nextPlayerUserId, exchangerCard } = await client.next(GuandanExchangerCardSchema);
    for (const { fromUserId, toUserId, card } of exchangerCard) {
      if (fromUserId === userId) without(hand, card);
      if (toUserId === userId) hand.push(card);
    }
    if (nextPlayerUserId) return nextPlayerUserId;
    owing = exchangerCard.map(({ toUserId }) => toUserId);
  }
}

test("a match from the first deal on", async ({ join, server }) => {
  const client = await join();
  const account = server.accounts.get(client.userId)!;
  ask(client, eMatchingGame);
  for (let deals = 0; deals < 8; deals++) {
    const gold = account.gold;
    const start = await client.next(GuandanGameStartMsgSchema);
    const seen = start.players.filter(({ cards }) => cards.length);
    expect(seen.map(({ userId, cards }) => [userId, cards.length])).toEqual([[client.userId, 27]]);

    const over = await playDeal(client, start);
    const { fortune, totalFortune } = over.players.find(({ userId }) => userId === client.userId)!.result!;
    console.log(start.level, over.upLevelNum, over.nextLevel, fortune, totalFortune);
    expect(gold - start.gameZoneInfo!.tax + fortune).toBe(totalFortune);
    ask(client, eContinueGame);
  }
});
