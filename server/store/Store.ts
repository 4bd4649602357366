import type Database from "libsql";
import { Complaints } from "./Complaints";
import { Later, type Step } from "./Later";
import { closeDatabase } from "./openDatabase";
import { isInTransaction, type Lent, lend, undoable } from "./undo";

/** A disk that is full may have room again by then. */
const RETRY_MS = 5000;

/** JSON records of one kind. What is read is a copy: whoever changes it sets it again. */
export interface Records<Value extends object> {
  get(key: string | number): Value | undefined;
  all(): [key: string, value: Value][];
  /** Stores the record as it is when the transaction ends. */
  set(key: string | number, value: Value): void;
  delete(key: string | number): void;
  /** Hands out an object that stays in memory: what fails leaves it as it is stored. */
  lend(key: string | number, value: Value): Value;
}

/** Records that go stand as nothing. */
type Changes<Value> = Map<string, Map<string, Value | undefined>>;

/**
 * All that outlives the server. Everything happens in transactions: between them memory and records are the same, so what
 * fails is undone by them. The transactions of one turn of the event loop are stored together at its end, and only then
 * does anybody outside hear of them.
 */
export class Store {
  /** Those of the transaction that happens now. */
  private readonly changes: Changes<object> = new Map();
  /** Those of the ones before it, as JSON. */
  private readonly done: Changes<string> = new Map();
  private readonly leaving: (() => void)[] = [];
  private readonly complaints = new Complaints();
  private end: NodeJS.Immediate | NodeJS.Timeout | undefined;

  private readonly select;
  private readonly selectAll;
  private readonly upsert;
  private readonly remove;

  constructor(private readonly database: Database.Database) {
    this.select = database.prepare("SELECT value FROM records WHERE kind = ? AND key = ?");
    this.selectAll = database.prepare("SELECT key, value FROM records WHERE kind = ?");
    this.upsert = database.prepare(`
      INSERT INTO records VALUES (?, ?, ?)
      ON CONFLICT DO UPDATE SET value = excluded.value WHERE value != excluded.value
    `);
    this.remove = database.prepare("DELETE FROM records WHERE kind = ? AND key = ?");
  }

  /** `store.records<Order>("orders")`: a feature's own records, as safe as the accounts. */
  records<Value extends object>(kind: string): Records<Value> {
    return {
      get: (key) => this.read(kind, String(key)) as Value | undefined,
      all: () => this.readAll(kind) as [string, Value][],
      set: (key, value) => this.change(kind, String(key), value),
      delete: (key) => this.change(kind, String(key), undefined),
      lend: (key, value) => lend(value, () => become(value, this.read(kind, String(key)) ?? value)),
    };
  }

  /** Counts up from 1 and gives no number twice, whatever happens. */
  nextNumber(name: string): number {
    const counts = this.records<{ last: number }>("counts");
    const last = (counts.get(name)?.last ?? 0) + 1;
    counts.set(name, { last });
    return last;
  }

  /**
   * Happens whole or not at all. When it throws, what it has changed is as before, and nobody hears of it. What it calls
   * belongs to it, and so does what has been `lent` to the steps before it.
   */
  transaction<Result>(what: string, act: () => Result, lent?: Lent): Result {
    if (isInTransaction()) return act();
    this.finish();
    const heard = this.leaving.length;
    const actWhole = () => {
      const result = act();
      this.finish();
      return result;
    };
    const drop = () => {
      this.changes.clear();
      this.leaving.length = heard;
    };
    try {
      return undoable(actWhole, drop, lent);
    } catch (error) {
      this.complaints.tell(what, error);
      throw error;
    }
  }

  /** For what can't be done at once: each step is a transaction of its own. */
  async transactions<Result>(what: string, first: Step<Result>): Promise<Result> {
    const lent: Lent = new Map();
    let result = this.transaction(what, first, lent);
    while (result instanceof Later) {
      const next: Step<Result> = await result.next.catch((error) => () => {
        throw error;
      });
      result = this.transaction(what, next, lent);
    }
    return result;
  }

  /** For all that leaves the server: it waits for the end of the turn, and keeps its order. */
  afterTurn(leave: () => void) {
    this.leaving.push(leave);
    this.endSoon();
  }

  /** Done once all that is true now is stored. */
  turnEnd(): Promise<void> {
    return new Promise((done) => this.afterTurn(done));
  }

  close() {
    this.endTurn();
    closeDatabase(this.database);
  }

  private read(kind: string, key: string): object | undefined {
    const changed = this.changes.get(kind);
    if (changed?.has(key)) return changed.get(key);
    const done = this.done.get(kind);
    if (done?.has(key)) return parsed(done.get(key));
    const [row] = this.select.all(kind, key) as { value: string }[];
    return parsed(row?.value);
  }

  private readAll(kind: string) {
    const rows = this.selectAll.all(kind) as { key: string; value: string }[];
    const stored = new Map([
      ...rows.map(({ key, value }) => [key, value] as const),
      ...(this.done.get(kind) ?? []),
    ]);
    const all = [...stored].map(([key, value]) => [key, parsed(value)] as const);
    return [...new Map([...all, ...(this.changes.get(kind) ?? [])])].filter(([, value]) => value);
  }

  private change(kind: string, key: string, value: object | undefined) {
    enter(this.changes, kind, key, value);
    this.endSoon();
  }

  /** From now on the changes are no transaction's any more that could fail. */
  private finish() {
    if (!this.changes.size) return;
    const changes = [...this.changes].flatMap(([kind, records]) =>
      [...records].map(([key, value]) => [kind, key, value && JSON.stringify(value)] as const),
    );
    for (const change of changes) enter(this.done, ...change);
    this.changes.clear();
  }

  private endSoon() {
    this.end ??= setImmediate(() => this.endTurn());
  }

  private endTurn() {
    if (!this.database.open) return;
    this.end = undefined;
    try {
      this.finish();
      this.write();
    } catch (error) {
      console.error("Nothing can be stored, and players wait until it can:", error);
      this.end = setTimeout(() => this.endTurn(), RETRY_MS);
      return;
    }
    for (const leave of this.leaving.splice(0)) {
      try {
        leave();
      } catch (error) {
        this.complaints.tell("A message", error);
      }
    }
  }

  private write() {
    if (!this.done.size) return;
    const { database } = this;
    database.exec("BEGIN");
    try {
      for (const [kind, records] of this.done) {
        for (const [key, value] of records) this.writeOne(kind, key, value);
      }
      database.exec("COMMIT");
    } catch (error) {
      // When the disk is full the transaction has ended by itself.
      if (database.inTransaction) database.exec("ROLLBACK");
      throw error;
    }
    this.done.clear();
  }

  private writeOne(kind: string, key: string, value: string | undefined) {
    if (value) this.upsert.run(kind, key, value);
    else this.remove.run(kind, key);
  }
}

function become(object: object, other: object) {
  for (const field of Object.keys(object)) if (!(field in other)) Reflect.deleteProperty(object, field);
  Object.assign(object, other);
}

const parsed = (value: string | undefined) => (value ? JSON.parse(value) : undefined);

function enter<Value>(changes: Changes<Value>, kind: string, key: string, value: Value | undefined) {
  const changed = changes.get(kind) ?? new Map<string, Value | undefined>();
  changes.set(kind, changed.set(key, value));
}
