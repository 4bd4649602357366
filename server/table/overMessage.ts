import type { MessageInitShape } from "@bufbuild/protobuf";
import type { GuandanGameOverMsgSchema } from "../../src/wire/messages";
import { gameInfo } from "../players/profile";
import { doublesOf, nextLevelOf, sideOf, winOf } from "./deal";
import type { Table } from "./Table";

/** How a deal ended, for everybody, with what each player won or lost. */
export function overMessage(
  { playId, deal, match, sitters, idOf }: Table,
  changes: readonly number[],
  timestamp: number,
): MessageInitShape<typeof GuandanGameOverMsgSchema> {
  const { first, partner, side, partnerPlace, multiple } = winOf(deal);
  const raised = deal.bombs * multiple;
  return {
    playId,
    players: sitters.map(({ account }, seat) => {
      const { grade, score, nextGradeScore } = gameInfo(account);
      return {
        userId: account.id,
        seatId: seat + 1,
        cards: Uint8Array.from(deal.hands[seat]!),
        ranking: deal.places[seat]!,
        result: {
          win: sideOf(seat) === side,
          ranking: deal.places[seat]!,
          fortune: changes[seat]!,
          totalFortune: account.gold,
          dChangeMultiple: raised * doublesOf(deal, seat),
          grade,
          totalScore: score,
          gradeScore: nextGradeScore,
        },
      };
    }),
    win1UserId: idOf(first),
    win2UserId: idOf(partner),
    win2Ranking: partnerPlace,
    upLevelNum: match.gained,
    nextLevel: nextLevelOf(match),
    changeMultiple: raised,
    upLevelMultiple: multiple,
    timestamp,
  };
}
