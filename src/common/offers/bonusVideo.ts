import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EAdAwardType, EBonusListType } from "../../wire/bonuses";
import type { RspOtherBonusList } from "../../wire/messages";
import { AdMgr } from "../videos/AdMgr";
import { watchVideo } from "../videos/watchVideo";
import { claimVideoAward } from "./claimBonus";

const { Guandan } = EventDefs;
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

/** Shows the video for which gold was offered after the deal. */
export async function playBonusVideo(): Promise<void> {
  const { overBonusInfo: offer, zoneInfo } = kl.DATACENTER.GAME_DATA;
  const bonus = BONUSES[offer?.reqType ?? 0];
  if (!offer || !bonus) return;
  const unit = bonus.video === WIN_VIDEO ? AdMgr.getWinAdConf() : AdMgr.getLoseAdConf();
  // The result has told of the tap itself.
  const report = (step: keyof typeof gameend) => step !== "click" && reportBonusVideo(step, bonus.video);
  await watchVideo(unit, report, () => claim(bonus, offer, zoneInfo?.zoneAdaptID));
}

/** The gold comes by itself. */
function claim({ video, award, afterAd }: Bonus, offer: RspOtherBonusList, zoneId = 0) {
  const { GAME_DATA } = kl.DATACENTER;
  claimVideoAward(award, { strParam1: String(zoneId), adIdx: Number(offer.param) || 0, afterAd });
  if (GAME_DATA.overBonusInfo !== offer) return;
  GAME_DATA.removeGamePopInfo(offer);
  GAME_DATA.overBonusInfo = undefined;
  if (video === LOSE_VIDEO) EventMgr.emit(Guandan.lose_gold_have_see_thefirst_ad);
  EventMgr.emit(Guandan.update_gamedesk_normal_btn);
}
