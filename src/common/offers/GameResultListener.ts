import { EContinueType } from "../../cards/GameEnums";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { Component } from "../../engine";
import type { GameZoneInfo } from "../../wire/messages";
import { NO_GOLD, offerWayOn } from "../zones/shortOfGold";

const { Guandan } = EventDefs;
const { game_result } = PrefabConf.Guandan;

/** What asks for the offers after a deal: the result as it opens, or a player who wants to go on without the gold. */
interface OfferRequest {
  first?: boolean;
  continueGame?: boolean;
}

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.show_over_pop": [request: OfferRequest];
  }
}

const play = (zoneInfo: GameZoneInfo) =>
  EventMgr.emit(Guandan.matching_game, { param: EContinueType.eByUserHistory, zoneInfo });

/** The result opens a moment later, and then at once. */
const fetchResult = () => bundleMgr.preloadPrefab(game_result.path);

/** The place of the offers after a deal. Until there are any, a player who lacks the gold to go on is led elsewhere. */
export class GameResultListener extends Component {
  override onEnable() {
    listen(this, {
      [Guandan.game_over]: fetchResult,
      [Guandan.show_over_pop]: ({ continueGame }) => {
        if (offerWayOn(play) || !continueGame) return;
        kl.POPLAYER_MGR?.showToast(NO_GOLD);
        EventMgr.emit(Guandan.exit_go_hall_scene);
      },
    });
  }
}
