import { isShort, offersFor } from "../common/offers/offersFor";
import { type Stop, Walk } from "../common/offers/Walk";
import { lowerZone, offerLowerZone, sayShort } from "../common/zones/offerLowerZone";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { listen } from "../core/listen";
import { EStoreGoldFrom } from "../core/TypeDefs";
import { Component } from "../engine";
import type { GameZoneInfo } from "../wire/messages";

const { Dialog, Lobby } = EventDefs;

declare module "../core/EventDefs" {
  interface EventArgs {
    /** A player is short of gold for the zone that he wants to play in. */
    "Lobby.show_zone_pop": [want: { zoneInfo: GameZoneInfo }];
  }
}

/** Leads a player on who can't afford a zone. */
export class GameZoneListener extends Component {
  private readonly walk = new Walk();

  override onEnable() {
    listen(this, {
      [Lobby.show_zone_pop]: ({ zoneInfo }) => this.walk.follow(wayIntoZone(zoneInfo)),
      [Lobby.click_game_zone]: () => this.walk.end(),
      [Dialog.close_award_result_dialog]: () => this.walk.tellOfGrade(),
    });
  }

  override onDisable() {
    this.walk.end();
  }
}

const play = (zone: GameZoneInfo) => EventMgr.emit(Lobby.click_game_zone, zone);

/** Past all that is offered to him to a zone that he can afford. */
function* wayIntoZone(zoneInfo: GameZoneInfo): Generator<Stop, void> {
  const place = { zoneInfo, from: EStoreGoldFrom.eGameZoneItem };
  yield* offersFor(place, true);
  if (!isShort(place)) return;
  if (lowerZone(zoneInfo)) yield offerLowerZone(zoneInfo, play);
  else sayShort();
}
