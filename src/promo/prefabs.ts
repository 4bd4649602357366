import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { DailyBenefit } from "./DailyBenefit";
import type { ActivityContentDailyTask } from "./tasks/ActivityContentDailyTask";
import type { VideoAdLose } from "./VideoAdLose";
import type { VideoAdWin } from "./VideoAdWin";
import type { VideoSurpriseIncentiveFund } from "./VideoSurpriseIncentiveFund";

const { Hall } = PrefabConf;

declare module "../core/Screens" {
  interface Screens {
    "Hall/activity_content_daily_task": ActivityContentDailyTask;
    "Hall/daily_benefit": DailyBenefit;
    "Hall/charge/videoad_lose": VideoAdLose;
    "Hall/charge/videoad_win": VideoAdWin;
    "Hall/charge/video_win_surprise": VideoSurpriseIncentiveFund;
    "Hall/charge/video_lose_incentivefund": VideoSurpriseIncentiveFund;
  }
}

const offer = (load: Parameters<typeof withPictures>[1]) =>
  withPictures(["common", "offers", "goods", "cards"], load);

export const prefabs: Layouts = {
  [Hall.activity_content_daily_task.path]: withPictures(
    ["common", "activities"],
    () => import("./tasks/ActivityContentDailyTask.prefab"),
  ),
  [Hall.daily_benefit.path]: withPictures(
    ["common", "activities", "offers"],
    () => import("./DailyBenefit.prefab"),
  ),
  [Hall.videoad_lose.path]: offer(() => import("./VideoAdLose.prefab")),
  [Hall.videoad_win.path]: offer(() => import("./VideoAdWin.prefab")),
  [Hall.video_win_surprise.path]: offer(() => import("./VideoWinSurprise.prefab")),
  [Hall.video_lose_incentivefund.path]: offer(() => import("./VideoLoseIncentiveFund.prefab")),
};
