import { create } from "@bufbuild/protobuf";
import { GameOverData } from "../../src/cards/GameOverData";
import { kl } from "../../src/core/kl";
import { GuandanGameOverMsgSchema } from "../../src/wire/messages";
import { PLAYERS } from "./deal";

/** Of the players of `startDeal`, the own one first. */
export interface Ending {
  places: readonly number[];
  /** What each has won, and what he has then. */
  gold?: readonly number[];
  left?: readonly number[];
  /** The same where all play for points. */
  points?: readonly number[];
  /** What the server says to be special about it. */
  flags?: readonly number[];
}

/** Ends the deal at the table. The first to finish wins with the player across the table. */
export function endDeal({ places, gold = [], left = [], points = [], flags = [] }: Ending, isReplay = false) {
  const winner = places.indexOf(1);
  const partner = (winner + 2) % PLAYERS.length;
  const { doubleMultiple = 1 } = kl.DATACENTER.GAME_DATA.startData ?? {};
  const message = create(GuandanGameOverMsgSchema, {
    win1UserId: PLAYERS[winner],
    win2UserId: PLAYERS[partner],
    win2Ranking: places[partner],
    upLevelNum: 3,
    upLevelMultiple: 4,
    changeMultiple: 24 / doubleMultiple,
    players: PLAYERS.map((userId, i) => ({
      userId,
      result: {
        ranking: places[i],
        fortune: gold[i],
        matchPoint: points[i],
        totalFortune: left[i] ?? 900_000,
        fortuneFlag: flags[i],
        dChangeMultiple: 24,
      },
    })),
  });
  const over = new GameOverData(message, isReplay);
  kl.DATACENTER.GAME_DATA.overData = over;
  return over;
}
