/*
 * Plays whole seeded deals on the server's table and holds the recorder's counts and cards against
 * what the other seats really have. The table's messages go through hearingOf into the recorder,
 * while the expected values come straight from the hands, so the two sides share no bookkeeping.
 * One recorder and one table serve all deals of a play type, so anything left over from one deal
 * would spoil the next.
 */
import { create, type DescMessage, type MessageInitShape } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { seeded } from "../../../server/random";
import type { Table } from "../../../server/table/Table";
import { playTypes } from "../../../server/zones/content";
import { moveNext, OWN_ID, tableOf } from "../../../server/zones/tableOf.fixture";
import { newSession } from "../../../test/unit/session";
import { GameStartData } from "../../cards/GameStartData";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { type CardByte, ECardNumber, isWild, rankOf, worth } from "../../rules";
import {
  type GuandanExchangerCard,
  GuandanExchangerCardSchema,
  GuandanGameStartMsgSchema,
  type GuandanPlayCard,
  GuandanPlayCardSchema,
  type GuandanTribute,
  GuandanTributeSchema,
} from "../../wire/messages";
import { CardRecorder } from "./CardRecorder";
import { cardRecorder } from "./CardRecorder.prefab";

/** Of each play type. */
const DEALS = Number(process.env.DEALS ?? 100);
/** One turn in so many the player comes back to the deal. */
const RESUMES = 15;

/** What the table tells its player, as the desk hands it on to the recorder. */
function hearingOf(recorder: CardRecorder) {
  const { GAME_DATA } = kl.DATACENTER;
  const posOf = (id: number) => GAME_DATA.startData!.getUserDataByUserId(id)!.playerPos;
  // Keyed by the type name of the message; a message without an entry is dropped.
  const hearing: Record<string, (message: never) => void> = {
    [GuandanGameStartMsgSchema.typeName]: (message) => {
      GAME_DATA.startData = new GameStartData(message);
      recorder.readyGame(GAME_DATA.startData);
    },
    // A card given away leaves the own hand and is unseen again. A tribute of somebody else was
    // unseen before and stays so.
    [GuandanTributeSchema.typeName]: ({ userId, card }: GuandanTribute) => {
      if (userId === OWN_ID) recorder.addCard([card]);
    },
    [GuandanExchangerCardSchema.typeName]: ({ exchangerCard }: GuandanExchangerCard) => {
      for (const { toUserId, card } of exchangerCard) if (toUserId === OWN_ID) recorder.removeCard([card]);
    },
    // The own hand was taken off when the deal was counted. Taking it off again on playing would
    // remove the twin that somebody else may hold.
    [GuandanPlayCardSchema.typeName]: (play: GuandanPlayCard) => {
      if (play.playUserId !== OWN_ID) recorder.onPlayCard(play, posOf(play.playUserId));
    },
  };
  return <Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) =>
    hearing[schema.typeName]?.(create(schema, fields) as never);
}

/** What the others hold, and the tribute that is on its way, taken from their hands and not from what was played. */
const cardsOut = ({ deal }: Table, ownSeat: number) => [
  ...deal.hands.filter((_, seat) => seat !== ownSeat).flat(),
  ...deal.tribute.given.map(({ card }) => card),
];

function countByKind(cards: readonly CardByte[], deal: Table["deal"]) {
  const counts = new Map<ECardNumber, number>();
  for (const card of cards) {
    // Wild is asked first, since a wild card also has a rank and would otherwise be counted with
    // the other cards of that rank.
    const kind = isWild(card, deal) ? ECardNumber.eLaizi : worth(rankOf(card), deal);
    counts.set(kind, (counts.get(kind) ?? 0) + 1);
  }
  return counts;
}

/**
 * Equal sets of cards give equal text, twins included. The sort works on a copy, so the recorder's
 * own list keeps its order.
 */
const inOrder = (cards: readonly CardByte[]) => cards.toSorted((a, b) => a - b).join();

test.each(playTypes)(
  "in deals of play type $playType counts and cards are right after every move",
  { timeout: 20_000 + DEALS * 500 },
  ({ playType }) => {
    newSession().USER_DATA.userID = OWN_ID;
    // The deals and the moves draw from this one generator, so a failure comes back with the same
    // play type.
    const random = seeded(playType);
    const recorder = cardRecorder("recorder", edition().palette, {}).get(CardRecorder)!;
    const { table } = tableOf(playType, hearingOf(recorder), random);
    for (let playId = 1; playId <= DEALS; playId++) {
      table.start(playId, table.sitters);
      const seat = table.sitters.findIndex((sitter) => sitter.player);
      while (!table.isOver) {
        const out = cardsOut(table, seat);
        expect(inOrder(recorder.remainCardSrcList)).toBe(inOrder(out));
        const counts = countByKind(out, table.deal);
        // A kind that nobody else holds any more is missing from the map and has to read 0.
        const right = recorder.remainCardList.map((kind) => counts.get(kind.value) ?? 0);
        expect(recorder.remainCardList.map((kind) => kind.num).join()).toBe(right.join());
        moveNext(table, random);
        if (random() < 1 / RESUMES) table.resume(seat);
      }
    }
  },
);
