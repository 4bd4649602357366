import { create, toBinary } from "@bufbuild/protobuf";
import { onTestFinished } from "vitest";
import { emptyAccount } from "../../../server/accounts/Account";
import { Clock } from "../../../server/Clock";
import type { Random } from "../../../server/random";
import { openDatabase } from "../../../server/store/openDatabase";
import { Store } from "../../../server/store/Store";
import { type Deal, mustMove, SEATS, viewOf } from "../../../server/table/deal";
import { atOnce } from "../../../server/table/pace";
import { move } from "../../../server/table/robots/move";
import { Table } from "../../../server/table/Table";
import { zones } from "../../../server/zones/content";
import { GoldHouse } from "../../../server/zones/GoldHouse";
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
  const table = tableFor(playType, random);
  for (let playId = 1; ; playId++) {
    const told: NetMsg[] = [];
    const moves: Game["moves"] = [];
    const mark = () => moves.push({ told: told.length, deal: structuredClone(table.deal) });
    table.house.spectatorsOf = () => [{ send: (schema, fields) => told.push(wrap(schema, fields)) }];
    table.start(playId, table.sitters);
    mark();
    while (!table.isOver) {
      move(viewOf(table.deal, mustMove(table.deal)[0]!), table, random);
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

function tableFor(playType: number, random: Random) {
  const [clock, store] = [new Clock(), new Store(openDatabase())];
  onTestFinished(() => {
    clock.stop();
    store.close();
  });
  const zone = zones.find((zone) => zone.playType === playType && zone.doubling)!;
  const awards = { offerHelp() {}, offerAfterDeal() {}, offerDuringDeal() {}, awardGrade() {} };
  const sitters = SEATS.map((seat) => ({ account: { ...emptyAccount(), id: 101 + seat, gold: 1e12 } }));
  return new Table(
    new GoldHouse(zone, awards),
    { clock, random, store, manners: atOnce, react() {} },
    sitters,
  );
}
