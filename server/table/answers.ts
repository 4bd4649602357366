/*
 * Turns what a seated player's client sends into calls on his table. `atTable` first finds his
 * seat in a deal that is not over, so each handler starts from a valid place. The table judges the
 * moves; only a rejected tribute card is answered with a refusal.
 */
import {
  GameZoneMandateMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
} from "../../src/wire/messages";
import { EMandateType, ENoticeType } from "../../src/wire/table";
import { refused } from "../answers/outcome";
import { atTable } from "./atTable";

export const tableAnswers = [
  atTable(GuandanNoticeSchema, (table, seat, { type }) => {
    if (type === ENoticeType.eReady) table.ready(seat);
    if (type === ENoticeType.eSortCards && table.house.sorts) table.showHand(seat, seat);
    // A wish only: if the house doesn't let him double, the table announces that he declined.
    if (type === ENoticeType.eDouble) table.double(seat, true);
    if (type === ENoticeType.eNoDouble) table.double(seat, false);
  }),

  atTable(GuandanTributeSchema, (table, seat, { card }) => {
    if (!table.give(seat, card)) return refused("不能选这张牌");
  }),

  atTable(GuandanPlayCardSchema, (table, seat, { playSrcCard }) => {
    // No cards means a pass. Out of turn, the table ignores it.
    table.play(seat, [...playSrcCard]);
  }),

  atTable(GameZoneMandateMsgSchema, (table, seat, { type }) => {
    const wants = type === EMandateType.eOn;
    // Taking his hand back works in every house, handing it over only where the server stands in.
    if (!wants || table.house.standsIn) table.trust(seat, wants);
  }),

  // Who looks on sees how a player arranges his hand, and which cards he raises.
  atTable(GuandanSettleCardSchema, (table, seat, { cards, playCardTips }) => {
    const columns = playCardTips.map(({ playSrcCard }) => [...playSrcCard]);
    // Columns are checked as one list: [[a, b], [c]] must be held as a, b, c. An empty column
    // spoils the whole message, which is dropped silently.
    const isRight = columns.every((column) => column.length) && table.holds(seat, columns.flat());
    if (!isRight || !table.holds(seat, cards)) return;
    table.tellOnlookers(seat, GuandanSettleCardSchema, { cards, playCardTips });
  }),
  atTable(GuandanSelectCardSchema, (table, seat, { cards, cardIdx }) => {
    const isRight = cardIdx.length === cards.length && table.holds(seat, cards);
    if (isRight) table.tellOnlookers(seat, GuandanSelectCardSchema, { cards, cardIdx });
  }),
];
