import { EMagicIssueType } from "../../../src/wire/enums";
import { EMatchCountDown, EMatchNoticeType } from "../../../src/wire/matches";
import { RspInstMatchDetailSchema } from "../../../src/wire/messages";
import { free } from "../../goods/catalogue";
import { exchange } from "../../goods/exchange";
import type { Player } from "../../players/Player";
import type { Players } from "../../players/Players";
import { climb, type Deal, type Match, newMatch, SEATS, startDeal, winOf } from "../../table/deal";
import { within } from "../../table/pace";
import { playOut } from "../../table/robots/move";
import type { Sitter } from "../../table/Sitter";
import { Table, type Means as TableMeans } from "../../table/Table";
import type { Tables } from "../../table/Tables";
import type { Contest } from "../Contest";
import { detailMessage } from "../messages";
import { robotOf, robotsAt, withFace } from "../robots";
import { MatchHouse } from "./MatchHouse";
import {
  awardFor,
  beginRound,
  type Contender,
  endRound,
  enterDeal,
  giveUp,
  hasPlayers,
  isIn,
  isOver,
  isRoundOver,
  isTableOver,
  type MatchTable,
  membersAt,
  type Play,
} from "./Play";
import { noteStanding } from "./records";
import type { Outcome } from "./score";
import { countDown, notify, tellRoundOver, tellScores, tellStanding } from "./telling";
import { newsIn, nextDue, restAfter, UNTIL } from "./times";

export interface Means extends TableMeans {
  players: Players;
  tables: Tables;
  /** The match has come further. */
  keep: (contest: Contest) => void;
  /** Tells a player for whom the match is over of the next one under its name. */
  tellNext: (player: Player) => void;
}

/** Whatever has happened to a deal that isn't over by then, another is dealt: every match ends. */
const LONGEST_DEAL_MS = 60 * 60_000;

/** So many moves robots need for a deal among themselves. */
const MOVES = 60;

const { eIM_Start, eIM_NewGameStart, eIM_Eliminate, eIM_Over, eIM_Eliminate_Team_Leave } = EMatchNoticeType;

/** A match that is being played: deals the cards when it is time, tells everybody how he stands, and pays the prizes. */
export class OpenMatch {
  private houses: MatchHouse[] = [];
  private stopWaiting = () => {};
  private stopTelling: (() => void) | undefined;

  constructor(
    readonly contest: Contest,
    readonly play: Play,
    private readonly means: Means,
  ) {
    this.openHouses();
  }

  begin() {
    this.beginRound(UNTIL.firstDeal);
    for (const contender of this.play.contenders) {
      for (const player of this.playersOf(contender)) notify(player, this, { type: eIM_Start });
    }
  }

  /** Goes on after the server's end, with the deals that could not go on dealt anew. */
  takeUp() {
    const soon = this.means.clock.now() + UNTIL.nextDeal;
    for (const [no, table] of this.play.tables.entries()) {
      if (table.due !== undefined && !this.houses[no]!.isPlaying) table.due = Math.min(table.due, soon);
    }
    this.keepTime();
    this.tellRestLater();
  }

  isIn(player: Player): boolean {
    const contender = this.contenderOf(player.id);
    return !!contender && isIn(contender);
  }

  houseOf(table: number): MatchHouse | undefined {
    return this.houses[table];
  }

  contenderOf(id: number): Contender | undefined {
    return this.play.contenders.find(({ members }) => members.includes(id));
  }

  /** In the same turn in which the deal ends. */
  enterDeal(no: number, deal: Deal, match: Match) {
    const table = this.play.tables[no]!;
    table.match = match;
    enterDeal(this.play, table, winOf(deal));
  }

  /** Everybody at the table knows how the deal has ended. */
  afterDeal(no: number, outcome: Outcome, sitters: readonly Sitter[]) {
    const { play, contest } = this;
    const table = play.tables[no]!;
    delete table.due;
    tellScores(this, table, sitters, outcome);
    if (!isTableOver(table, contest.plan.deals)) this.dealNext(table, sitters);
    else if (isRoundOver(play, contest.plan)) this.endRound();
    else this.tellStandingAt(sitters);
    this.waitForNext();
  }

  /** A player leaves the match for good, and his partner with him. Robots play on for them until the round is over. */
  giveUp(player: Player) {
    const contender = this.contenderOf(player.id);
    if (!contender || !isIn(contender)) return;
    giveUp(this.play, contender);
    this.award(contender);
    for (const member of this.playersOf(contender)) {
      this.takeAway(member);
      if (member !== player) notify(member, this, { type: eIM_Eliminate_Team_Leave });
    }
    if (isOver(this.play)) this.end();
    this.waitForNext();
  }

  /** He looks at something else until the next round. */
  leaveBreak({ id }: Player) {
    const { away } = this.play;
    if (!away.includes(id)) away.push(id);
    this.means.keep(this.contest);
  }

  /** He wants to see how the match stands, or his cards. */
  comeBack(player: Player) {
    const { play, means } = this;
    play.away = play.away.filter((id) => id !== player.id);
    means.keep(this.contest);
    if (this.seats(player)) {
      means.tables.resume(player);
      return;
    }
    tellRoundOver(this, player);
    this.tellStanding((other) => other === player);
  }

  /** Shows a player the way back who is elsewhere in a break. His client may not know the match yet. */
  private callBack(player: Player) {
    const { play, means } = this;
    const left = (play.nextRound ?? 0) - means.clock.now();
    if (left <= 0) return;
    player.send(RspInstMatchDetailSchema, detailMessage(this.contest, player.id, means.clock.now()));
    countDown(player, this, EMatchCountDown.eStart, left);
  }

  private takeAway(player: Player) {
    if (this.seats(player)) this.means.tables.replace(player, withFace(player.account));
  }

  /** Whether he has cards here: what he plays for elsewhere is his own affair. */
  private seats(player: Player): boolean {
    const house = this.means.tables.find(player)?.table.house;
    return this.houses.some((own) => own === house);
  }

  private keepTime() {
    const { play, means } = this;
    const now = means.clock.now();
    if (play.nextRound !== undefined && play.nextRound <= now) this.beginRound(0);
    try {
      for (const [no, table] of play.tables.entries()) {
        if (table.due === undefined || table.due > now) continue;
        table.due = now + LONGEST_DEAL_MS;
        if (hasPlayers(play, table)) this.deal(no, table);
        else this.playOut(no, table);
      }
    } finally {
      this.waitForNext();
    }
  }

  private waitForNext() {
    const { play, means, contest } = this;
    means.keep(contest);
    this.stopWaiting();
    if (isOver(play)) return;
    const wait = nextDue(play) - means.clock.now();
    if (Number.isFinite(wait)) this.stopWaiting = means.clock.after(Math.max(0, wait), () => this.keepTime());
  }

  private beginRound(wait: number) {
    const { play, contest, means } = this;
    beginRound(play, contest.plan, means.clock.now(), means.random);
    this.openHouses();
    for (const table of play.tables) this.dealLater(table, wait);
    this.waitForNext();
  }

  private openHouses() {
    this.houses = this.play.tables.map((_, no) => new MatchHouse(this, no));
  }

  /** Where only robots play nobody sees the cards: it is enough to know when they are done. */
  private dealLater(table: MatchTable, wait: number = UNTIL.nextDeal) {
    const { clock, manners, random } = this.means;
    const plays = hasPlayers(this.play, table) ? 0 : MOVES * within(manners.thinking, random) * 1000;
    table.due = clock.now() + wait + plays;
  }

  private dealNext(table: MatchTable, sitters: readonly Sitter[]) {
    this.dealLater(table);
    for (const { player } of sitters) {
      if (!player) continue;
      countDown(player, this, EMatchCountDown.eNextDeal, UNTIL.nextDeal);
      notify(player, this, { type: eIM_NewGameStart });
    }
  }

  private deal(no: number, table: MatchTable) {
    const { means, play } = this;
    const house = this.houses[no]!;
    if (house.isPlaying) house.table?.stop();
    const sitters = membersAt(play, table).map((member, seat) => this.sitterFor(member, seat));
    const open = new Table(house, means, sitters, table.match);
    means.tables.deal(open, sitters);
    for (const seat of SEATS) {
      const { player } = open.sitters[seat]!;
      if (!player || player.channel) continue;
      open.ready(seat);
      open.trust(seat, true);
    }
  }

  private sitterFor(member: { id: number; contender: Contender } | undefined, seat: number): Sitter {
    const { contest, means } = this;
    if (!member) return { account: robotOf(robotsAt(contest, contest.plan.most + seat)[0]!) };
    const player = member.contender.isRobot ? undefined : means.players.get(member.id);
    if (!player) return { account: robotOf(member.id) };
    return isIn(member.contender)
      ? { account: player.account, player }
      : { account: withFace(player.account) };
  }

  private playOut(no: number, table: MatchTable) {
    const { random } = this.means;
    const match = table.match ?? newMatch(this.houses[no]!.rules, random);
    const deal = startDeal(match, false, random);
    playOut(deal, random);
    this.enterDeal(no, deal, climb(match, deal));
    this.afterDeal(no, winOf(deal), []);
  }

  private endRound() {
    const { play, contest, means } = this;
    const { plan } = contest;
    const type = play.round < plan.rounds ? eIM_Eliminate : eIM_Over;
    for (const contender of endRound(play, plan)) {
      const { place } = contender;
      const param3 = Number(this.award(contender));
      for (const player of this.playersOf(contender)) {
        means.tellNext(player);
        notify(player, this, { type, param1: place, param2: place, param3 });
      }
    }
    if (isOver(play)) {
      this.end();
      return;
    }
    play.nextRound = means.clock.now() + restAfter(play.round, plan);
    this.tellStanding();
    this.tellRestLater();
  }

  private tellRestLater() {
    const { clock } = this.means;
    const { nextRound } = this.play;
    if (nextRound === undefined) return;
    for (const wait of newsIn(nextRound - clock.now())) clock.after(wait, () => this.tellRest());
  }

  /** How long it still lasts, also to clients that have started afresh, and to those who are elsewhere that it ends. */
  private tellRest() {
    const { away, contenders } = this.play;
    for (const player of contenders.filter(isIn).flatMap((contender) => this.playersOf(contender))) {
      if (away.includes(player.id) || this.means.tables.find(player)) this.callBack(player);
      else tellRoundOver(this, player);
    }
    this.tellStanding();
  }

  private end() {
    const { contest, houses, means, play } = this;
    for (const { table, isPlaying } of houses) {
      if (!table || !isPlaying) continue;
      table.stop();
      means.tables.leave(table);
    }
    this.stopTelling?.();
    contest.stage = "over";
    contest.ended = means.clock.now();
    play.tables = [];
    this.houses = [];
  }

  /** With his place a contender gets what it brings. False for nothing. */
  private award(contender: Contender): boolean {
    for (const player of this.playersOf(contender)) noteStanding(player, this.contest, contender);
    const award = awardFor(this.contest.plan, contender.place);
    if (!award) return false;
    const issueType = EMagicIssueType.eInstMatchMIT;
    for (const player of this.playersOf(contender)) exchange(player, free, [award.prize], { issueType });
    return true;
  }

  private tellStanding(to = ({ id }: Player) => !this.play.away.includes(id)) {
    const playersOf = (contender: Contender) => this.playersOf(contender).filter(to);
    tellStanding(this, playersOf, this.means.clock.now());
  }

  /** Those at the table wait for it, the others can wait: many tables may end at once. */
  private tellStandingAt(sitters: readonly Sitter[]) {
    this.tellStanding((player) => sitters.some((sitter) => sitter.player === player));
    this.stopTelling ??= this.means.clock.after(UNTIL.nextNews, () => {
      this.stopTelling = undefined;
      this.tellStanding();
    });
  }

  /** Nobody is behind a robot. */
  private playersOf({ members, isRobot }: Contender): Player[] {
    return isRobot ? [] : members.flatMap((id) => this.means.players.get(id) ?? []);
  }
}
