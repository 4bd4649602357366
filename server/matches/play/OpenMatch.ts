import { EMagicIssueType } from "../../../src/wire/items";
import { EMatchCountDown, EMatchNoticeType } from "../../../src/wire/matches";
import { free } from "../../goods/catalogue";
import { exchange } from "../../goods/exchange";
import { inPortions, PAUSE_MS, PORTION } from "../../inPortions";
import type { Player } from "../../players/Player";
import { remember } from "../../store/undo";
import type { Deal } from "../../table/deal";
import { within } from "../../table/pace";
import { standInFor } from "../../table/robots/robotOf";
import type { Sitter } from "../../table/Sitter";
import type { Contest } from "../Contest";
import { Herald } from "./Herald";
import { MatchHouse, type MatchMeans } from "./MatchHouse";
import {
  awardFor,
  beginRound,
  type Contender,
  contenderOf,
  endRound,
  giveUp,
  hasDealsLeft,
  hasPlayers,
  isIn,
  isOver,
  isRoundOver,
  isTableOver,
  type MatchTable,
  type Play,
  ranked,
  tableOf,
} from "./Play";
import { noteStanding } from "./records";
import { countDown, type News, notify, tellEnd, tellScores } from "./telling";
import { nextDue, restAfter, UNTIL } from "./times";

interface Means extends MatchMeans {
  /** Who gets a match may change it. */
  lend: (contest: Contest) => Contest;
  /** The match has come further. */
  keep: (contest: Contest) => void;
  /** Tells a player for whom the match is over how things stand under its name: the next one may gather. */
  tellNext: (player: Player) => void;
}

/** Whatever has happened to a deal that isn't over by then, another is dealt: every match ends. */
const LONGEST_DEAL_MS = 60 * 60_000;

/** Where thousands play, some get their cards after the others. */
const DEALS_AT_ONCE = 5;

/** So many moves robots need for a deal among themselves. */
const MOVES = 60;

const { eIM_Start, eIM_NewGameStart, eIM_Eliminate, eIM_Over, eIM_Eliminate_Team_Leave } = EMatchNoticeType;

/** A match that is being played: has the cards dealt when it is time, leads from round to round, and pays the prizes. */
export class OpenMatch {
  private readonly herald: Herald;
  private houses: MatchHouse[] = [];
  private stopWaiting = () => {};

  constructor(
    private readonly own: Contest,
    private readonly means: Means,
  ) {
    this.herald = new Herald(this, means);
    this.openHouses();
  }

  get contest(): Contest {
    return this.means.lend(this.own);
  }

  get play(): Play {
    return this.contest.play!;
  }

  begin() {
    this.beginRound(UNTIL.firstDeal);
    this.waitForNext();
    inPortions(this.means.clock, ranked(this.play), ({ contender }) => {
      if (!isIn(contender)) return;
      for (const player of this.playersOf(contender)) notify(player, this, { type: eIM_Start });
    });
  }

  /**
   * Goes on after the server's end, with the deals that could not go on dealt anew. A machine's clock that was set back
   * meanwhile makes nobody wait.
   */
  takeUp() {
    const { play, contest } = this;
    const now = this.means.clock.elapsed();
    for (const [no, table] of play.tables.entries()) {
      if (table.due === undefined || this.houses[no]!.table) continue;
      table.due = Math.min(table.due, now + UNTIL.nextDeal);
    }
    if (play.nextRound) play.nextRound = Math.min(play.nextRound, now + restAfter(play.round, contest.plan));
    if (play.leaving?.length) this.sendHome();
    else this.keepTime();
    this.herald.tellRestLater();
  }

  isIn(player: Player): boolean {
    const contender = contenderOf(this.play, player.id);
    return !!contender && isIn(contender);
  }

  needs({ id }: Player): boolean {
    return hasDealsLeft(this.play, this.contest.plan, id);
  }

  /** Shows a player who waits the deals of a table in this round, or says why he can't see them. */
  watch(player: Player, no: number): string | undefined {
    const { play, means, contest } = this;
    const [table, house] = [play.tables[no], this.houses[no]];
    if (!table || !house || isTableOver(table, contest.plan.deals)) return "该桌本轮已经打完";
    this.showRobots(no);
    if (!house.table) return "该桌的下一局还没有开始，请稍后再来观战";
    means.tables.audience.join(player, house);
    house.table.show(player);
    return undefined;
  }

  /** Their deal ends when it would have ended unseen: nobody waits for a spectator. */
  private showRobots(no: number) {
    const { play, means } = this;
    const [table, house] = [play.tables[no]!, this.houses[no]!];
    if (house.table || hasPlayers(play, table) || table.due === undefined) return;
    const left = table.due - means.clock.elapsed();
    house.show(table, left / (1000 * within(means.manners.thinking, () => 0.5)));
    means.keep(this.contest);
  }

  houseOf(table: number): MatchHouse | undefined {
    return this.houses[table];
  }

  /** Nobody is behind a robot. */
  playersOf({ members, isRobot }: Contender): Player[] {
    return isRobot ? [] : members.flatMap((id) => this.means.players.get(id) ?? []);
  }

  private afterDeal(no: number, deal: Deal, sitters: readonly Sitter[]) {
    const { play, contest } = this;
    const table = play.tables[no]!;
    delete table.due;
    tellScores(this, table, sitters, deal);
    const { deals, dealsTogether } = contest.plan;
    if (isRoundOver(play, contest.plan)) this.endRound();
    else if (isTableOver(table, deals)) this.herald.tellStandingAt(sitters);
    else if (dealsTogether) this.awaitOthers(table, sitters);
    else this.dealNext(table);
    this.waitForNext();
  }

  private awaitOthers({ deals }: MatchTable, sitters: readonly Sitter[]) {
    const { tables } = this.play;
    if (tables.some((other) => other.deals < deals)) return this.herald.tellStandingAt(sitters);
    this.herald.tellStanding();
    for (const table of tables) this.dealNext(table);
  }

  /**
   * A player leaves the match for good, and his partner with him. Robots play on for them until the round is over. Who
   * only waits for his place keeps it.
   */
  giveUp(player: Player) {
    const contender = contenderOf(this.play, player.id);
    if (!contender || !isIn(contender)) return;
    if (!this.needs(player)) return this.leaveBreak(player);
    giveUp(this.play, contender);
    this.award(contender);
    for (const member of this.playersOf(contender)) {
      this.takeAway(member);
      this.means.tellNext(member);
      if (member !== player) tellEnd(member, this, { type: eIM_Eliminate_Team_Leave });
    }
    if (!isOver(this.play)) {
      this.hurryWithout(player);
      // In a rest it would begin the count-down anew, and each phone would buzz.
      if (!this.play.nextRound) this.herald.tellStandingSoon();
    } else if (!this.play.leaving?.length) this.end();
    this.waitForNext();
  }

  /** Nobody waits for robots that only play on for who has left. */
  private hurryWithout({ id }: Player) {
    const table = tableOf(this.play, id);
    if (table?.due === undefined || hasPlayers(this.play, table)) return;
    table.due = Math.min(table.due, this.means.clock.elapsed() + UNTIL.nextDeal);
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
    if (this.seats(player)) means.tables.resume(player);
    else this.herald.tell(player);
  }

  private takeAway(player: Player) {
    if (this.seats(player)) this.means.tables.replace(player, standInFor(player.account));
  }

  /** Whether he has cards here: what he plays for elsewhere is his own affair. */
  private seats(player: Player): boolean {
    const house = this.means.tables.find(player)?.table.house;
    return this.houses.some((own) => own === house);
  }

  private keepTime() {
    const { play, means } = this;
    const now = means.clock.elapsed();
    if (play.nextRound !== undefined && play.nextRound <= now) this.beginRound(0);
    const due = [...play.tables.entries()].filter(([, { due = Number.POSITIVE_INFINITY }]) => due <= now);
    for (const [no, table] of due.slice(0, DEALS_AT_ONCE)) {
      table.due = now + LONGEST_DEAL_MS;
      // What goes wrong at one table stops no other.
      means.clock.soon(() => this.deal(no, play.round));
    }
    this.waitForNext();
  }

  private deal(no: number, round: number) {
    const table = this.play.tables[no];
    if (!table || this.play.round !== round) return;
    if (hasPlayers(this.play, table)) this.houses[no]!.deal(table);
    else this.houses[no]!.finish(table);
  }

  private waitForNext() {
    remember(this);
    const { play, means, contest } = this;
    means.keep(contest);
    this.stopWaiting();
    if (isOver(play) || play.leaving?.length) return;
    const wait = Math.max(PAUSE_MS, nextDue(play) - means.clock.elapsed());
    if (Number.isFinite(wait)) this.stopWaiting = means.clock.after(wait, () => this.keepTime());
  }

  private beginRound(wait: number) {
    const { play, contest, means } = this;
    beginRound(play, contest.plan, means.clock.elapsed(), means.random);
    this.openHouses();
    for (const table of play.tables) this.dealLater(table, wait);
  }

  private openHouses() {
    remember(this);
    const { means, play } = this;
    this.houses = play.tables.map(
      (_, no) =>
        new MatchHouse(
          this,
          no,
          means,
          (...end) => this.afterDeal(no, ...end),
          () => this.dealAgain(no),
        ),
    );
  }

  /** Where only robots play it is enough to know when they are done, unless somebody watches them. */
  private dealLater(table: MatchTable, wait: number = UNTIL.nextDeal) {
    const { play } = this;
    const { clock, manners, random } = this.means;
    table.due = clock.elapsed() + wait;
    if (hasPlayers(play, table)) return;
    table.due += MOVES * within(manners.thinking, random) * 1000;
    const no = play.tables.indexOf(table);
    const house = this.houses[no]!;
    if (house.spectatorsOf().length)
      clock.after(wait, () => house === this.houses[no] && this.showRobots(no));
  }

  private dealNext(table: MatchTable) {
    this.dealLater(table);
    const contenders = table.sides.flat().map((no) => this.play.contenders[no]!);
    for (const player of contenders.filter(isIn).flatMap((contender) => this.playersOf(contender))) {
      countDown(player, this, EMatchCountDown.eNextDeal, UNTIL.nextDeal);
      notify(player, this, { type: eIM_NewGameStart });
    }
  }

  private dealAgain(no: number) {
    this.dealNext(this.play.tables[no]!);
    this.waitForNext();
  }

  private endRound() {
    const { play, contest, means } = this;
    const { plan } = contest;
    const isLast = play.round === plan.rounds;
    if (!isLast) play.nextRound = means.clock.elapsed() + restAfter(play.round, plan);
    const gone = new Set(endRound(play, plan).filter(({ isRobot }) => !isRobot));
    play.leaving = [...play.contenders.keys()].filter((no) => gone.has(play.contenders[no]!));
    this.sendHome();
    if (isOver(play)) return;
    this.herald.tellStanding();
    this.herald.tellRestLater();
  }

  /** Those for whom the match is over: some after the others, so that the server has time for answers. */
  private sendHome() {
    const { play, contest, means } = this;
    const leaving = play.leaving ?? [];
    const news = this.herald.news();
    for (const no of leaving.splice(0, PORTION)) this.tellEnd(play.contenders[no]!, news);
    means.keep(contest);
    if (leaving.length) means.clock.after(PAUSE_MS, () => this.sendHome());
    else if (isOver(play)) this.end();
    this.waitForNext();
  }

  private tellEnd(contender: Contender, news: News) {
    const { place = 0 } = contender;
    const type = this.play.round < this.contest.plan.rounds ? eIM_Eliminate : eIM_Over;
    this.herald.tellOne({ contender, place }, news);
    const param3 = Number(this.award(contender));
    for (const player of this.playersOf(contender)) {
      this.means.tellNext(player);
      tellEnd(player, this, { type, param1: place, param2: place, param3 });
    }
  }

  private end() {
    remember(this);
    const { contest, houses, means, play } = this;
    for (const { table } of houses) {
      if (!table) continue;
      table.stop();
      means.tables.leave(table);
    }
    this.herald.stop();
    contest.stage = "over";
    contest.ended = means.clock.now();
    play.tables = [];
    this.houses = [];
  }

  /** With his place a contender gets what it brings. False for nothing. */
  private award(contender: Contender): boolean {
    for (const player of this.playersOf(contender))
      noteStanding(player, this.contest, contender, this.means.store);
    const award = awardFor(this.contest.plan, contender.place);
    if (!award) return false;
    const issueType = EMagicIssueType.eInstMatchMIT;
    for (const player of this.playersOf(contender)) exchange(player, free, [award.prize], { issueType });
    return true;
  }
}
