/*
 * Binds the shared standings page to the player's own matches: the base class sends the request,
 * waits for the event and calls fill for each row.
 */
import { EventDefs } from "../../core/EventDefs";
import type { Node } from "../../engine";
import { EInstMatchReqType } from "../../wire/matches";
import type { InstMatchStandings } from "../../wire/messages";
import { IMStandingsItem } from "./IMStandingsItem";
import { StandingsPage } from "./StandingsPage";

const { standings } = EventDefs.Match;

/** How the player has done in his last matches. */
export class IMStandings extends StandingsPage<typeof standings> {
  /**
   * Must be the request that the event below answers, since the base class pairs the two
   * unchecked.
   */
  protected override readonly request = EInstMatchReqType.eMatchStandings;
  protected override readonly answer = standings;

  protected override fill(row: Node, standings: InstMatchStandings) {
    row.get(IMStandingsItem)!.updateItem(standings);
  }
}
