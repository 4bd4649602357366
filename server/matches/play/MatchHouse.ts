import { EGameWinType, EGuandanPlayType } from "../../../src/wire/enums";
import { winOf } from "../../table/deal";
import type { House, Payout } from "../../table/House";
import { seconds } from "../../table/pace";
import type { Table } from "../../table/Table";
import type { OpenMatch } from "./OpenMatch";
import { rulesOf } from "./rules";

/** Runs one table of a match for one round, where everybody plays for places. */
export class MatchHouse implements House {
  readonly name;
  readonly rules;
  readonly tax = 0;
  readonly seconds = seconds;
  readonly standsIn = true;
  readonly sorts = true;
  readonly doubling = false;
  /** The one of the deal that is played, or was last. */
  table: Table | undefined;

  constructor(
    private readonly open: OpenMatch,
    private readonly no: number,
  ) {
    const { id, plan } = open.contest;
    this.name = { contest: { id, table: no } };
    this.rules = rulesOf(plan);
  }

  get isPlaying(): boolean {
    return !!this.table && !this.table.isOver;
  }

  mayDouble() {
    return false;
  }

  terms() {
    const { contest, play } = this.open;
    const { matchId, name, type, deals } = contest.plan;
    return {
      gameZoneInfo: {
        playType: EGuandanPlayType.eGdClassic,
        zoneWin: EGameWinType.eNormal,
        name,
        multiple: 1,
      },
      gdMatchId: matchId,
      matchPlayInfo: {
        matchType: type,
        instMatchID: contest.id,
        settleCardFlag: 1,
        roundName: `第${play.round}轮`,
        roundNum: play.round,
        playNum: play.tables[this.no]!.deals,
        allPlayNum: deals,
      },
    };
  }

  pointsOf(id: number) {
    return this.open.contenderOf(id)?.score.points ?? 0;
  }

  stir(table: Table) {
    this.table = table;
  }

  payOut({ deal, match, sitters }: Table): Payout[] {
    const before = sitters.map(({ account }) => this.pointsOf(account.id));
    this.open.enterDeal(this.no, deal, match);
    return sitters.map(({ account }, seat) => {
      const totalScore = this.pointsOf(account.id);
      const matchPoint = totalScore - before[seat]!;
      return { result: { matchPoint, totalScore, totalFortune: account.gold } };
    });
  }

  goOn({ deal, sitters }: Table) {
    this.open.afterDeal(this.no, winOf(deal), sitters);
  }
}
