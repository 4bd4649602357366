import { Index } from "../store/Index";
import type { Records, Store } from "../store/Store";
import { UndoMap } from "../store/UndoMap";
import { remember } from "../store/undo";
import { BuiltList } from "./BuiltList";
import type { Contest } from "./Contest";

/** Whoever has signed up, looks for a partner, or has built it. */
const concernedBy = ({ plan, entries, teams }: Contest): number[] => [
  ...[...entries, ...teams].flatMap(({ players }) => players),
  ...(plan.builder ? [plan.builder.id] : []),
];

/** The matches that there are, and by what they are found: that takes no longer with however many others. */
export class Contests {
  private readonly records: Records<Contest>;
  private readonly byId = new UndoMap<number, Contest>();
  /** By the ids by which players know them, the one of each that has opened last. */
  private readonly latest = new UndoMap<number, Contest>();
  private readonly byPlayer = new Index<number, Contest>();
  private built = BuiltList.of([]);

  constructor(store: Store) {
    this.records = store.records<Contest>("contests");
    const stored = this.records.all().map(([, contest]) => contest);
    for (const contest of stored.sort((a, b) => a.id - b.id)) this.enter(contest);
    this.built = BuiltList.of(stored.filter(({ plan }) => plan.builder));
  }

  readonly lend = (contest: Contest) => this.records.lend(contest.id, contest);

  all(): Contest[] {
    return [...this.byId.values()].map(this.lend);
  }

  get(id: number): Contest | undefined {
    return this.lent(this.byId.get(id));
  }

  latestOf(matchId: number): Contest | undefined {
    return this.lent(this.latest.get(matchId));
  }

  /** Those for which a player has signed up or looks for a partner, and those that he has built. */
  concerning(player: number): Contest[] {
    return this.byPlayer.find(player).map(this.lend);
  }

  /** Some of those that players have built. */
  findBuilt(find: (list: BuiltList) => Contest[]): Contest[] {
    return find(this.built).map(this.lend);
  }

  add(contest: Contest) {
    this.changed(contest);
    if (!contest.plan.builder) return;
    remember(this);
    this.built = this.built.with(contest);
  }

  /** Whoever changes one says so: it is stored, and found by what it is now. */
  changed(contest: Contest) {
    this.enter(contest);
    this.keep(contest);
  }

  /** It has come further, and concerns the same players. */
  keep(contest: Contest) {
    this.records.set(contest.id, contest);
  }

  drop(contest: Contest) {
    const { id, plan } = contest;
    this.records.delete(id);
    this.byId.delete(id);
    this.byPlayer.drop(contest);
    if (this.latest.get(plan.matchId) === contest) this.latest.delete(plan.matchId);
    if (!plan.builder) return;
    remember(this);
    this.built = this.built.without(contest);
  }

  private lent(contest: Contest | undefined) {
    return contest && this.lend(contest);
  }

  private enter(contest: Contest) {
    this.byId.set(contest.id, contest);
    this.byPlayer.enter(contest, concernedBy(contest));
    const { matchId } = contest.plan;
    if (contest.id >= (this.latest.get(matchId)?.id ?? 0)) this.latest.set(matchId, contest);
  }
}
