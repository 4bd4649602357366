/*
 * Turns one step of a recorded deal into events on EventMgr, in the direction that the caller asks
 * for. The step's msgtype picks a pair of functions from a table keyed by the heads of the message
 * schemas, and the chosen function takes its own field out of the message body. Records are raised
 * as they are, except that the start and the end of a deal are first wrapped in GameStartData and
 * GameOverData.
 */
import { clone } from "@bufbuild/protobuf";
import { GameOverData } from "../../cards/GameOverData";
import { GameStartData } from "../../cards/GameStartData";
import { type ArgsOf, EventDefs, type EventKey } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { headOf } from "../../wire/envelope";
import {
  type GameGuandanMsgBody,
  type GuandanExchangerCard,
  GuandanExchangerCardSchema,
  type GuandanGameOverMsg,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  type GuandanNotice,
  GuandanNoticeSchema,
  type GuandanPlayCard,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  type GuandanTribute,
  GuandanTributeSchema,
} from "../../wire/messages";
import type { Step } from "./readRecord";

const { RePlay } = EventDefs;

/**
 * These events hand back the record that is undone. back_game_start and back_game_over carry
 * nothing, so they need no entry here.
 */
declare module "../../core/EventDefs" {
  interface EventArgs {
    "RePlay.back_tribute": [tribute: GuandanTribute];
    "RePlay.back_exchange_card": [exchange: GuandanExchangerCard];
    "RePlay.back_play_card": [play: GuandanPlayCard];
    "RePlay.back_notice": [notice: GuandanNotice];
  }
}

/**
 * Both take the whole body, so that tellings of different fields fit into one table. The two
 * method names are also the values of tellStep's direction.
 */
interface Telling {
  forward(body: GameGuandanMsgBody): void;
  back(body: GameGuandanMsgBody): void;
}

/** What the table hears when a step is shown, and when it is taken back. */
const TELLINGS: Readonly<Record<number, Telling>> = {
  [headOf(GuandanGameStartMsgSchema)]: telling("gameStart", begin, () =>
    EventMgr.emit(RePlay.back_game_start),
  ),
  [headOf(GuandanTributeSchema)]: telling("tribute", raise(RePlay.tribute_resp), raise(RePlay.back_tribute)),
  [headOf(GuandanExchangerCardSchema)]: telling(
    "exchangerCard",
    raise(RePlay.exchange_card),
    raise(RePlay.back_exchange_card),
  ),
  [headOf(GuandanPlayCardSchema)]: telling("playCard", raise(RePlay.play_card), raise(RePlay.back_play_card)),
  [headOf(GuandanNoticeSchema)]: telling("guandanNotice", raise(RePlay.notice), raise(RePlay.back_notice)),
  [headOf(GuandanSettleCardSchema)]: telling("settleCard", raise(RePlay.settle_card)),
  [headOf(GuandanSelectCardSchema)]: telling("selectCard", raise(RePlay.select_card)),
  [headOf(GuandanGameOverMsgSchema)]: telling("gameOver", end, () => EventMgr.emit(RePlay.back_game_over)),
};

export function tellStep({ msgtype, msg }: Step, direction: keyof Telling) {
  // A step without a Guandan body, or of a type that has no telling, passes silently.
  if (msg.gameGuandanMsgBody) TELLINGS[msgtype]?.[direction](msg.gameGuandanMsgBody);
}

function telling<Field extends Exclude<keyof GameGuandanMsgBody, "$typeName" | "$unknown">>(
  field: Field,
  forward: (record: NonNullable<GameGuandanMsgBody[Field]>) => void,
  back = forward,
): Telling {
  // Without a back of its own, as for settleCard and selectCard, a telling raises the same event
  // in both directions. A body whose field is unset raises none.
  const tell = (hear: typeof forward) => (body: GameGuandanMsgBody) => {
    const record = body[field];
    if (record) hear(record);
  };
  return { forward: tell(forward), back: tell(back) };
}

function raise<Key extends EventKey>(key: Key) {
  return (...args: ArgsOf<Key>) => EventMgr.emit(key, ...args);
}

/** The table writes into the record of a deal, so each time it gets its own. */
function begin(gameStart: GuandanGameStartMsg) {
  const start = new GameStartData(clone(GuandanGameStartMsgSchema, gameStart), true);
  // Stored before the event goes out, so that a listener to game_start already finds this deal in
  // GAME_DATA.
  kl.DATACENTER.GAME_DATA.replayData = start;
  EventMgr.emit(RePlay.game_start, start);
}

function end(gameOver: GuandanGameOverMsg) {
  EventMgr.emit(RePlay.game_over, new GameOverData(gameOver, true));
}
