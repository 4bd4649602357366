import { PagedList } from "../../common/lists/PagedList";
import { partAfter } from "../../common/lists/partAfter";
import { type ArgsOf, EventDefs } from "../../core/EventDefs";
import { Component, Label } from "../../engine";
import type { RequestName } from "../../wire/requests";

const { Match } = EventDefs;

const REFRESH_SECONDS = 15;

/** How a screen asks for those who have signed up for its match. */
interface Source<K extends typeof Match.sign_player_list | typeof Match.sign_team_list> {
  matchId: number;
  ask(startNo: number): RequestName;
  answer: K;
  read(answer: ArgsOf<K>[0]): readonly unknown[];
  /** How many players an entry of the list stands for. */
  playersEach: number;
}

/** Who has signed up so far. New ones show while the player is at the top of the list. */
export class SignedList extends Component {
  open<K extends typeof Match.sign_player_list | typeof Match.sign_team_list>(source: Source<K>) {
    const { matchId, ask, answer, read, playersEach } = source;
    const fits = (part: ArgsOf<K>[0]) => !part.matchId || part.matchId === matchId;
    this.list.open(async (count) => {
      const part = await partAfter(count, { ask, answer, fits });
      if (!part) return undefined;
      const items = read(part);
      this.part("lb_signplayer", Label).text = `参赛人数：${playersEach * part.totalCount}`;
      return { items, isLast: count + items.length >= part.totalCount };
    });
    this.schedule(this.list.refresh, REFRESH_SECONDS);
  }

  get list() {
    return this.part("list", PagedList);
  }
}
