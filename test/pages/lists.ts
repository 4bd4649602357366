/*
 * Shows a ranking in a paged list and brings that list into its different states: filled page by
 * page, filled at once, empty, failed, waiting, or scrolled to the end. The variable list holds
 * the one on the screen, and the states read it when they are called, so they act on whichever
 * list was opened last.
 */
import { type Page, PagedList } from "../../src/common/lists/PagedList";
import { pagedList } from "../../src/common/lists/PagedList.prefab";
import { PlayerHead } from "../../src/common/players/PlayerHead";
import { playerHead } from "../../src/common/players/PlayerHead.prefab";
import { bank, listRow, topBar } from "../../src/core/kit";
import { Component, clock, Label, node, owned, scenes, screen, sprite, visibleSize } from "../../src/engine";
import { startGame } from "./startGame";

const PAGE = 20;

class PlayerRow extends Component {
  show(rank: number) {
    this.part("title", Label).text = `江淮小王子${rank}`;
    this.part("value", Label).text = `${rank * 10}万`;
    // Icon ids run from 1 to 8 and repeat: rank 7 gets 8, rank 8 gets 1.
    this.part("head", PlayerHead).updateHeadIcon({ userId: rank, iconId: 1 + (rank % 8) });
  }
}

class Ranking extends Component {
  get list() {
    return this.part("list", PagedList<number>);
  }
  override onLoad() {
    // The list knows nothing of players; this hook hands each rank to the PlayerRow of the row to
    // be filled.
    this.list.rows.fill = (row, rank) => row.get(PlayerRow)!.show(rank);
  }
  close() {}
}

await startGame("panels/page");
const width = Math.min(1280, visibleSize().width - 80);

const rankRow = () =>
  owned(
    PlayerRow,
    listRow("row", { box: [0, 0, width, 112], indent: 130, detail: "上海" }, [
      playerHead("head", { box: [24, 11, 86, 86] }),
    ]),
  );

const ranking = () =>
  screen(
    Ranking,
    node("ranking", [
      sprite("page", "panels/page", { fill: true, fit: "cover" }),
      topBar({ title: "排行榜" }, [bank(1020, 13, "right")]),
      pagedList("list", { box: [812 - width / 2, 124, width, 606], spacing: 6, empty: "暂无排名" }, rankRow),
    ]),
  );

function open() {
  const page = ranking();
  scenes.show(page);
  return page.get(Ranking)!.list;
}
let list = open();

/**
 * Leaves out from and includes to: ranks(20, 40) gives 21 to 40.
 */
const ranks = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i + 1);
/**
 * The count of items already there is the offset of the next page. isLast stays false, so this
 * source never ends.
 */
const page = async (count: number): Promise<Page<number>> => ({
  items: ranks(count, count + PAGE),
  isLast: false,
});

const states = {
  pages: () => list.open(page),
  whole: () => list.show(ranks(0, 300)),
  empty: () => list.show([]),
  failed: () => list.open(async () => undefined),
  /** The spinner comes after a moment. */
  async waiting() {
    // This promise never settles, which keeps the list waiting.
    list.open(() => new Promise(() => {}));
    await clock.wait(1000);
  },
  // Count 0 gets a real page; later counts get undefined, so the failure comes while loading more.
  moreFailed: () => list.open(async (count) => (count ? undefined : page(0))),
  end: () => list.rows.scroll.scrollToBottom(),
};

declare global {
  interface Window {
    /** A new page with a list of 300, until it is drawn. */
    openList(): Promise<void>;
  }
}

window.show = (name) => states[name as keyof typeof states]();

window.openList = async () => {
  list = open();
  states.whole();
  // A frame callback runs before its frame is painted, so the second one is awaited to have the
  // first painted.
  for (let frames = 0; frames < 2; frames++) await new Promise(requestAnimationFrame);
};
