import { EMagicIssueType } from "../../src/wire/enums";
import { EMatchNoticeType } from "../../src/wire/matches";
import { RspGDMatchNoticeSchema } from "../../src/wire/messages";
import { Allowance } from "../accounts/Allowance";
import type { Clock } from "../Clock";
import type { Channels } from "../channels/Channels";
import { amountOf, findItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Players } from "../players/Players";
import type { Records, Store } from "../store/Store";
import { beginningOf, type Contest, type Entry, type Plan } from "./Contest";
import { offers } from "./content";
import { nextBeginning } from "./timetable";

/** So often the timetable is looked at, though nothing seems to be due. */
const LOOK_MS = 60_000;

/** Who has made so many wrong guesses waits for the next. */
const WRONG_GUESSES = 10;
const GUESS_PAUSE_MS = 30_000;

/** What matches need of the server. */
interface Means {
  clock: Clock;
  store: Store;
  players: Players;
  channels: Channels;
}

/** All matches that there are, from the opening of their sign-up on. */
export class Matches {
  /** For passwords and the numbers of teams. */
  readonly guesses;
  private readonly records: Records<Contest>;
  private readonly contests: Map<number, Contest>;
  private stopWaiting = () => {};

  constructor(private readonly means: Means) {
    this.guesses = new Allowance(means.clock, WRONG_GUESSES, GUESS_PAUSE_MS, 0);
    this.records = means.store.records<Contest>("contests");
    const stored = this.records.all().map(([, contest]) => contest);
    this.contests = new Map(stored.sort((a, b) => a.id - b.id).map((contest) => [contest.id, contest]));
  }

  all(): Contest[] {
    return [...this.contests.values()];
  }

  /** The last one that has opened under this id: for the older ones nobody can sign up any more. */
  find(matchId: number): Contest | undefined {
    return this.all().findLast(({ plan }) => plan.matchId === matchId);
  }

  /** Those of players: first which begin first, then those that have begun, the latest before the others. */
  built(): Contest[] {
    const built = this.all().filter(({ plan }) => plan.builder);
    const [coming, begun] = [true, false].map((isComing) =>
      built.filter(({ stage }) => (stage === "gathers") === isComing),
    ) as [Contest[], Contest[]];
    const byTime = (a: Contest, b: Contest) => beginningOf(a) - beginningOf(b);
    return [...coming.sort(byTime), ...begun.sort(byTime).reverse()];
  }

  open(plan: Plan, begins?: number): Contest {
    const { clock, store } = this.means;
    const id = store.nextNumber("contests");
    const nobody = { entries: [], teams: [], watched: [] };
    const contest: Contest = { id, plan, stage: "gathers", opened: clock.now(), begins, ...nobody };
    this.contests.set(id, contest);
    this.changed(contest);
    return contest;
  }

  /** Whoever changes a contest says so: it is stored, and may begin at another time. */
  changed(contest: Contest) {
    this.records.set(contest.id, contest);
    this.waitForNext();
  }

  /** Goes on with the timetable. What was due while no server ran is called off. */
  keepTime() {
    const now = this.means.clock.now();
    for (const contest of this.gathering()) if (beginningOf(contest) <= now) this.begin(contest);
    for (const { plan, begins } of offers) {
      if (this.find(plan.matchId)?.stage !== "gathers") this.open(plan, nextBeginning(begins, now));
    }
    this.waitForNext();
  }

  private gathering() {
    return this.all().filter(({ stage }) => stage === "gathers");
  }

  private waitForNext() {
    const { clock } = this.means;
    this.stopWaiting();
    const next = Math.min(...this.gathering().map(beginningOf)) - clock.now();
    this.stopWaiting = clock.after(Math.max(0, Math.min(next, LOOK_MS)), () => this.keepTime());
  }

  /** There are no tables for matches yet, so those who have signed up are told that none was found. */
  private begin(contest: Contest) {
    const { matchId } = contest.plan;
    this.remove(contest);
    for (const id of contest.entries.flatMap(({ players }) => players)) {
      const type = EMatchNoticeType.eIM_QuitSignUp_NoMatch;
      this.means.players.get(id)?.send(RspGDMatchNoticeSchema, { type, matchId });
    }
  }

  /** It is not played. Everybody gets back what he has paid. */
  remove(contest: Contest) {
    this.contests.delete(contest.id);
    this.records.delete(contest.id);
    for (const entry of contest.entries) this.payBack(contest, entry);
  }

  /** Nothing comes back of a video. */
  payBack({ plan: { ticket, tickets } }: Contest, { payer }: Entry) {
    const player = this.means.players.get(payer);
    const issueType = EMagicIssueType.eInstMatchMIT;
    if (player && findItem(ticket)) exchange(player, free, [amountOf(ticket, tickets)], { issueType });
  }

  /** Everybody hears of it who is there: he may be looking at the match. */
  tell(
    { plan: { matchId } }: Contest,
    type: EMatchNoticeType,
    details: { content: string; actUserId?: number },
  ) {
    for (const player of this.means.channels.players()) {
      player.send(RspGDMatchNoticeSchema, { type, matchId, ...details });
    }
  }
}
