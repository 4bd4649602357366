import { mkdir, mkdtemp, readdir, readFile, rm, rmdir, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { test as base, describe, expect, vi } from "vitest";
import { Accounts } from "./Accounts";
import { accountPart } from "./accountPart";
import { isPassword } from "./passwords";

// biome-ignore lint/correctness/noEmptyPattern: the test runner reads what a fixture needs from its pattern
const test = base.extend("folder", async ({}, { onCleanup }) => {
  const folder = await mkdtemp(join(tmpdir(), "guandan-"));
  onCleanup(() => rm(folder, { recursive: true }));
  return folder;
});

describe("the accounts", () => {
  test("are found again by the next process, without their passwords", async ({ folder }) => {
    const path = join(folder, "new", "accounts.json");
    const { account, password } = await (await Accounts.open(path)).register({ nickname: "小明", gold: 5 });

    expect(await readFile(path, "utf8")).not.toContain(password);
    expect((await stat(path)).mode & 0o077).toBe(0);
    const found = (await Accounts.open(path)).get(account.id);
    expect(found).toEqual(account);
    expect(isPassword(password, found?.digest ?? "")).toBe(true);
    expect(isPassword("", found?.digest ?? "")).toBe(false);
  });

  test("keep what a feature adds, and fill in what it didn't know then", async ({ folder }) => {
    const path = join(folder, "accounts.json");
    const accounts = await Accounts.open(path);
    const { account } = await accounts.register({});
    accountPart("visits", () => ({ count: 0 })).of(account).count += 1;
    await accounts.save();

    const visits = accountPart("visits", () => ({ count: 0, last: "never" }));
    const found = (await Accounts.open(path)).get(account.id)!;
    expect(visits.of(found)).toEqual({ count: 1, last: "never" });
    expect(visits.of(found)).toBe(visits.of(found));
  });

  test("survive a crash in the middle of writing", async ({ folder }) => {
    const path = join(folder, "accounts.json");
    const { account } = await (await Accounts.open(path)).register({});
    await writeFile(`${path}.next`, '{"accounts":[{"id":');
    const accounts = await Accounts.open(path);
    expect(accounts.get(account.id)).toEqual(account);
    await accounts.save();
    expect(await readdir(folder)).toEqual(["accounts.json"]);
  });

  test("are on the disk as they were when saving was asked, however many ask at once", async ({ folder }) => {
    const path = join(folder, "accounts.json");
    const accounts = await Accounts.open(path);
    const { account } = await accounts.register({});
    const saved = [1, 2, 3, 4].map((gold) => {
      account.gold = gold;
      return accounts.save();
    });
    await Promise.all(saved);
    expect((await Accounts.open(path)).get(account.id)?.gold).toBe(4);
  });

  test("are written later when the disk has had no room", async ({ folder, onTestFinished }) => {
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    onTestFinished(() => void vi.useRealTimers());
    const path = join(folder, "accounts.json");
    const accounts = await Accounts.open(path);
    const { account } = await accounts.register({});
    await mkdir(`${path}.next`);
    account.gold = 5;
    await expect(accounts.save()).rejects.toThrow();
    await expect(accounts.register({})).rejects.toThrow();

    await rmdir(`${path}.next`);
    vi.runAllTimers();
    vi.useRealTimers();
    await vi.waitFor(async () => expect((await Accounts.open(path)).get(account.id)?.gold).toBe(5));
  });

  test.for([
    ["", 0],
    ["null", 0],
    [
      '{"lastId":20860002,"accounts":[null,{"id":20860001,"digest":"1","gold":null},{"id":20860002,"digest":"2","gold":5}]}',
      5,
    ],
  ] as const)(
    "that can't be read are kept aside, and the others go on: %j",
    async ([text, gold], { folder }) => {
      const complaint = vi.spyOn(console, "error").mockReturnValue();
      const path = join(folder, "accounts.json");
      await writeFile(path, text);
      const accounts = await Accounts.open(path);
      complaint.mockRestore();
      expect(accounts.get(20_860_001)).toBeUndefined();
      expect(accounts.get(20_860_002)?.gold ?? 0).toBe(gold);

      const { account } = await accounts.register({});
      const [aside = ""] = (await readdir(folder)).filter((file) => file.includes("damaged"));
      expect(await readFile(join(folder, aside), "utf8")).toBe(text);
      expect((await Accounts.open(path)).get(account.id)).toBeDefined();
    },
  );
});
