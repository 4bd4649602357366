import { EGameWinType, EGuandanPlayType } from "../../../src/wire/table";
import type { Player } from "../../players/Player";
import { remember } from "../../store/undo";
import {
  climb,
  type Deal,
  mustMove,
  newSeries,
  SEATS,
  seatedIn,
  startDeal,
  viewOf,
  winOf,
} from "../../table/deal";
import type { House, Payout } from "../../table/House";
import { seconds } from "../../table/pace";
import { move, playOut } from "../../table/robots/move";
import { robotOf, standInFor } from "../../table/robots/robotOf";
import type { Sitter } from "../../table/Sitter";
import { Table } from "../../table/Table";
import type { HouseMeans } from "../../table/Tables";
import { robotsAt } from "../Contest";
import { type Contender, contenderOf, enterDeal, isIn, type MatchTable, membersAt } from "./Play";
import { rulesOf } from "./rules";
import type { Running } from "./telling";

export interface MatchMeans extends HouseMeans {
  /** Takes a player out of his friends' room, though his phone can't. */
  quitRoom: (player: Player) => void;
}

/** Runs one table of a match for one round, where everybody plays for places: seats the four, and deals the cards. */
export class MatchHouse implements House {
  readonly name;
  readonly rules;
  readonly hidesNames;
  readonly tax = 0;
  readonly seconds = seconds;
  readonly standsIn = true;
  readonly sorts = true;
  readonly doubling = false;
  /** That of the deal that is played, or was last. */
  private last: Table | undefined;

  constructor(
    private readonly match: Running,
    private readonly no: number,
    private readonly means: MatchMeans,
    /** Everybody at the table knows how a deal has ended. */
    private readonly afterDeal: (deal: Deal, sitters: readonly Sitter[]) => void,
    /** A deal can't go on, and counts for nothing. */
    readonly breakOff: () => void,
  ) {
    const { id, plan } = match.contest;
    this.name = { contest: { id, table: no } };
    this.rules = rulesOf(plan);
    this.hidesNames = plan.isAnonymous;
  }

  /** Nothing between two deals. */
  get table(): Table | undefined {
    const { last } = this;
    return last?.playId && !last.isOver ? last : undefined;
  }

  /** Who isn't online has his cards played for him. */
  deal(table: MatchTable, deal?: Deal) {
    const { means, match } = this;
    this.table?.stop();
    const sitters = membersAt(match.play, table).map((member, seat) => this.sitterFor(member, seat));
    const next = new Table(this, means, sitters, table.series);
    means.tables.deal(next, sitters, deal);
    for (const seat of SEATS) {
      const { player } = next.sitters[seat]!;
      if (!player) continue;
      means.quitRoom(player);
      if (player.channel) continue;
      next.ready(seat);
      next.trust(seat, true);
    }
  }

  /** Robots among themselves are done at once, also with what is left of a deal that somebody has watched. */
  finish(table: MatchTable) {
    const { random } = this.means;
    if (this.table) return this.hurry(this.table);
    const { series, deal } = this.dealUnseen(table);
    playOut(deal, random);
    this.enter(table, { deal, series: climb(series, deal) });
    return this.afterDeal(deal, []);
  }

  /** Shows who comes to watch them the last moves of a deal of robots, or all if there aren't so many. */
  show(table: MatchTable, moves: number) {
    const { random } = this.means;
    const { series, deal } = this.dealUnseen(table);
    const all = playOut(structuredClone(deal), random);
    playOut(deal, random, all - Math.max(1, moves || 1));
    table.series = series;
    this.deal(table, deal);
  }

  private dealUnseen({ series = newSeries(this.rules, this.means.random) }: MatchTable) {
    return { series, deal: startDeal(series, this.doubling, this.means.random) };
  }

  private hurry(table: Table) {
    for (let mover = mustMove(table.deal)[0]; mover !== undefined; mover = mustMove(table.deal)[0]) {
      move(viewOf(table.deal, mover), table, this.means.random);
    }
  }

  mayDouble() {
    return false;
  }

  terms() {
    const { contest, play } = this.match;
    const { matchId, name, type, deals, basePoint, playType = EGuandanPlayType.eGdClassic } = contest.plan;
    return {
      gameZoneInfo: {
        playType,
        zoneWin: EGameWinType.eNormal,
        name,
        multiple: 1,
      },
      gdMatchId: matchId,
      matchPlayInfo: {
        matchType: type,
        instMatchID: contest.id,
        basePoint,
        settleCardFlag: 1,
        roundName: `第${play.round}轮`,
        roundNum: play.round,
        playNum: play.tables[this.no]!.deals,
        allPlayNum: deals,
      },
    };
  }

  /** What a robot has won that sits in for somebody missing counts only at this table. */
  pointsOf(id: number) {
    const { play } = this.match;
    const seat = SEATS.findIndex((seat) => this.fillIn(seat) === id);
    const score = contenderOf(play, id)?.score ?? play.tables[this.no]?.scores[seat];
    return score?.points ?? 0;
  }

  spectatorsOf() {
    return this.means.tables.audience.of(this);
  }

  stir(table: Table) {
    remember(this);
    this.last = table;
  }

  payOut(table: Table): Payout[] {
    const { sitters } = table;
    const before = sitters.map(({ account }) => this.pointsOf(account.id));
    this.enter(this.match.play.tables[this.no]!, table);
    return sitters.map(({ account }, seat) => {
      const totalScore = this.pointsOf(account.id);
      const matchPoint = totalScore - before[seat]!;
      return { result: { matchPoint, totalScore, totalFortune: account.gold } };
    });
  }

  goOn({ deal, sitters }: Table) {
    this.afterDeal(deal, sitters);
  }

  /** In the same turn in which the deal ends. */
  private enter(table: MatchTable, { deal, series }: Pick<Table, "deal" | "series">) {
    table.series = series;
    const { contest, play } = this.match;
    enterDeal(play, table, winOf(deal), contest.plan.basePoint, seatedIn(deal));
  }

  /** The robot for a seat that nobody has. */
  private fillIn(seat: number): number {
    const { contest } = this.match;
    return robotsAt(contest, contest.plan.most + seat)[0]!;
  }

  /** Robots sit in for who is missing, and look like who has left. */
  private sitterFor(member: { id: number; contender: Contender } | undefined, seat: number): Sitter {
    if (!member) return { account: robotOf(this.fillIn(seat)) };
    const player = member.contender.isRobot ? undefined : this.means.players.get(member.id);
    if (!player) return { account: robotOf(member.id) };
    return isIn(member.contender)
      ? { account: player.account, player }
      : { account: standInFor(player.account) };
  }
}
