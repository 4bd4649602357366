import { EMagicIssueType } from "../../src/wire/items";
import { EMatchCountDown, EMatchNoticeType } from "../../src/wire/matches";
import {
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspInstMatchDetailSchema,
} from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { amountOf, findItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { sendLetter } from "../players/mailBox";
import type { Player } from "../players/Player";
import { SharedAllowance } from "../players/SharedAllowance";
import { Index } from "../store/Index";
import { UndoMap } from "../store/UndoMap";
import type { HouseName } from "../table/House";
import { Boards } from "./Boards";
import type { BuiltList } from "./BuiltList";
import { payBoardPrizes } from "./boardPrizes";
import { type Contest, countOf, type Entry, robotsAt, waitOf } from "./Contest";
import { Contests } from "./Contests";
import { calledOffLetter, offers } from "./content";
import { detailMessage } from "./messages";
import { type Notice, tellUntilHeard } from "./news";
import type { Plan } from "./Plan";
import type { MatchMeans } from "./play/MatchHouse";
import { OpenMatch } from "./play/OpenMatch";
import { contenderOf, newPlay } from "./play/Play";
import { forgetStandings, keepRanking, pastContest } from "./play/records";
import { nextBeginning } from "./timetable";
import { whyShut } from "./whyShut";

/** So often the timetable is looked at, though nothing seems to be due. */
const LOOK_MS = 60_000;

/** Who has made so many wrong guesses waits for the next. */
const WRONG_GUESSES = 5;
const GUESS_PAUSE_MS = 30_000;

/** Who has built so many matches in a row waits before the next: everybody sees them. */
const BUILT_AT_ONCE = 10;
const BUILDING_PAUSE_MS = 5 * 60_000;

/** A match that should have begun so long ago has been forgotten by its players. */
const LATEST_MS = 2 * 60_000;

/** After so many matches at which none of them has looked a team is forgotten. */
const MOST_MISSED = 4;

/** So long a match that is over is listed. */
const KEPT_MS = DAY_MS;

/** Seconds before the beginning at which those who have signed up are told. */
const REMINDERS = [300, 60];

const { eIM_Dismiss_SelfMatch, eIM_QuitSignUp_NoMatch, eIM_QuitSignUp_NotEnough, eZVMatchCancel } =
  EMatchNoticeType;

/** When they are to be told yet. */
const remindersOf = ({ begins, opened, reminded = opened }: Contest) =>
  begins ? REMINDERS.map((seconds) => begins - seconds * 1000).filter((time) => time > reminded) : [];

/** All who have signed up. */
const playersIn = ({ entries }: Contest) => entries.flatMap(({ players }) => players);

/** All matches that there are, from the opening of their sign-up on. */
export class Matches {
  /** For passwords and the numbers of teams. */
  readonly guesses;
  readonly building;
  readonly boards: Boards;
  private readonly contests: Contests;
  private readonly running = new UndoMap<number, OpenMatch>();
  /** By those who have taken part from the beginning. */
  private readonly byPlayer = new Index<number, OpenMatch>();
  /** Each contest has one of its own: what goes wrong with it stops no other. */
  private readonly alarms = new UndoMap<number, () => void>();

  constructor(private readonly means: MatchMeans) {
    this.guesses = new SharedAllowance(means.clock, WRONG_GUESSES, GUESS_PAUSE_MS);
    this.building = new SharedAllowance(means.clock, BUILT_AT_ONCE, BUILDING_PAUSE_MS);
    this.boards = new Boards(means.store);
    this.contests = new Contests(means.store);
    for (const contest of this.all()) if (contest.stage === "plays") this.run(contest);
  }

  /** Goes on with what was played when the server ended, once the tables have. */
  takeUp() {
    const { clock } = this.means;
    for (const match of this.running.values()) clock.soon(() => match.takeUp());
    for (const contest of this.all().filter(({ stage }) => stage === "gathers")) {
      for (const entry of contest.entries) entry.signed = Math.min(entry.signed, clock.elapsed());
      for (const team of contest.teams) team.here = [];
      this.changed(contest);
    }
    this.lookAfter(() => this.openOffers());
    this.lookAfter(() => payBoardPrizes({ ...this.means, boards: this.boards }, clock.now()));
    this.lookAfter(() => this.dropOld());
  }

  houseOf({ id, table }: NonNullable<HouseName["contest"]>) {
    return this.running.get(id)?.houseOf(table);
  }

  all(): Contest[] {
    return this.contests.all();
  }

  /** The last one that has opened under this id, unless the player still plays in an older one. */
  find(matchId: number, player?: Player): Contest | undefined {
    const own = player && this.of(player)?.contest;
    return own?.plan.matchId === matchId ? own : this.contests.latestOf(matchId);
  }

  /** Those for which these players have signed up or look for a partner, and those that they have built. */
  concerning(ids: readonly number[]): Contest[] {
    return ids.flatMap((id) => this.contests.concerning(id));
  }

  /** By its own number, also when it is over. */
  get(id: number): Contest | undefined {
    return this.contests.get(id) ?? pastContest(id, this.means.store);
  }

  /** He has no records any more. */
  forget(player: Player) {
    forgetStandings(player, this.means.store);
  }

  /** Whether a player plays where nobody may know who he is. */
  hides(player: Player): boolean {
    return !!this.of(player)?.contest.plan.isAnonymous;
  }

  /** The one in which a player still plays; if there is none, one in which he waits for his place. */
  of(player: Player): OpenMatch | undefined {
    const own = this.allOf(player);
    return own.find((match) => match.needs(player)) ?? own[0];
  }

  /** All that aren't over for a player. */
  allOf(player: Player): OpenMatch[] {
    return this.byPlayer.find(player.id).filter((match) => match.isIn(player));
  }

  /** Some of those that players have built. */
  findBuilt(find: (list: BuiltList) => Contest[]): Contest[] {
    return this.contests.findBuilt(find);
  }

  open(plan: Plan, begins?: number): Contest {
    const { clock, store } = this.means;
    const id = store.nextNumber("contests");
    const nobody = { entries: [], teams: [], watched: [] };
    const contest: Contest = { id, plan, stage: "gathers", opened: clock.now(), begins, ...nobody };
    this.contests.add(contest);
    this.waitFor(contest);
    return contest;
  }

  /** Whoever changes a contest says so: it is stored, and may begin at another time. */
  changed(contest: Contest) {
    this.contests.changed(contest);
    this.waitFor(contest);
  }

  private waitFor(contest: Contest) {
    const { clock } = this.means;
    this.stopWaiting(contest.id);
    if (contest.stage !== "gathers") return;
    const reminders = remindersOf(contest).map((time) => time - clock.now());
    const wait = Math.min(waitOf(contest, clock), ...reminders, LOOK_MS);
    this.alarms.set(
      contest.id,
      clock.after(Math.max(0, wait), () => this.goOn(contest)),
    );
  }

  private stopWaiting(id: number) {
    this.alarms.get(id)?.();
    this.alarms.delete(id);
  }

  /** What was due while no server ran is called off. */
  private goOn(contest: Contest) {
    const { clock } = this.means;
    this.contests.lend(contest);
    const isDue = waitOf(contest, clock) <= 0;
    if (isDue) this.dropBusy(contest);
    // What was full waits for others in their places.
    if (isDue && waitOf(contest, clock) <= 0) {
      this.stopWaiting(contest.id);
      this.begin(contest);
      this.openOffers();
      this.carryOver(contest);
      return;
    }
    if (remindersOf(contest).some((time) => time <= clock.now())) this.remind(contest);
    this.waitFor(contest);
  }

  /** Those who don't play find each other by the same numbers in the next match of its name, and have watched its video. */
  private carryOver({ id, plan, play, teams, watched }: Contest) {
    const next = this.find(plan.matchId);
    if (!next || next.id === id) return;
    const isFree = (player: number) => !play || !contenderOf(play, player);
    for (const team of teams) team.missed = team.here.length ? 0 : (team.missed ?? 0) + 1;
    next.teams = teams.filter(({ players, missed = 0 }) => isFree(players[0]!) && missed <= MOST_MISSED);
    next.watched = watched.filter((player) => isFree(player) && this.means.players.get(player)?.channel);
    this.changed(next);
  }

  private lookAfter(act: () => void) {
    this.means.clock.soon(() => {
      act();
      this.means.clock.after(LOOK_MS, () => this.lookAfter(act));
    });
  }

  /** Where the machine's clock was set back, nobody waits for longer than the timetable says. */
  private openOffers() {
    const opened = this.means.clock.now();
    for (const { plan, begins: when } of offers) {
      const begins = nextBeginning(when, opened);
      const last = this.find(plan.matchId);
      if (last?.stage !== "gathers") this.open(plan, begins);
      else if (begins && last.begins! > begins)
        this.changed(Object.assign(last, { opened, begins, reminded: opened }));
    }
  }

  private dropOld() {
    const now = this.means.clock.now();
    for (const contest of this.all()) if ((contest.ended ?? now) <= now - KEPT_MS) this.drop(contest);
  }

  /** It is played if enough have come, robots among them. */
  private begin(contest: Contest) {
    const { plan, entries } = contest;
    const { clock } = this.means;
    const count = countOf(contest, clock);
    if (-waitOf(contest, clock) > LATEST_MS) this.callOff(contest, eIM_QuitSignUp_NoMatch);
    else if (!entries.length || count * plan.signType < plan.least) {
      this.callOff(contest, eIM_QuitSignUp_NotEnough);
    } else {
      for (const player of this.playersOf(playersIn(contest))) {
        for (const match of this.allOf(player)) match.leaveBreak(player);
      }
      const robots = Array.from({ length: count - entries.length }, (_, i) => robotsAt(contest, i));
      contest.play = newPlay(entries, robots, clock.now());
      contest.stage = "plays";
      this.run(contest).begin();
      this.changed(contest);
    }
  }

  /** Nobody plays in two matches: the one in which he still has something to play goes on. */
  private dropBusy(contest: Contest) {
    for (const entry of contest.entries) {
      const players = this.playersOf(entry.players);
      const [other] = players.flatMap((player) =>
        this.byPlayer.find(player.id).filter((match) => match.needs(player)),
      );
      if (!other) continue;
      contest.entries = contest.entries.filter((kept) => kept !== entry);
      this.payBack(contest, entry);
      const { matchId, name, tickets } = contest.plan;
      const what = `“${other.contest.plan.name}”还没有打完，已取消“${name}”的报名${tickets ? "，门票已退还" : ""}`;
      for (const player of players) {
        const content = other.needs(player) ? what : `队友的${what}`;
        tellUntilHeard(player, { type: eZVMatchCancel, matchId, content });
      }
      this.show(contest, players);
    }
    this.changed(contest);
  }

  private run(contest: Contest): OpenMatch {
    const match = new OpenMatch(contest, {
      ...this.means,
      lend: this.contests.lend,
      keep: () => {
        this.contests.keep(contest);
        if (contest.stage !== "over" || !this.running.has(contest.id)) return;
        this.running.delete(contest.id);
        this.byPlayer.drop(match);
        this.boards.enter(contest);
        keepRanking(contest, this.means.players, this.means.store);
      },
      tellNext: (player) => this.show(this.find(contest.plan.matchId) ?? contest, [player]),
    });
    this.running.set(contest.id, match);
    const players = contest.play!.contenders.filter(({ isRobot }) => !isRobot);
    this.byPlayer.enter(
      match,
      players.flatMap(({ members }) => members),
    );
    return match;
  }

  /** Wherever they are, those who have signed up hear that it begins soon, which match it is, and which they are in. */
  private remind(contest: Contest) {
    const { clock } = this.means;
    const { matchId } = contest.plan;
    contest.reminded = clock.now();
    this.contests.keep(contest);
    const seconds = Math.round(waitOf(contest, clock) / 1000);
    const players = this.playersOf(playersIn(contest));
    this.show(contest, players);
    for (const player of players) {
      const own = this.of(player);
      if (own) this.show(own.contest, [player]);
      player.send(RspGDMatchCountDownSchema, { type: EMatchCountDown.eStart, matchId, seconds });
    }
  }

  private callOff(contest: Contest, type: EMatchNoticeType) {
    this.drop(contest);
    for (const entry of contest.entries) this.sendAway(contest, entry, type);
    const { name, builder } = contest.plan;
    const player = builder && this.means.players.get(builder.id);
    const why = type === eIM_QuitSignUp_NotEnough ? "报名人数不足" : "未能按时开赛";
    const content = `比赛“${name}”${why}，已取消`;
    if (!player) return this.tellAbsent(playersIn(contest), contest, content);
    this.tellGone(contest, content);
    sendLetter(player, calledOffLetter(name, why));
  }

  private sendAway(contest: Contest, entry: Entry, type: EMatchNoticeType) {
    this.payBack(contest, entry);
    this.tell(entry.players, contest, { type });
  }

  /** Brings up to date what their clients know of it. */
  show(contest: Contest, players: readonly Player[]) {
    const { clock, players: all } = this.means;
    for (const player of players) {
      const fault = whyShut(contest, player, { matches: this, players: all });
      player.send(RspInstMatchDetailSchema, detailMessage(contest, player, clock, fault));
    }
  }

  private playersOf(ids: readonly number[]): Player[] {
    return ids.flatMap((id) => this.means.players.get(id) ?? []);
  }

  /** It is not played. Everybody gets back what he has paid. */
  remove(contest: Contest) {
    this.drop(contest);
    for (const entry of contest.entries) this.payBack(contest, entry);
  }

  private drop(contest: Contest) {
    this.stopWaiting(contest.id);
    this.contests.drop(contest);
  }

  /** Who has watched a video instead of paying has done so for the next match, too. */
  payBack({ plan: { ticket, tickets } }: Contest, { payer }: Entry) {
    const player = this.means.players.get(payer);
    const issueType = EMagicIssueType.eInstMatchMIT;
    if (player && findItem(ticket)) exchange(player, free, [amountOf(ticket, tickets)], { issueType });
  }

  /** Closes what shows a match of players, for those who are in it and for who has built it. */
  tellGone(contest: Contest, content: string) {
    const { builder } = contest.plan;
    const signed = playersIn(contest);
    const concerned = new Set(builder ? [...signed, builder.id] : signed);
    this.tell([...concerned], contest, { type: eIM_Dismiss_SelfMatch, content });
    this.tellAbsent(signed, contest, content);
  }

  /** Who is no longer signed up and isn't there reads it when he is back. */
  tellAbsent(ids: readonly number[], { plan: { matchId, tickets } }: Contest, content: string) {
    const news = { type: eZVMatchCancel, matchId, content: tickets ? `${content}，门票已退还` : content };
    for (const player of this.playersOf(ids)) {
      if (!player.channel?.isConnected) tellUntilHeard(player, news);
    }
  }

  /** Tells those whom it concerns. Who only looks at a match asks every few seconds how it stands. */
  tell(ids: readonly number[], { plan: { matchId } }: Contest, notice: Notice) {
    for (const player of this.playersOf(ids)) player.send(RspGDMatchNoticeSchema, { ...notice, matchId });
  }
}
