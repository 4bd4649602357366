/*
 * Checks what of a Store's records survives a killed process, a failed transaction, a full disk
 * and a damaged file. Changes gather in memory and go to the database when the turn ends in
 * `setImmediate`; only then do the callbacks of `afterTurn` run. `reopen` opens a copy of the
 * folder and so shows just what was committed at that moment, while the store itself already
 * answers with the pending changes.
 */
import { readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { describe, expect, vi } from "vitest";
import { test } from "./folder.fixture";
import { later } from "./Later";
import { closeDatabase, openDatabase } from "./openDatabase";
import { Store } from "./Store";
import { UndoMap } from "./UndoMap";
import { remember } from "./undo";

interface Purse {
  gold: number;
}

const pursesIn = (store: Store) => store.records<Purse>("purses");

describe("the store", () => {
  test("has all that a turn changed, or nothing of it, and all of it before anybody hears", async ({
    store,
    reopen,
  }) => {
    const purse = { gold: 1 };
    pursesIn(store).set("a", purse);
    store.afterTurn(() =>
      expect(pursesIn(reopen()).all()).toEqual([
        ["a", { gold: 2 }],
        ["b", { gold: 3 }],
      ]),
    );
    // The store keeps the object itself until the turn ends, so this change after `set` is stored
    // too: 1 becomes 2.
    purse.gold += 1;
    pursesIn(store).set("b", { gold: 3 });
    expect(pursesIn(reopen()).all()).toEqual([]);
    expect(pursesIn(store).get("b")).toEqual({ gold: 3 });
    await store.turnEnd();

    pursesIn(store).delete("a");
    expect(pursesIn(store).all()).toEqual([["b", { gold: 3 }]]);
    await store.turnEnd();
    expect(pursesIn(reopen()).get("a")).toBeUndefined();
    // Four checks here and one in the `afterTurn` callback: the count notices when that callback
    // never runs.
    expect.assertions(5);
  });

  test("takes back a transaction that fails, with all that it has called, and none before it", async ({
    store,
    reopen,
  }) => {
    const complaint = vi.spyOn(console, "error").mockReturnValue();
    const [purse, seats, heard] = [{ gold: 1 }, new UndoMap([["east", 1]]), [] as string[]];
    store.transaction("The first", () => pursesIn(store).set("a", purse));
    const fail = () =>
      store.transaction("The second", () => {
        remember(purse);
        purse.gold = 2;
        seats.clear();
        pursesIn(store).set("a", purse);
        // Within a transaction this one just runs as part of it, so "b" goes when the outer one
        // fails.
        store.transaction("What it calls", () => pursesIn(store).set("b", { gold: 2 }));
        store.afterTurn(() => heard.push("the second"));
        throw new Error("No");
      });
    expect(fail).toThrow("No");
    // Same name and same place in the stack within a minute, so the console hears only of the
    // first failure.
    expect(fail).toThrow("No");
    store.transaction("The third", () => store.afterTurn(() => heard.push("the third")));
    await store.turnEnd();
    expect([purse, [...seats], heard]).toEqual([{ gold: 1 }, [["east", 1]], ["the third"]]);
    expect(pursesIn(reopen()).all()).toEqual([["a", { gold: 1 }]]);
    expect(complaint).toHaveBeenCalledOnce();
  });

  test("reads again what a failed transaction has had in its hands, also before it waited, and nothing else", async ({
    store,
  }) => {
    vi.spyOn(console, "error").mockReturnValue();
    const purses = pursesIn(store);
    const [own, other] = [{ gold: 1 }, { gold: 1 }];
    for (const [key, purse] of Object.entries({ own, other })) purses.set(key, purse);
    other.gold = 2;
    const failed = store.transactions("A purchase", () => {
      // Lent in the first step, changed in the second: both share one `lent` map, so the failure
      // reads `own` again from the store, and 0 becomes 1.
      const purse = purses.lend("own", own);
      return later(Promise.resolve(), () => {
        purse.gold = 0;
        throw new Error("No");
      });
    });
    await expect(failed).rejects.toThrow("No");
    expect([own, other]).toEqual([{ gold: 1 }, { gold: 2 }]);
  });

  test("gives no number twice", async ({ store, reopen }) => {
    expect([store.nextNumber("orders"), store.nextNumber("orders"), store.nextNumber("rooms")]).toEqual([
      1, 2, 1,
    ]);
    await store.turnEnd();
    expect(reopen().nextNumber("orders")).toBe(3);
  });

  test("keeps everybody waiting while the disk is full, and then goes on in order", async ({
    onTestFinished,
  }) => {
    // The retry after a full disk uses `setTimeout`, and the test decides when it comes; the end
    // of a turn needs the real `setImmediate`.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    onTestFinished(() => void vi.useRealTimers());
    const complaint = vi.spyOn(console, "error").mockReturnValue();
    const database = openDatabase();
    const store = new Store(database);
    const heard: string[] = [];

    // At SQLite's default of 4096 bytes a page, 10 pages hold 40,960 bytes, too few for a letter
    // of 100,000.
    database.exec("PRAGMA max_page_count = 10");
    store.records("letters").set(1, { text: "x".repeat(100_000) });
    store.afterTurn(() => heard.push("first"));
    await new Promise(setImmediate);
    // The retry is already pending, so this schedules no other attempt: there is one complaint,
    // and the callback queues behind the first.
    store.afterTurn(() => heard.push("second"));
    await new Promise(setImmediate);
    expect(complaint).toHaveBeenCalledOnce();
    expect(heard).toEqual([]);

    database.exec("PRAGMA max_page_count = 1000");
    vi.runAllTimers();
    expect(heard).toEqual(["first", "second"]);
    expect(store.records("letters").all()).toHaveLength(1);
    complaint.mockRestore();
  });
});

describe("the database", () => {
  test("belongs to one server and its user alone", ({ folder }) => {
    const path = join(folder, "new", "game.db");
    const first = openDatabase(path);
    expect(statSync(path).mode & 0o077).toBe(0);
    // Waits up to 500 ms for the lock, which the first keeps until it is closed.
    expect(() => openDatabase(path)).toThrow(expect.objectContaining({ code: "SQLITE_BUSY" }));
    closeDatabase(first);
    closeDatabase(openDatabase(path));
  });

  test("calls a series of deals so that an older server has stored as a match", async ({ store, reopen }) => {
    const series = { rules: { levels: "climb" }, deals: 3 };
    // These are stored after `openDatabase` has done its rewriting, so only the next opening turns
    // `match` into `series`. It looks for the text in which `rules` is the first field.
    for (const kind of ["rooms", "contests"]) store.records(kind).set(1, { tables: [{ match: series }] });
    await store.turnEnd();
    for (const kind of ["rooms", "contests"]) {
      expect(reopen().records(kind).get(1)).toEqual({ tables: [{ series }] });
    }
  });

  test.for([
    ["at its start", 0],
    ["somewhere", 8192],
  ] as const)("that is damaged %s doesn't open, and is left as it is", ([, from], { folder }) => {
    const path = join(folder, "game.db");
    const store = new Store(openDatabase(path));
    for (let i = 0; i < 100; i++) pursesIn(store).set(`${i}`.repeat(50), { gold: i });
    // Closing writes the pending records and leaves WAL mode, so everything lies in the one file
    // that is damaged next.
    store.close();
    const damaged = readFileSync(path).fill(7, from, from + 5000);
    writeFileSync(path, damaged);

    expect(() => openDatabase(path)).toThrow(
      expect.objectContaining({ code: expect.stringMatching(/NOTADB|CORRUPT/) }),
    );
    // `quick_check` fails before the set-up writes anything.
    expect(readFileSync(path).equals(damaged)).toBe(true);
  });
});
