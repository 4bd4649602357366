import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { AdMgr } from "./AdMgr";
import type { AdUnit } from "./adUnits";
import type { VideoNews } from "./Video";

const { Ad } = EventDefs;

const STEPS = {
  [Ad.videoad_load_succ]: "loadsuccess",
  [Ad.videoad_sharepage_load_succ]: "fallbacksharepage",
  [Ad.videoad_finished]: "finished",
  [Ad.videoad_canceled]: "canceled",
} as const;
type Step = "click" | (typeof STEPS)[keyof typeof STEPS];

const stepOf = (news: VideoNews) => (news === Ad.videoad_click ? undefined : STEPS[news]);

/**
 * Shows the video of a place, and rewards who has watched it: once, though the word of it may come when nobody waits
 * for it any more. Who holds an ad card has no need to watch. Says whether the reward has had its turn.
 */
export async function watchVideo(
  { adId, tag }: AdUnit,
  report: (step: Step) => void,
  reward: () => unknown,
): Promise<boolean> {
  if (kl.DATACENTER.USER_DATA.isAdCardValid()) {
    report("finished");
    await reward();
    return true;
  }
  report("click");
  return new Promise((resolve) => {
    AdMgr.showVideoAd(adId, tag, async (news) => {
      const step = stepOf(news);
      if (step) report(step);
      if (step === "canceled") resolve(false);
      if (step !== "finished") return;
      await reward();
      resolve(true);
    });
  });
}
