import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { AdMgr } from "./AdMgr";
import type { AdUnit } from "./adUnits";

const { Ad } = EventDefs;

type Step = "click" | "loadsuccess" | "fallbacksharepage" | "finished" | "canceled";

/** Shows the video of a place, and says whether it was watched. Who holds an ad card has no need to. */
export function watchVideo({ adId, tag }: AdUnit, report: (step: Step) => void): Promise<boolean> {
  if (kl.DATACENTER.USER_DATA.isAdCardValid()) {
    report("finished");
    return Promise.resolve(true);
  }
  report("click");
  return new Promise((resolve) => {
    const on = (step: Step, act = () => {}) => {
      return (heard: string) => {
        if (heard !== tag) return;
        report(step);
        act();
      };
    };
    const end = (isWatched: boolean) => () => {
      stop();
      resolve(isWatched);
    };
    const stop = hear({
      [Ad.videoad_load_succ]: on("loadsuccess"),
      [Ad.videoad_sharepage_load_succ]: on("fallbacksharepage"),
      [Ad.videoad_finished]: on("finished", end(true)),
      [Ad.videoad_canceled]: on("canceled", end(false)),
    });
    AdMgr.showVideoAd(adId, tag);
  });
}
