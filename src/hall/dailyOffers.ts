import { askForBonuses } from "../common/offers/askForBonuses";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EPopUpScene } from "../core/TypeDefs";
import { EBonusReqType } from "../wire/bonuses";

const { Hall } = PrefabConf;

/** Tells a screen that the player himself has opened it: nothing else opens when it closes. */
export const openedByHand = { from: EPopUpScene.eUserClick };

export function openDailyTasks() {
  kl.POPLAYER_MGR?.open(Hall.activity_content_daily_task, openedByHand);
}

export function openCollect() {
  kl.POPLAYER_MGR?.open(Hall.collect, openedByHand);
}

/** As far as the server has told. */
export const hasVideoAwards = () =>
  kl.CONFIG.USE_VIDEO_AD && kl.DATACENTER.HALL_DATA.hallVideoBonusInfo?.prospect !== 0;

/** Gold for watching a video, so many times a day. */
export async function openVideoAwards() {
  const { HALL_DATA } = kl.DATACENTER;
  if (!HALL_DATA.hallVideoBonusInfo) await askForBonuses(EBonusReqType.eHallVideoAdList);
  const { hallVideoBonusInfo: awards } = HALL_DATA;
  if (!awards) return;
  if (awards.keepCount) kl.POPLAYER_MGR?.open(Hall.ad_reward_daily, openedByHand);
  else kl.POPLAYER_MGR?.showToast("今天视频奖励已领完，请明天再来~", 3);
}
