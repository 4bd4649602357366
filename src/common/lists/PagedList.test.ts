/*
 * Plays both server and player for a `PagedList` and checks what it asks for, keeps and shows.
 * `load` parks every question in `asked`, and `answer` settles the oldest, so a test decides when
 * a page comes or fails to. The list acts on scrolling and on `refresh` only in its `update`, so
 * the clock must advance before `asked` is looked at.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { Component, clock, Label, label, node, owned, press, scenes } from "../../engine";
import { type Page, PagedList } from "./PagedList";
import { pagedList } from "./PagedList.prefab";

class Screen extends Component {}

let list: PagedList<number>;
/** The questions that wait for an answer. */
let asked: { count: number; answer: (page: Page<number> | undefined) => void }[];

const load = (count: number) =>
  new Promise<Page<number> | undefined>((answer) => asked.push({ count, answer }));
const numbers = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);
const parts = ["loading", "empty", "failed"] as const;
const told = () => parts.filter((part) => list.at(part).active);

/**
 * The advance at the end gives the list a frame with the new page, so its next question may
 * already wait in `asked` on return. With no question waiting this throws.
 */
async function answer(page: Page<number> | undefined) {
  asked.shift()!.answer(page);
  await Promise.resolve();
  await vi.waitFor(() => expect(list.at("loading").active).toBe(false));
  clock.advance(0.1);
}

beforeEach(() => {
  newSession();
  asked = [];
  const made = pagedList("list", { box: [0, 0, 600, 400], empty: "暂无比赛" }, () =>
    node("row", { box: [0, 0, 600, 100] }, [label("txt", "")]),
  );
  scenes.show(owned(Screen, node("screen", [made])));
  list = made.get(PagedList<number>)!;
  list.rows.fill = (row, number) => {
    row.child("txt")!.get(Label)!.text = `${number}`;
  };
});

test("the next page is asked for once, before the end is in sight", async () => {
  list.open(load);
  clock.advance(0.1);
  expect(told()).toEqual([]);
  clock.advance(0.5);
  expect(told()).toEqual(["loading"]);
  await answer({ items: numbers(0, 20), isLast: false });
  expect([told(), asked]).toEqual([[], []]);
  expect(list.rows.scroll.content.children[0]!.y).toBe(-50);

  // Twenty rows of 100 make 2000; at 1300, in a view of 400, 300 of them remain below. That is
  // less than one view, so `update` asks for what follows the first 20.
  list.rows.scroll.offset = { x: 0, y: 1300 };
  clock.advance(1);
  expect(asked.map(({ count }) => count)).toEqual([20]);
  await answer({ items: numbers(20, 25), isLast: true });
  expect([list.rows.items, list.rows.scroll.offset.y]).toEqual([numbers(0, 25), 1300]);
  list.rows.scroll.scrollToBottom();
  clock.advance(1);
  expect([asked, list.rows.below]).toEqual([[], 0]);
});

test("what never came can be asked for again, on the first page and on later ones", async () => {
  const retry = (where: string) => press(list.node.find(where)!);
  list.open(load);
  await answer(undefined);
  expect(told()).toEqual(["failed"]);
  retry("failed/btn_retry");
  await answer({ items: numbers(0, 5), isLast: false });
  expect(told()).toEqual([]);

  // Five rows leave just 100 below the view, so the second page was already asked for inside the
  // last `answer`. That wait shows in the foot, which `told` leaves out.
  await answer(undefined);
  clock.advance(5);
  expect([list.rows.items, asked]).toEqual([numbers(0, 5), []]);
  list.rows.scroll.scrollToBottom();
  retry("rows/view/content/foot/btn_retry");
  expect(asked.map(({ count }) => count)).toEqual([5]);
  // An empty page ends the list even without `isLast`; otherwise it would ask for the same count
  // again and again.
  await answer({ items: [], isLast: false });
  clock.advance(1);
  expect(asked).toEqual([]);
});

test("an answer to an earlier question changes nothing", async () => {
  list.open(load);
  const late = asked.shift()!;
  list.open(load);
  await answer({ items: [7], isLast: true });
  late.answer({ items: numbers(0, 50), isLast: true });
  await Promise.resolve();
  expect(list.rows.items).toEqual([7]);

  list.reload();
  expect(list.rows.items).toEqual([7]);
  // `show` raises the question number too, so the page `reload` asked for is dropped when it
  // comes.
  list.show([]);
  await answer({ items: [8], isLast: true });
  expect([list.rows.items, told()]).toEqual([[], ["empty"]]);
});

test("news wait until the player is back at the top, and for a page that is on its way", async () => {
  list.open(load);
  await answer({ items: numbers(0, 140), isLast: false });
  list.rows.scroll.offset = { x: 0, y: 9000 };
  list.refresh();
  clock.advance(5);
  expect([asked, list.rows.scroll.offset.y]).toEqual([[], 9000]);

  list.rows.scroll.scrollToTop();
  clock.advance(1);
  expect(asked.map(({ count }) => count)).toEqual([0]);
  // During loading this only marks the list stale. Once the page is in, the frame inside `answer`
  // starts one more reload, hence the 0 at the end.
  list.refresh();
  clock.advance(1);
  expect(asked).toHaveLength(1);
  await answer({ items: numbers(1, 141), isLast: false });
  expect(asked.map(({ count }) => count)).toEqual([0]);
});

test("who scrolls on while news are on their way stays where he is, and gets them back at the top", async () => {
  list.open(load);
  await answer({ items: numbers(0, 20), isLast: false });
  list.rows.scroll.scrollToBottom();
  clock.advance(1);
  await answer({ items: numbers(20, 140), isLast: false });
  list.rows.scroll.scrollToTop();
  list.refresh();
  clock.advance(1);
  list.rows.scroll.offset = { x: 0, y: 9000 };
  // Twenty entries would end far above offset 9000, so the 140 stay, and the list remains stale
  // until it is near the top.
  await answer({ items: numbers(1, 21), isLast: false });
  expect([list.rows.items.length, list.rows.scroll.offset.y, asked]).toEqual([140, 9000, []]);

  list.rows.scroll.scrollToTop();
  clock.advance(1);
  await answer({ items: numbers(2, 22), isLast: false });
  expect(list.rows.items).toEqual(numbers(2, 22));
});

test.each([0, 1])("a list of %i stays as it is while it is asked for anew", async (count) => {
  list.open(load);
  await answer({ items: numbers(0, count), isLast: true });
  const seen = () => [told(), !!list.node.find("rows/view/content/foot")?.active];
  const before = seen();
  list.refresh();
  // Outlasts the 0.4 seconds after which an empty list shows its spinner; here the "empty" note is
  // already up and keeps it hidden.
  clock.advance(1);
  expect([asked.length, seen()]).toEqual([1, before]);
});
