import { toBinary } from "@bufbuild/protobuf";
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
import type { NetMsg } from "../../wire/messages";

/** What a table has told, and how its deal stood after each of these messages. */
export interface Game {
  messages: NetMsg[];
  stands: Deal[];
  userIds: number[];
}

/** Robots play deal after deal at a table that plays like this. */
export function* gamesOf(playType: number, random: Random): Generator<Game> {
  const [clock, store] = [new Clock(), new Store(openDatabase())];
  onTestFinished(() => {
    clock.stop();
    store.close();
  });
  const zone = zones.find((zone) => zone.playType === playType && zone.doubling)!;
  const house = new GoldHouse(zone, {
    offerHelp() {},
    offerAfterDeal() {},
    offerDuringDeal() {},
    awardGrade() {},
  });
  const sitters = SEATS.map((seat) => ({ account: { ...emptyAccount(), id: 100 + seat, gold: 1e12 } }));
  const table = new Table(house, { clock, random, store, manners: atOnce, react() {} }, sitters);
  for (let playId = 1; ; playId++) {
    const game: Game = { messages: [], stands: [], userIds: [] };
    house.spectatorsOf = () => [
      {
        send: (schema, fields) => {
          game.messages.push(wrap(schema, fields));
          game.stands.push(structuredClone(table.deal));
        },
      },
    ];
    table.start(playId, table.sitters);
    while (!table.isOver) move(viewOf(table.deal, mustMove(table.deal)[0]!), table, random);
    game.userIds = SEATS.map(table.idOf);
    yield game;
  }
}
