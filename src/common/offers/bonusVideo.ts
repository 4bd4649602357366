import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import type { Component } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EAdAwardType, EBonusListType } from "../../wire/bonuses";
import { AdMgr } from "../videos/AdMgr";
import { claimVideoAward } from "./claimBonus";

const { Ad, Guandan } = EventDefs;
const { gameend } = ActionKeyDefs.ad;

/** By which number the reports know the deal after which gold was offered for a video. */
export const WIN_VIDEO = 1;
export const LOSE_VIDEO = 2;

interface Bonus {
  video: typeof WIN_VIDEO | typeof LOSE_VIDEO;
  award: EAdAwardType;
  afterAd: boolean;
}

/** How the gold is claimed, by the kind of its list. */
const BONUSES: Partial<Record<number, Bonus>> = {
  [EBonusListType.eNoGoldVideoAdGift]: {
    video: LOSE_VIDEO,
    award: EAdAwardType.eNotEnoughAddWithAd,
    afterAd: false,
  },
  [EBonusListType.eWinVideoAdGold]: {
    video: WIN_VIDEO,
    award: EAdAwardType.eWinVideoAdGold,
    afterAd: false,
  },
  [EBonusListType.eWinDirectGold]: {
    video: WIN_VIDEO,
    award: EAdAwardType.eWinDirectGold,
    afterAd: true,
  },
};

export const bonusGold = () => kl.DATACENTER.GAME_DATA.overBonusInfo?.item[0]?.magicData ?? 0;

export function reportBonusVideo(step: keyof typeof gameend, video: number) {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const zoneId = GAME_DATA.zoneInfo?.zoneAdaptID ?? 0;
  kl.REPORT_MGR.report(gameend[step], [zoneId, USER_DATA.gold, video, bonusGold()]);
}

/** Shows the video for which gold was offered after the deal. Who holds an ad card needs none. */
export function playBonusVideo(owner: Component) {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const bonus = BONUSES[GAME_DATA.overBonusInfo?.reqType ?? 0];
  if (!bonus) return;
  if (USER_DATA.isAdCardValid()) return claim(bonus);
  const { adId, tag } = bonus.video === WIN_VIDEO ? AdMgr.getWinAdConf() : AdMgr.getLoseAdConf();
  const report = (step: keyof typeof gameend) => () => reportBonusVideo(step, bonus.video);
  const end = (act: () => void) => () => {
    stop();
    act();
  };
  // Another video may end only now.
  const own = (act: () => void) => (heard: string) => {
    if (heard === tag) act();
  };
  const stop = listen(owner, {
    [Ad.videoad_load_succ]: own(report("loadsuccess")),
    [Ad.videoad_sharepage_load_succ]: own(report("fallbacksharepage")),
    [Ad.videoad_canceled]: own(end(report("canceled"))),
    [Ad.videoad_finished]: own(end(() => claim(bonus))),
  });
  AdMgr.showVideoAd(adId, tag);
}

/** Once; the gold comes by itself. */
function claim({ video, award, afterAd }: Bonus) {
  const { GAME_DATA } = kl.DATACENTER;
  const offer = GAME_DATA.overBonusInfo;
  if (!offer) return;
  reportBonusVideo("finished", video);
  claimVideoAward(award, {
    strParam1: String(GAME_DATA.zoneInfo?.zoneAdaptID ?? 0),
    adIdx: Number(offer.param) || 0,
    afterAd,
  });
  GAME_DATA.removeGamePopInfo(offer);
  GAME_DATA.overBonusInfo = undefined;
  if (video === LOSE_VIDEO) EventMgr.emit(Guandan.lose_gold_have_see_thefirst_ad);
  EventMgr.emit(Guandan.update_gamedesk_normal_btn);
}
