import { PagedList } from "../../common/lists/PagedList";
import { replyTo } from "../../core/ask";
import type { ArgsOf, EventKey } from "../../core/EventDefs";
import { Component, Label } from "../../engine";
import type { RequestName } from "../../wire/requests";

const REFRESH_SECONDS = 15;

/** How a screen asks for those who have signed up, `startNo` being the first of a page, from 1. */
interface Source<K extends EventKey, Item> {
  ask(startNo: number): RequestName;
  answer: K;
  read(...answer: ArgsOf<K>): { items: readonly Item[]; totalCount: number };
  /** How many players an entry of the list stands for. */
  playersEach: number;
}

/** Who has signed up so far. New ones show while the player is at the top of the list. */
export class SignedList extends Component {
  open<K extends EventKey, Item>(source: Source<K, Item>) {
    this.list.open(async (count) => {
      const reply = await replyTo({ send: () => source.ask(count + 1), answer: source.answer });
      if (!reply.answer) return undefined;
      const { items, totalCount } = source.read(...reply.answer);
      this.part("lb_signplayer", Label).text = `参赛人数：${source.playersEach * totalCount}`;
      return { items, isLast: count + items.length >= totalCount };
    });
    this.schedule(this.list.refresh, REFRESH_SECONDS);
  }

  get list() {
    return this.part("list", PagedList);
  }
}
