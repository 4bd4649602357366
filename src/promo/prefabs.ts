/*
 * Maps the path of each promotional screen to a loader for its layout, together with the picture
 * bundles it needs. The layouts come by dynamic import, so their code is not fetched before a
 * loader is called. Whoever adds a screen needs the same path here as the one it is opened by, and
 * the bundles its pictures come from.
 */
import { WX_FAVORITES, WX_SHARE } from "../common/offers/askToShare";
import { type LayoutLoader, type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";

/**
 * These entries carry their path as a property, while LUCKYDRAW_ODDS, WX_FAVORITES and WX_SHARE
 * are used as keys themselves.
 */
const { Hall, Public } = PrefabConf;

/** No other screen opens it yet. */
export const LUCKYDRAW_ODDS = "Hall/luckydraw_odds";

/**
 * The bundles shared by most of the offers. Leader passes through, so each entry keeps the type of
 * its own layout.
 */
const offer = <Leader>(load: LayoutLoader<Leader>) =>
  withPictures(["common", "offers", "goods", "cards"], load);

/**
 * Takes "hall" in place of "goods": Collect and WxFavorites show "hall/offer-collect".
 */
const ofSeason = <Leader>(load: LayoutLoader<Leader>) =>
  withPictures(["common", "offers", "cards", "hall"], load);

/** They stand in the activity centre. */
const activityPages = {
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
} satisfies Layouts;

/**
 * The activity pages come first, so an entry below with the same path would replace one of them.
 * "satisfies" checks each entry as a layout but keeps the exact keys and types for those who
 * import the map. Note that the key newuser_protect_dialog2 belongs to the layout
 * NewUserProtectDialog, without the 2.
 */
export const prefabs = {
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
  [LUCKYDRAW_ODDS]: withPictures(["common"], () => import("./wheel/LuckydrawOdds.prefab")),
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
  [Public.CommonDialog_videoad_dialog.path]: offer(() => import("./VideoAdDialog.prefab")),
  [Hall.video_win_surprise.path]: offer(() => import("./VideoWinSurprise.prefab")),
  [Hall.video_lose_incentivefund.path]: offer(() => import("./VideoLoseIncentiveFund.prefab")),
} satisfies Layouts;
