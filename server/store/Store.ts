import type Database from "libsql";
import { closeDatabase } from "./openDatabase";

/** A disk that is full may have room again by then. */
const RETRY_MS = 5000;

/** JSON records of one kind. What is read is a copy: whoever changes it sets it again. */
export interface Records<Value extends object> {
  get(key: string | number): Value | undefined;
  all(): [key: string, value: Value][];
  /** Stores the record as it is when the turn ends. */
  set(key: string | number, value: Value): void;
  delete(key: string | number): void;
}

/**
 * All that outlives the server. What one turn of the event loop changes is stored in one transaction at its end, and
 * only then does anybody outside hear of that turn.
 */
export class Store {
  /** By kind and key. Nothing stands for a record that goes. */
  private readonly changes = new Map<string, Map<string, object | undefined>>();
  private readonly leaving: (() => void)[] = [];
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
    };
  }

  /** Counts up from 1 and gives no number twice, whatever happens. */
  nextNumber(name: string): number {
    const counts = this.records<{ last: number }>("counts");
    const last = (counts.get(name)?.last ?? 0) + 1;
    counts.set(name, { last });
    return last;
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
    const [row] = this.select.all(kind, key) as { value: string }[];
    return row && JSON.parse(row.value);
  }

  private readAll(kind: string) {
    const rows = this.selectAll.all(kind) as { key: string; value: string }[];
    const stored = rows.map(({ key, value }) => [key, JSON.parse(value)] as const);
    return [...new Map([...stored, ...(this.changes.get(kind) ?? [])])].filter(([, value]) => value);
  }

  private change(kind: string, key: string, value: object | undefined) {
    const changed = this.changes.get(kind) ?? new Map<string, object | undefined>();
    this.changes.set(kind, changed.set(key, value));
    this.endSoon();
  }

  private endSoon() {
    this.end ??= setImmediate(() => this.endTurn());
  }

  private endTurn() {
    if (!this.database.open) return;
    this.end = undefined;
    try {
      this.write();
    } catch (error) {
      console.error("Nothing can be stored, and players wait until it can:", error);
      this.end = setTimeout(() => this.endTurn(), RETRY_MS);
      return;
    }
    for (const leave of this.leaving.splice(0)) leave();
  }

  private write() {
    if (!this.changes.size) return;
    const { database } = this;
    database.exec("BEGIN");
    try {
      for (const [kind, records] of this.changes) {
        for (const [key, value] of records) this.writeOne(kind, key, value);
      }
      database.exec("COMMIT");
    } catch (error) {
      // When the disk is full the transaction has ended by itself.
      if (database.inTransaction) database.exec("ROLLBACK");
      throw error;
    }
    this.changes.clear();
  }

  private writeOne(kind: string, key: string, value: object | undefined) {
    if (value) this.upsert.run(kind, key, JSON.stringify(value));
    else this.remove.run(kind, key);
  }
}
