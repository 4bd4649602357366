import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EPopUpScene } from "../core/TypeDefs";

const { Hall } = PrefabConf;

/** Tells a screen that the player himself has opened it: nothing else opens when it closes. */
export const openedByHand = { from: EPopUpScene.eUserClick };

export function openDailyTasks() {
  kl.POPLAYER_MGR?.showPopup({
    path: Hall.activity_content_daily_task.path,
    componentName: "ActivityContentDailyTask",
    uiData: openedByHand,
  });
}

export function openCollect() {
  kl.POPLAYER_MGR?.showPopup({ path: Hall.collect.path, componentName: "Collect", uiData: openedByHand });
}

/** Gold for watching a video, so many times a day. */
export function openVideoAwards() {
  if (kl.DATACENTER.HALL_DATA.hallVideoBonusInfo?.keepCount) {
    kl.POPLAYER_MGR?.showPopup({ path: Hall.ad_reward_daily.path, componentName: "AdRewardDaily" });
  } else kl.POPLAYER_MGR?.showToast("今天视频奖励已领完，请明天再来~", 3);
}
