/*
 * Opens the screen for a new room, taps choices by the words on them, and checks the rule that
 * reaches createRoomReq. The proxy is replaced by a bare mock, so no server answer follows. A new
 * screen is opened before each test, and only the last call of the shared mock is read, so that
 * earlier tests don't matter.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { clock, type Node, press } from "../engine";
import { MODES } from "./roomRule";

const createRoomReq = vi.fn();

let screen: Node;
beforeEach(async () => {
  const { layer } = await newPopLayer();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: { createRoomReq } });
  screen = (await layer.open(PrefabConf.Hall.invite_create_room))!;
  clock.advance(0.1);
});

/**
 * Searches depth first and passes over inactive children. Several panels hold the same words, such
 * as 有托管, and this finds those of the panel that is open.
 */
const shown = (node: Node, name: string): Node | undefined =>
  node.name === name
    ? node
    : node.children.filter(({ active }) => active).flatMap((child) => shown(child, name) ?? [])[0];

/** By its words, or a tab by its place. */
function tap(...names: (string | number)[]) {
  for (const name of names) {
    press(typeof name === "number" ? screen.find("body/modes")!.children[name]! : shown(screen, name)!);
    clock.advance(0.1);
  }
}

function created() {
  tap("btn_create");
  return createRoomReq.mock.lastCall?.[0];
}

const [CLASSIC, CASUAL, TURN_ROUND, DUPLICATE] = [0, 1, 2, 3];

test("a room that nobody has changed plays as most do", () => {
  expect(created()).toEqual(MODES.classic);
});

// The rules are compared in part, so a case names only the fields it is about. In the last one
// mandateFlag is back at 0 despite the tap on 有托管, while allowAI stays true: coming back lays
// DUPLICATE over the stored rule, which touches only the fields DUPLICATE has.
test.each([
  ["so many deals", ["打8局"], { overNum: 0, playNum: 8 }],
  ["up to A after all", ["打8局", "过A", "3把不过A回2"], { overNum: 14, playNum: 0, overAReset: 3 }],
  ["a second tap on what is chosen", ["过8", "过8"], { overNum: 8 }],
  ["no tribute", ["进贡还贡"], { tributeLimit: 1 }],
  ["practice", ["练习模式"], { trainMode: 1, mandateFlag: 0 }],
  ["practice given up", ["练习模式", "练习模式", "无托管"], { trainMode: 0, mandateFlag: 0 }],
  ["casual play", [CASUAL, "10局", "随机级牌"], { playType: 2, playNum: 10, playLevel: 1 }],
  ["casual play, looked at twice", [CASUAL, "10局", CLASSIC, CASUAL], { playType: 2, playNum: 10 }],
  ["partners by cards", [TURN_ROUND, "随机配对"], { playType: 3, playNum: 4, ttzPartner: 0 }],
  [
    "two tables, whose choices are made anew each time",
    [DUPLICATE, "4局", "有托管", "AI加入（限时体验）", CLASSIC, DUPLICATE],
    { playType: 2, mulTables: 2, playNum: 8, playLevel: 2, dealCardType: 7, mandateFlag: 0, allowAI: true },
  ],
])("%s", (_, taps, rule) => {
  tap(...taps);
  expect(created()).toMatchObject(rule);
});

test("who practises can't let others play for him", () => {
  tap("练习模式", "有托管");
  expect(created()).toMatchObject({ mandateFlag: 0 });
  // Giving up practice brings mandateFlag 1 back without another tap on 有托管.
  tap("练习模式");
  expect(created()).toMatchObject({ mandateFlag: 1 });
});

test("the tip on robots goes for good with the first tap on its box", async () => {
  expect(shown(screen, "tip_ai")).toBeDefined();
  tap("AI加入（限时体验）");
  // Longer than the fade of half a second, after which the tip is destroyed. The screen opened
  // next reads the stored flag and hides its tip from the start.
  clock.advance(0.6);
  expect(shown(screen, "tip_ai")).toBeUndefined();
  screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.invite_create_room))!;
  expect(shown(screen, "tip_ai")).toBeUndefined();
});
