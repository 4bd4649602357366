/*
 * Plays a pretend video as a dialog and tells its outcome through the two callbacks it is given.
 * showVideoAd answers true at once, while play runs on by itself: it reports the loading, waits
 * until the dialog is closed and only then reports success or eClose. Interstitials and banners
 * are refused.
 */
import { kl } from "../../core/kl";
import { EAdShowResult } from "../../core/phone/SdkConstants";
import type { AdSdk } from "../../core/phone/SdkFactory";
import { untilClosed } from "../../core/popups/untilClosed";
import { EPopNodeSiblingIndex } from "../../core/TypeDefs";

const { eClose, eFail, eLoadSuccess } = EAdShowResult;

/** Stands in for an ad service where there is none: the player says whether he has watched. */
export class TestVideo implements AdSdk {
  showVideoAd(_adCodeId: string, onSuccess: () => void, onFail: (code?: number) => void) {
    this.play(onSuccess, onFail);
    return true;
  }

  showInterstitialAd() {
    return false;
  }

  showBannerAd() {
    return false;
  }

  closeBannerAd() {}

  private async play(onSuccess: () => void, onFail: (code?: number) => void) {
    let isWatched = false;
    const dialog = await kl.POPLAYER_MGR?.showCommonDialog1({
      title: "模拟视频广告",
      contentText: "点击确定模拟成功看完。\n点击关闭模拟中途退出。",
      rightBtnText: "看完了",
      rightCallback: () => {
        // Only noted here; the success is told once the dialog has closed.
        isWatched = true;
      },
      siblingIndex: EPopNodeSiblingIndex.eAwardDialog,
      name: "TestVideo",
    });
    if (!dialog) return onFail(eFail);
    // onFail also carries news that is no failure, so a caller whose player quits early hears from
    // it twice: eLoadSuccess, then eClose.
    onFail(eLoadSuccess);
    await untilClosed(dialog);
    if (isWatched) onSuccess();
    else onFail(eClose);
  }
}
