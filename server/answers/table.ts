import {
  GameZoneMandateMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
} from "../../src/wire/messages";
import { on, refused } from "./handler";

const READY = 1;
const ARRANGE = 2;
const DOUBLE = 3;
const DECLINE = 4;
const TRUST = 1;

/** What players do at the table. What comes too late for its deal is not answered. */
export const tableAnswers = [
  on(GuandanNoticeSchema, (player, { playId, type }, { tables }) => {
    const place = tables.find(player, playId);
    if (type === READY) place?.table.ready(place.seat);
    else if (type === ARRANGE) place?.table.showHand(place.seat, place.seat);
    else if (type === DOUBLE || type === DECLINE) place?.table.double(place.seat, type === DOUBLE);
  }),

  on(GuandanTributeSchema, (player, { playId, card }, { tables }) => {
    const place = tables.find(player, playId);
    if (place && !place.table.give(place.seat, card)) return refused("不能选这张牌");
  }),

  on(GuandanPlayCardSchema, (player, { playId, playSrcCard }, { tables }) => {
    const place = tables.find(player, playId);
    place?.table.play(place.seat, [...playSrcCard]);
  }),

  // Robots don't care how a player arranges his hand, nor which cards he raises.
  on(GuandanSettleCardSchema, () => {}),
  on(GuandanSelectCardSchema, () => {}),

  on(GameZoneMandateMsgSchema, (player, { playId, type }, { tables }) => {
    const place = tables.find(player, playId);
    place?.table.trust(place.seat, type === TRUST);
  }),
];
