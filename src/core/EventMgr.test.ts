/*
 * Pins down the rules of the event bus: typed arguments, order of calls, what counts as the same
 * handler, and what happens when handlers change or throw during an emit. Handlers write words
 * into one shared list, which the tests compare with the expected order.
 */
import { afterEach, expect, test } from "vitest";
import { type EventArgs, EventDefs, type EventKey } from "./EventDefs";
import { EventMgr } from "./EventMgr";

const KEY = "getModel";
let heard: string[] = [];
/**
 * One function shared by the tests, whereas say returns a new one at each call, though all of
 * those have the same source text.
 */
const hear = (word: string) => void heard.push(word);
const say = (name: string) => () => void heard.push(name);

// The bus is static, so handlers left on these keys would still be heard in the next test.
afterEach(() => {
  EventMgr.remove(KEY);
  EventMgr.remove(EventDefs.Net.online);
  heard = [];
});

test("arguments are declared for known keys only, and checked", () => {
  // Checked by the compiler: if EventArgs declared a key that is not an EventKey, the type would
  // become false and true could not be assigned.
  const noStray: Exclude<keyof EventArgs, EventKey> extends never ? true : false = true;
  expect(noStray).toBe(true);
  // @ts-expect-error a key without declared arguments carries nothing
  EventMgr.emit(EventDefs.Net.online, 1);
  // @ts-expect-error the key carries a text
  EventMgr.on(KEY, (word: number) => word);
});

test("no two keys have the same value", () => {
  // Handlers are stored by value, so two keys with equal values would receive each other's events.
  const values = Object.values(EventDefs).flatMap((group) => Object.values<string>(group));
  expect(new Set(values).size).toBe(values.length);
});

test("handlers run on their target in the order they were added, one-time handlers last", () => {
  const target = { name: "me" };
  EventMgr.once(KEY, say("once"));
  EventMgr.on(KEY, hear);
  // A plain function, because an arrow function would ignore the target passed as this.
  EventMgr.on(
    KEY,
    function (this: typeof target) {
      heard.push(this.name);
    },
    target,
  );
  EventMgr.emit(KEY, "a");
  EventMgr.emit(KEY, "b");
  expect(heard).toEqual(["a", "me", "once", "b", "me"]);
});

test("off takes one handler from each list, and only with its own target", () => {
  EventMgr.on(KEY, hear);
  EventMgr.on(KEY, hear);
  EventMgr.once(KEY, hear);
  // A fresh object is a different target, so this takes nothing. The next call takes one of the
  // two lasting handlers and the one-time handler, which leaves a single "left".
  EventMgr.off(KEY, hear, {});
  EventMgr.off(KEY, hear);
  EventMgr.emit(KEY, "left");
  expect(heard).toEqual(["left"]);
});

test("a handler made anew by the same code is the same one, bound functions are not", () => {
  const make = (word: string) => () => void heard.push(word);
  // Both functions have the same source and differ only in the word they captured, so "new"
  // removes "old". Bound functions are matched by identity alone, so the one added next stays.
  EventMgr.on(KEY, make("old"));
  EventMgr.off(KEY, make("new"));
  EventMgr.on(KEY, hear.bind(undefined));
  EventMgr.off(KEY, say("x").bind(undefined));
  EventMgr.emit(KEY, "bound");
  expect(heard).toEqual(["bound"]);
});

test("handlers may come and go while their key is emitted", () => {
  const leaving = say("left already");
  // The emit works on a copy of the list but takes each handler out of the live one before calling
  // it. So "left already" is skipped once removed, and "next time" waits for the second emit; the
  // third finds nothing.
  EventMgr.once(KEY, () => {
    heard.push("first");
    EventMgr.off(KEY, leaving);
    EventMgr.once(KEY, say("next time"));
  });
  EventMgr.once(KEY, leaving);
  EventMgr.emit(KEY, "");
  expect(heard).toEqual(["first"]);
  EventMgr.emit(KEY, "");
  EventMgr.emit(KEY, "");
  expect(heard).toEqual(["first", "next time"]);
});

test("a handler that throws leaves the one-time handlers behind it for the next emit", () => {
  // It is taken off the list before it runs, so it does not throw again at the second emit.
  EventMgr.once(KEY, () => {
    throw new Error("broken");
  });
  EventMgr.once(KEY, hear);
  expect(() => EventMgr.emit(KEY, "a")).toThrow("broken");
  EventMgr.emit(KEY, "b");
  expect(heard).toEqual(["b"]);
});
