import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { GameStartData } from "../../src/cards/GameStartData";
import { kl } from "../../src/core/kl";
import { DECK } from "../../src/rules";
import { GuandanGameStartMsgSchema } from "../../src/wire/messages";

type Fields = MessageInitShape<typeof GuandanGameStartMsgSchema>;

/** Who sits at seats 1 to 4 of every test deal. */
export const PLAYERS = [101, 102, 103, 104] as const;

/** Deal 7 in a classic gold zone, at level 2, where player 101 is to lead. */
export function startMessage(fields: Fields = {}) {
  return create(GuandanGameStartMsgSchema, {
    playId: 7,
    level: 2,
    status: 3,
    playTimeout: 15,
    jgTimeout: 20,
    nextPlayerUserId: PLAYERS[0],
    gameZoneInfo: { zoneAdaptID: 1, playType: 1, zoneWin: 2, multiple: 1, pointBase: 100, tax: 50 },
    players: PLAYERS.map((userId, i) => ({ userId, seatId: i + 1, playLevel: 2, cardsLen: 27 })),
    userInfo: PLAYERS.map((userID) => ({
      userInfo: { userID, nickname: `player ${userID}` },
      gold: 10_000 + userID,
    })),
    ...(fields as object),
  });
}

/** What a card recorder begins with when nothing has been played yet. */
export const wholePack = (level: number) => ({
  remainCard: [...Array.from({ length: 13 }, (_, i) => (i + 2 === level ? 6 : 8)), 2, 2, 2],
  remainCardSrc: Uint8Array.from(DECK),
});

/** Seats the own player and puts the deal on the table. */
export function startDeal(fields?: Fields, ownId: number = PLAYERS[0]) {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  USER_DATA.userID = ownId;
  GAME_DATA.startData = new GameStartData(startMessage(fields));
  return GAME_DATA.startData;
}
