/*
 * Puts shared widgets into small node trees and steers time with clock.advance, so that animations
 * and delays can be read at chosen moments. The tests set values, emit an event, press or scroll,
 * then compare texts, positions and active flags with what is expected. Those that touch user data
 * or kl.CONFIG call newSession first.
 */
import { expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import {
  Component,
  clock,
  Label,
  label,
  type Node,
  node,
  press,
  richText,
  ScrollView,
  scenes,
  scrollView,
  stage,
  Toggle,
  template,
  use,
} from "../../engine";
import { ESPConfig } from "../../wire/app";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { bank, scrollLabel, tabs } from "../kit";
import { kl } from "../kl";
import { BgAdapt } from "./BgAdapt";
import { BigText } from "./BigText";
import { DebounceClick } from "./DebounceClick";
import { HorizontalScrollAnimation, ScrollDirection } from "./HorizontalScrollAnimation";
import { HorizontalScrollLabel } from "./HorizontalScrollLabel";
import { Tabs } from "./Tabs";
import { WrappedText } from "./WrappedText";

test("gold shows once it is known, then runs to each new amount, but takes what rains as it comes", () => {
  const { USER_DATA } = newSession();
  const counters = bank(0, 0, "left");
  scenes.show(counters);
  const gold = counters.find("btn_gold/txt")!.get(Label)!;
  // Writes the changes, emits the event, then reads the text at once, after 0.3 s and after 0.6 s
  // in all.
  const shownAfter = (changes: Partial<typeof USER_DATA>) => {
    Object.assign(USER_DATA, changes);
    EventMgr.emit(EventDefs.User.update_user_info_ui, true);
    return [0, 0.3, 0.3].map((seconds) => {
      clock.advance(seconds);
      return Number(gold.text);
    });
  };
  expect(gold.text).toBe("");
  // The number is gold less registerGold, 5000 - 4000 = 1000, and the first one stands there
  // without a run.
  expect(shownAfter({ gold: 5000, registerGold: 4000 })).toEqual([1000, 1000, 1000]);
  expect(shownAfter({ registerGold: 2000 })).toEqual([3000, 3000, 3000]);
  // With registerGold at 0 the way from 3000 to 5000 is animated: three quarters are done after
  // 0.3 s, and it is over by 0.6 s.
  expect(shownAfter({ registerGold: 0 })).toEqual([3000, 4500, 5000]);
});

test("a text is broken anew when its place changes", () => {
  const root = scrollView("text", { box: [0, 0, 400, 300], with: [use(WrappedText)] }, [
    richText("lab", "掼蛋".repeat(20), { box: [0, 0, 400, 0] }),
  ]);
  scenes.show(root);
  const text = root.find("view/content/lab")!;
  const { height } = text;
  root.width = 200;
  expect([text.width, text.height > 1.5 * height]).toEqual([195, true]);
});

test("a long text grows as its reader goes on", () => {
  const line = template("line", () => label("line", "", { box: [0, 0, 400, 0], overflow: "wrap" }));
  const root = scrollView("text", { box: [0, 0, 400, 300], with: [use(BigText)] }, [line]);
  scenes.show(root);
  const text = root.get(BigText)!;
  const scroll = root.get(ScrollView)!;
  const linesShown = () => scroll.content.children.map((chunk) => chunk.get(Label)!.text.split("\n").length);
  const read = () => {
    scroll.scrollToBottom(0.1);
    clock.advance(0.5);
  };
  text.setLongText(Array(40).fill("行").join("\n"));
  clock.advance(1);
  expect(linesShown()).toEqual([15]);
  read();
  expect(linesShown()).toEqual([15, 15]);
  // The 40 lines come as 15, 15 and 10; the second of these reads finds nothing left to add.
  read();
  read();
  expect(linesShown()).toEqual([15, 15, 10]);
  // A new text drops the old chunks; its closing line break counts as a second, empty line.
  text.setLongText("短\n");
  clock.advance(1);
  expect(linesShown()).toEqual([2]);
});

test("lines that leave room are followed by more", () => {
  const line = template("line", () =>
    label("line", "", { box: [0, 0, 400, 0], overflow: "wrap", fontSize: 20 }),
  );
  const root = scrollView("text", { box: [0, 0, 400, 600], with: [use(BigText)] }, [line]);
  scenes.show(root);
  // Nothing scrolls here: the second chunk comes because the first leaves part of the 600 high
  // view empty.
  root.get(BigText)!.setLongText(Array(40).fill("行").join("\n"));
  clock.advance(1);
  expect(root.get(ScrollView)!.content.children).toHaveLength(2);
});

test("a name that is too long moves to and fro in its room", () => {
  const root = scrollLabel("name");
  scenes.show(root);
  const name = root.get(HorizontalScrollLabel)!;
  const letters = root.find("mask/lb_roll")!;
  expect(name.getMaskWidth()).toBe(150);
  const short = name.updateContent({ content: "好运", fontSize: 20 });
  const full = name.updateContent({ content: "江淮小王子爱打掼蛋", fontSize: 20 });
  // Nine characters get only three times the width of two, so the returned width stops at about
  // six, while the letters themselves are wider.
  expect(full).toBeCloseTo(3 * short);
  expect(name.updateContent({ content: "江淮小王子爱打掼蛋" })).toBe(full);
  const hidden = letters.width - full;
  // Allows for a pace of 40 a second and a second to spare: with 60 hidden it would wait 2.5 s and
  // expect x at -65, 5 past the hidden part.
  clock.advance(hidden / 40 + 1);
  expect(letters.x).toBeCloseTo(-hidden - 5);
  clock.advance(1 + hidden / 40 + 1);
  expect(letters.x).toBeCloseTo(0);
});

test.each([
  [ScrollDirection.LEFT_TO_RIGHT, -1, -912, 912],
  [ScrollDirection.RIGHT_TO_LEFT, -1, 912, -912],
  [ScrollDirection.LEFT_TO_RIGHT, 300, -912, 300],
])("a picture sweeps the screen: direction %i, end %i", (scrollDirection, endPosX, from, to) => {
  const values = { targetSprite: "cloud", scrollDirection, endPosX };
  const root = node("sky", { with: [use(HorizontalScrollAnimation, values)] }, [
    node("cloud", { box: [0, 0, 200, 80] }),
  ]);
  scenes.show(root);
  clock.advance(0.02);
  const cloud = root.child("cloud")!;
  expect(cloud.x).toBeCloseTo(from, -1);
  clock.advance(8.2);
  // After 8.22 s in all the cloud is back at its start; 4.3 s later it is halfway through another
  // sweep, for the last row at (-912 + 300) / 2 = -306.
  expect(cloud.x).toBeCloseTo(from);
  clock.advance(4.3);
  expect(cloud.x).toBeCloseTo((from + to) / 2, -1);
});

test("a button that was tapped just now rests, and its neighbours with it", () => {
  const store = vi.fn();
  class Menu extends Component {
    @DebounceClick(2) clickStore(item: string): boolean | undefined {
      store(item);
      return true;
    }
    @DebounceClick(2) clickMail(): boolean | undefined {
      return true;
    }
  }
  const menu = node("menu").add(Menu);
  // The pause covers the component's decorated methods together: once clickStore has run,
  // clickMail is held back too, and a held call gives undefined.
  expect([menu.clickStore("gold"), menu.clickStore("gold"), menu.clickMail()]).toEqual([
    true,
    undefined,
    undefined,
  ]);
  clock.advance(2.1);
  expect(menu.clickMail()).toBe(true);
  expect(store.mock.calls).toEqual([["gold"]]);
});

test.each([
  [1, ["bg1", "bg2", "bg_black"], "bg1"],
  [2, ["bg1", "bg2", "bg_black"], "bg2"],
  [2, ["bg1"], "bg1"],
])("background %i of %j is %s, and the themed edition has its own", (type, names, expected) => {
  newSession();
  const shown = () => {
    const root: Node = node(
      "bg",
      { with: [use(BgAdapt, { type })] },
      names.map((name) => node(name, { box: [0, 0, 8, 8] })),
    );
    scenes.show(root);
    clock.advance(0.1);
    return root.children.filter((child) => child.active).map((child) => child.name);
  };
  expect(shown()).toEqual([expected]);
  kl.CONFIG.SP = ESPConfig.eNoctar_WeiXin;
  // In the row without bg_black this expects an empty list: bg1 is hidden and nothing replaces it.
  expect(shown()).toEqual(names.filter((name) => name === "bg_black"));
});

test("tabs tell of each other one that is tapped", () => {
  newSession();
  const column = stage.addChild(tabs("tabs", { box: [0, 0, 216, 400] }));
  column.setPosition(400, 400);
  const control = column.get(Tabs)!;
  const told: string[] = [];
  const entries = ["金币", "钻石", "礼包"].map((text) => ({ text }));
  control.show([{ text: "旧" }], () => told.push("earlier"));
  control.show(entries, ({ text }) => told.push(text));
  clock.advance(0.1);
  expect(told).toEqual([]);
  control.choose(entries[1]!);
  // Tapping the tab that is already chosen tells nothing, so 钻石 appears once though it is both
  // chosen and tapped, and the second tap on 2 adds nothing.
  for (const index of [1, 2, 2, 0]) press(column.children[index]!);
  expect(told).toEqual(["钻石", "礼包", "金币"]);
  expect(column.inChildren(Toggle).map(({ checked }) => checked)).toEqual([true, false, false]);
});
