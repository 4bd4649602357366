/*
 * Runs four effects on a real stage and checks what a player would see at given moments. `show`
 * puts a node on the stage before its component is used, and `clock.advance` then moves the time
 * on by hand, so nothing waits for real seconds. A new session before each test keeps the user
 * data of one from reaching the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { newCardLayout } from "../../cards/cardLayout";
import { EventDefs } from "../../core/EventDefs";
import { hear } from "../../core/listen";
import { clock, Label, Node, type PictureName, Sprite, scenes } from "../../engine";
import { AniFire2 } from "./AniFire2";
import fire from "./AniFire2.prefab";
import { AniFrame } from "./AniFrame";
import { AniGoldRain } from "./AniGoldRain";
import goldRain from "./AniGoldRain.prefab";
import { AniUpGrade } from "./AniUpGrade";
import gradeTurn from "./AniUpGrade.prefab";

let session: ReturnType<typeof newSession>;
beforeEach(() => {
  session = newSession();
});

/** Puts an effect on the stage. */
function show<T>(node: Node, find: (node: Node) => T | undefined): T {
  scenes.show(node);
  return find(node)!;
}

// Twenty coins share the 50,000, so each brings 2,500 on top of the 10 he had besides: 2,510 after
// the first, 47,510 after the nineteenth, 50,010 at the end. The node must be gone by then.
test("the gold of a new player grows with each coin, up to what he has", () => {
  vi.spyOn(Math, "random").mockReturnValue(0);
  const { USER_DATA } = session;
  Object.assign(USER_DATA, { registerGold: 50_000, gold: 50_010 });
  const shown: number[] = [];
  const stop = hear({ [EventDefs.User.update_gold]: () => shown.push(USER_DATA.shownGold) });
  const node = goldRain();
  show(node, (it) => it.get(AniGoldRain)).playAniGold();
  clock.advance(1);
  stop();
  expect([shown.length, shown[0], shown.at(-2), shown.at(-1)]).toEqual([20, 2510, 47_510, 50_010]);
  expect(node.isValid).toBe(false);
});

// The looks add up to 1.6, 1.7 and 3.2 seconds: from 3 to 5 the 4 must be passed through, not
// skipped.
test.each([
  [3, 3, ["3", "3", "3"]],
  [3, 5, ["3", "4", "5"]],
])("from grade %i to %i", (from, to, grades) => {
  const node = gradeTurn();
  show(node, (it) => it.get(AniUpGrade)).playAni(from, to);
  const shown = [1.6, 0.1, 1.5].map((seconds) => {
    clock.advance(seconds);
    return node.find("layout_grade/lb_grade")?.get(Label)?.text;
  });
  expect(shown).toEqual(grades);
});

// The places of a row add up to 0 when it is balanced about the middle, whatever the number of
// columns.
test.each([
  [119, 1],
  [4 * 108 + 5, 4],
])("a fire %i wide has a flame above and below each of %i columns", (width, columns) => {
  const node = fire();
  const layout = { ...newCardLayout(), cardHorizSpacing: 108 };
  show(node, (it) => it.get(AniFire2)).restUISize(width, 300, layout);
  for (const edge of ["top", "bottom"]) {
    const places = node.children.filter(({ name }) => name === edge).map(({ x }) => x);
    expect([places.length, places.reduce((sum, x) => sum + x)]).toEqual([columns, 0]);
  }
});

test.each([
  ["once", {}, [1, 2, 2]],
  ["for a time", { loop: true, time: 0.5 }, [1, 0, 2]],
  ["without end", { loop: true }, [1, 0, 0]],
])("pictures run %s", (_, options, order) => {
  const frames: PictureName[] = ["icons/coin", "icons/diamond", "icons/gift"];
  const node = new Node();
  const sprite = node.add(Sprite);
  const player = show(node, (it) => it.add(AniFrame, { frames, ...options }));
  player.startEffect(true);
  const shown = [0.15, 0.2, 0.3].map((seconds) => {
    clock.advance(seconds, 0.01);
    return frames.indexOf(sprite.picture!);
  });
  expect(shown).toEqual(order);
});
