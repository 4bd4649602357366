import { clone } from "@bufbuild/protobuf";
import { GameOverData } from "../../cards/GameOverData";
import { GameStartData } from "../../cards/GameStartData";
import { type ArgsOf, EventDefs, type EventKey } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { EGameGuandanMsgHead as Head } from "../../wire/heads";
import {
  type GameGuandanMsgBody,
  type GuandanExchangerCard,
  type GuandanGameOverMsg,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  type GuandanNotice,
  type GuandanPlayCard,
  type GuandanTribute,
} from "../../wire/messages";
import type { Step } from "./readRecord";

const { RePlay } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "RePlay.back_tribute": [tribute: GuandanTribute];
    "RePlay.back_exchange_card": [exchange: GuandanExchangerCard];
    "RePlay.back_play_card": [play: GuandanPlayCard];
    "RePlay.back_notice": [notice: GuandanNotice];
  }
}

interface Telling {
  forward(body: GameGuandanMsgBody): void;
  back(body: GameGuandanMsgBody): void;
}

/** What the table hears when a step is shown, and when it is taken back. */
const TELLINGS: Readonly<Record<number, Telling>> = {
  [Head.eGuandanGameStart]: telling("gameStart", begin, () => EventMgr.emit(RePlay.back_game_start)),
  [Head.eGuandanTribute]: telling("tribute", raise(RePlay.tribute_resp), raise(RePlay.back_tribute)),
  [Head.eGuandanExchangerCard]: telling(
    "exchangerCard",
    raise(RePlay.exchange_card),
    raise(RePlay.back_exchange_card),
  ),
  [Head.eGuandanPlayCard]: telling("playCard", raise(RePlay.play_card), raise(RePlay.back_play_card)),
  [Head.eGuandanNotice]: telling("guandanNotice", raise(RePlay.notice), raise(RePlay.back_notice)),
  [Head.eGuandanSettleCard]: telling("settleCard", raise(RePlay.settle_card)),
  [Head.eGuandanSelectCard]: telling("selectCard", raise(RePlay.select_card)),
  [Head.eGuandanGameOver]: telling("gameOver", end, () => EventMgr.emit(RePlay.back_game_over)),
};

export function tellStep({ msgtype, msg }: Step, direction: keyof Telling) {
  if (msg.gameGuandanMsgBody) TELLINGS[msgtype]?.[direction](msg.gameGuandanMsgBody);
}

function telling<Field extends Exclude<keyof GameGuandanMsgBody, "$typeName" | "$unknown">>(
  field: Field,
  forward: (record: NonNullable<GameGuandanMsgBody[Field]>) => void,
  back = forward,
): Telling {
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
  kl.DATACENTER.GAME_DATA.replayData = start;
  EventMgr.emit(RePlay.game_start, start);
}

function end(gameOver: GuandanGameOverMsg) {
  EventMgr.emit(RePlay.game_over, new GameOverData(gameOver, true));
}
