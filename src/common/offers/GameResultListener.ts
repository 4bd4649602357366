import { EContinueType } from "../../cards/GameEnums";
import { isBonusList } from "../../cards/postGame";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { Component } from "../../engine";
import { EBonusListType } from "../../wire/kinds";
import type { GameZoneInfo, RspOtherBonusList } from "../../wire/messages";
import { NO_GOLD, offerWayOn } from "../zones/shortOfGold";

const { Ad, Guandan } = EventDefs;
const { Hall } = PrefabConf;
const { game_result } = PrefabConf.Guandan;

/** What asks for the offers after a deal: the result as it opens, or a player who wants to go on without the gold. */
interface OfferRequest {
  first?: boolean;
  continueGame?: boolean;
}

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.show_over_pop": [request: OfferRequest];
    /** The player has closed an offer of gold for a video. */
    "Ad.close_lose_videoadad": [offer: RspOtherBonusList];
  }
}

const play = (zoneInfo: GameZoneInfo) =>
  EventMgr.emit(Guandan.matching_game, { param: EContinueType.eByUserHistory, zoneInfo });

/** The result opens a moment later, and then at once. */
const fetchResult = () => bundleMgr.preloadPrefab(game_result.path);

/** The screens that offer gold for a video, by the kinds of their lists. */
const VIDEO_OFFERS: Partial<Record<number, typeof Hall.videoad_lose | typeof Hall.videoad_win>> = {
  [EBonusListType.eNoGoldVideoAdGift]: Hall.videoad_lose,
  [EBonusListType.eWinVideoAdGold]: Hall.videoad_win,
};

/** Says whether there was something to offer. */
function openVideoOffer(offer: RspOtherBonusList | undefined): boolean {
  const screen = VIDEO_OFFERS[offer?.reqType ?? 0];
  if (!offer || !screen) return false;
  kl.POPLAYER_MGR?.open(screen, offer);
  return true;
}

/** The place of the offers after a deal: first gold for a video, then a player who lacks the gold is led elsewhere. */
export class GameResultListener extends Component {
  private continuesGame = false;

  override onEnable() {
    const { GAME_DATA } = kl.DATACENTER;
    const reopen = () => openVideoOffer(GAME_DATA.overBonusInfo);
    listen(this, {
      [Guandan.game_over]: fetchResult,
      [Guandan.show_over_pop]: ({ continueGame = false }) => {
        this.continuesGame = continueGame;
        const waiting = GAME_DATA.getGamePopInfoQueue().filter(isBonusList);
        if (!openVideoOffer(waiting.find(({ reqType }) => VIDEO_OFFERS[reqType]))) this.leadOn();
      },
      [Ad.close_lose_videoadad]: () => this.leadOn(),
      [Guandan.play_win_videoad]: reopen,
      [Guandan.play_lose_videoad]: reopen,
    });
  }

  private leadOn() {
    if (offerWayOn(play) || !this.continuesGame) return;
    kl.POPLAYER_MGR?.showToast(NO_GOLD);
    EventMgr.emit(Guandan.exit_go_hall_scene);
  }
}
