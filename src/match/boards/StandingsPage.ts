/*
 * Runs a page that gets its matches with a single request. On start it sets how rows are filled
 * and then opens the list, whose loader sends the subclass's request and waits for its event; the
 * rows then pass through the subclass's fill.
 */
import { PagedList } from "../../common/lists/PagedList";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { type Node, Sprite } from "../../engine";
import type { EInstMatchReqType } from "../../wire/matches";
import type { InstMatchStandings, MyMatchStandings } from "../../wire/messages";
import { MatchPage } from "../lists/MatchPage";

const { Match } = EventDefs;

/**
 * The event decides the type of the rows, so a subclass that names its event has to write a
 * matching fill.
 */
interface Answers {
  [Match.standings]: InstMatchStandings;
  [Match.sb_standings]: MyMatchStandings;
}

/** Lists the matches that the player has played, which come all at once. */
export abstract class StandingsPage<K extends keyof Answers> extends MatchPage {
  protected abstract readonly request: EInstMatchReqType;
  protected abstract readonly answer: K;
  protected abstract fill(row: Node, standings: Answers[K]): void;

  override start() {
    const list = this.part("body/sheet/list", PagedList<Answers[K]>);
    list.rows.fill = (row, standings, index) => {
      row.get(Sprite)!.picture = index % 2 ? "panels/inset" : "panels/row";
      this.fill(row, standings);
    };
    list.open(async () => {
      const { answer } = await replyTo<typeof Match.standings | typeof Match.sb_standings>({
        send: () => kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(this.request),
        answer: this.answer,
      });
      // A missing answer goes on to the list as undefined; one that comes is the last page too.
      return answer && { items: answer[0].standings as Answers[K][], isLast: true };
    });
  }
}
