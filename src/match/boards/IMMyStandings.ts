/*
 * Gives StandingsPage the request to send, the event that answers it and the way to fill a row.
 * The event's name is also the type argument, so request, answer and the type that fill takes must
 * change together.
 */
import { EventDefs } from "../../core/EventDefs";
import type { Node } from "../../engine";
import { EInstMatchReqType } from "../../wire/matches";
import type { MyMatchStandings } from "../../wire/messages";
import { IMMyStandingsItem } from "./IMMyStandingsItem";
import { StandingsPage } from "./StandingsPage";

const { sb_standings } = EventDefs.Match;

/** The same, of those matches that players have built. */
export class IMMyStandings extends StandingsPage<typeof sb_standings> {
  protected override readonly request = EInstMatchReqType.eSBMyMatchStandings;
  protected override readonly answer = sb_standings;

  protected override fill(row: Node, standings: MyMatchStandings) {
    row.get(IMMyStandingsItem)!.updateItem(standings);
  }
}
