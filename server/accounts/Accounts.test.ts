/*
 * Checks that accounts outlive the process that made them. Changes are made through one
 * `Accounts`, `turnEnd` is awaited, and a second `Accounts` over the reopened store, with nothing
 * in memory yet, has to read everything from the records.
 */
import { describe, expect } from "vitest";
import { test } from "../store/folder.fixture";
import { Accounts } from "./Accounts";
import { accountPart } from "./accountPart";
import { isPassword } from "./passwords";

describe("the accounts", () => {
  test("are found again by the next process, without their passwords", async ({ store, reopen }) => {
    const { account, password } = new Accounts(store).register({ nickname: "小明", gold: 5 });
    await store.turnEnd();

    const found = new Accounts(reopen()).get(account.id);
    expect(found).toEqual(account);
    expect(JSON.stringify(found)).not.toContain(password);
    expect(isPassword(password, found?.digest ?? "")).toBe(true);
    expect(isPassword("", found?.digest ?? "")).toBe(false);
  });

  test("keep what a feature adds, and fill in what it didn't know then", async ({ store, reopen }) => {
    const accounts = new Accounts(store);
    const { account } = accounts.register({});
    accountPart("visits", () => ({ count: 0 })).of(account).count += 1;
    accounts.changed(account);
    await store.turnEnd();

    // The same name with a newer empty part: the stored `{ count: 1 }` is laid over `{ count: 0,
    // last: "never" }`.
    const visits = accountPart("visits", () => ({ count: 0, last: "never" }));
    const found = new Accounts(reopen()).get(account.id)!;
    expect(visits.of(found)).toEqual({ count: 1, last: "never" });
    // The very same object both times, or changes made in place would get lost.
    expect(visits.of(found)).toBe(visits.of(found));
  });

  test("that were closed stay so, whoever still changes them, and their ids are not given again", async ({
    store,
    reopen,
  }) => {
    const accounts = new Accounts(store);
    const { account } = accounts.register({});
    await store.turnEnd();
    accounts.close(account.id);
    // Does nothing, because `close` has taken the account out of `inUse`.
    accounts.changed(account);
    await store.turnEnd();

    const next = new Accounts(reopen());
    expect(next.get(account.id)).toBeUndefined();
    expect(next.register({}).account.id).toBeGreaterThan(account.id);
  });
});
