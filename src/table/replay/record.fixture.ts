import { create, toBinary } from "@bufbuild/protobuf";
import type { Random } from "../../../server/random";
import { type Deal, SEATS } from "../../../server/table/deal";
import { moveNext, tableOf } from "../../../server/zones/tableOf.fixture";
import { wrap } from "../../wire/envelope";
import {
  type GameGuandanMsgBody,
  type GamePlayDataMsg,
  GamePlayDataMsgSchema,
  type NetMsg,
  NetMsgSchema,
  ProtoGameReplayLogSchema,
} from "../../wire/messages";

/** A whole deal: what the table told, and after each move how many messages that were and how the deal stood. */
export interface Game {
  record: GamePlayDataMsg;
  messages: GameGuandanMsgBody[];
  moves: { told: number; deal: Deal }[];
  /** By seat, once all have taken their places. */
  userIds: number[];
}

/** Robots play deal after deal of this play type. */
export function* gamesOf(playType: number, random: Random): Generator<Game, never> {
  const { table } = tableOf(playType, () => {}, random);
  for (let playId = 1; ; playId++) {
    const told: NetMsg[] = [];
    const moves: Game["moves"] = [];
    const mark = () => moves.push({ told: told.length, deal: structuredClone(table.deal) });
    table.house.spectatorsOf = () => [{ send: (schema, fields) => told.push(wrap(schema, fields)) }];
    table.start(playId, table.sitters);
    mark();
    while (!table.isOver) {
      moveNext(table, random);
      mark();
    }
    const messages = told.flatMap(({ gameGuandanMsgBody }) => gameGuandanMsgBody ?? []);
    yield { record: recordOf(told), messages, moves, userIds: SEATS.map(table.idOf) };
  }
}

export function recordOf(told: readonly NetMsg[]): GamePlayDataMsg {
  const msg = told.map((message) => ({ msgtype: message.head, body: toBinary(NetMsgSchema, message) }));
  const playMsgs = toBinary(ProtoGameReplayLogSchema, create(ProtoGameReplayLogSchema, { msg }));
  return create(GamePlayDataMsgSchema, { playID: 7, playMsgs });
}
