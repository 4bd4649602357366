import { PagedList } from "../../common/lists/PagedList";
import { type Question, replyTo } from "../../core/ask";
import type { ArgsOf, EventKey } from "../../core/EventDefs";
import { Component, Label } from "../../engine";
import { EGameGDMatchMsgHead } from "../../wire/heads";

const REFRESH_SECONDS = 15;

/** How a screen asks for those who have signed up, `startNo` being the first of a page, from 1. */
interface Source<K extends EventKey, Item> {
  type: number;
  ask(startNo: number): void;
  answer: K;
  read(...answer: ArgsOf<K>): { items: readonly Item[]; totalCount: number };
  /** How many players an entry of the list stands for. */
  playersEach: number;
}

/** Who has signed up so far. New ones show while the player is at the top of the list. */
export class SignedList extends Component {
  open<K extends EventKey, Item>(source: Source<K, Item>) {
    this.list.open(async (count) => {
      const reply = await replyTo(questionOf(source, count + 1));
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

const questionOf = <K extends EventKey>(source: Source<K, unknown>, startNo: number): Question<K> => ({
  head: EGameGDMatchMsgHead.eReqInstMatchData,
  type: source.type,
  send: () => source.ask(startNo),
  answer: source.answer,
});
