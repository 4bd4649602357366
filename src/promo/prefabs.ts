import { WX_FAVORITES, WX_SHARE } from "../common/offers/askToShare";
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { Activity } from "./activities/Activity";
import type { DailyBenefit } from "./DailyBenefit";
import type { AdRewardDaily } from "./daily/AdRewardDaily";
import type { HappySummer } from "./lottery/HappySummer";
import type { NewUserAssignedAward } from "./newcomers/NewUserAssignedAward";
import type { NewUserProtectDialog } from "./newcomers/NewUserProtectDialog";
import type { NewUserRegisterAward } from "./newcomers/NewUserRegisterAward";
import type { Collect } from "./sharing/Collect";
import type { ActivityContentDailyTask } from "./tasks/ActivityContentDailyTask";
import type { VideoAdLose } from "./VideoAdLose";
import type { VideoAdWin } from "./VideoAdWin";
import type { VideoSurpriseIncentiveFund } from "./VideoSurpriseIncentiveFund";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/activity": Activity;
    "Hall/activity_content_daily_task": ActivityContentDailyTask;
    "Hall/daily_benefit": DailyBenefit;
    "Hall/collect": Collect;
    "Hall/common/newuser_assigned_award": NewUserAssignedAward;
    "Hall/common/newuser_protect_dialog2": NewUserProtectDialog;
    "Hall/common/newuser_register_award": NewUserRegisterAward;
    "Hall/charge/ad_reward_daily": AdRewardDaily;
    "Hall/happy_summer": HappySummer;
    "Hall/charge/videoad_lose": VideoAdLose;
    "Hall/charge/videoad_win": VideoAdWin;
    "Hall/charge/video_win_surprise": VideoSurpriseIncentiveFund;
    "Hall/charge/video_lose_incentivefund": VideoSurpriseIncentiveFund;
  }
}

const offer = (load: Parameters<typeof withPictures>[1]) =>
  withPictures(["common", "offers", "goods", "cards"], load);

const ofSeason = (load: Parameters<typeof withPictures>[1]) =>
  withPictures(["common", "offers", "cards", "hall"], load);

/** They stand in the activity centre. */
const activityPages: Layouts = {
  [Hall.activity_content_text.path]: withPictures(
    ["common"],
    () => import("./activities/ActivityContentText.prefab"),
  ),
  [Hall.activity_content_share.path]: withPictures(
    ["common", "activities", "offers"],
    () => import("./activities/ActivityContentShare.prefab"),
  ),
  [Hall.activity_content_exchange_code.path]: withPictures(
    ["common", "goods", "offers"],
    () => import("./activities/ActivityContentExchangeCode.prefab"),
  ),
};

export const prefabs: Layouts = {
  ...activityPages,
  [Hall.activity.path]: withPictures(
    ["common", "start", "panels/page"],
    () => import("./activities/Activity.prefab"),
  ),
  [Hall.activity_content_daily_task.path]: withPictures(
    ["common", "activities"],
    () => import("./tasks/ActivityContentDailyTask.prefab"),
  ),
  [Hall.daily_benefit.path]: withPictures(
    ["common", "activities", "offers"],
    () => import("./DailyBenefit.prefab"),
  ),
  [Hall.collect.path]: ofSeason(() => import("./sharing/Collect.prefab")),
  [WX_FAVORITES]: ofSeason(() => import("./sharing/WxFavorites.prefab")),
  [WX_SHARE]: ofSeason(() => import("./sharing/WxShare.prefab")),
  [Hall.newuser_assigned_award.path]: offer(() => import("./newcomers/NewUserAssignedAward.prefab")),
  [Hall.newuser_protect_dialog2.path]: offer(() => import("./newcomers/NewUserProtectDialog.prefab")),
  [Hall.newuser_register_award.path]: offer(() => import("./newcomers/NewUserRegisterAward.prefab")),
  [Hall.ad_reward_daily.path]: offer(() => import("./daily/AdRewardDaily.prefab")),
  [Hall.happy_summer.path]: withPictures(
    ["common", "activities", "activities/summer", "offers"],
    () => import("./lottery/HappySummer.prefab"),
  ),
  [Hall.videoad_lose.path]: offer(() => import("./VideoAdLose.prefab")),
  [Hall.videoad_win.path]: offer(() => import("./VideoAdWin.prefab")),
  [Hall.video_win_surprise.path]: offer(() => import("./VideoWinSurprise.prefab")),
  [Hall.video_lose_incentivefund.path]: offer(() => import("./VideoLoseIncentiveFund.prefab")),
};
