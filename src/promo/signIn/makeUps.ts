/*
 * Decides whether a missed day can be made up for and what it takes. The server's list holds one
 * entry for each make-up of the month, and the number already used picks the next. An entry with a
 * price leads to a dialog and a check of what the player owns, one without to a video; only then
 * is the caller's sign run.
 */
import { ownCountOf } from "../../common/items/ownCountOf";
import { AdMgr } from "../../common/videos/AdMgr";
import { watchVideo } from "../../common/videos/watchVideo";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { untilClosed } from "../../core/popups/untilClosed";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import type { MagicCountInfo } from "../../wire/messages";
import type { CalendarSignInService } from "./CalendarSignInService";

const { resignin } = ActionKeyDefs.ad;

/** For how many missed days a player may make up in a month: for none where there are no videos. */
export const makeUpsAllowed = (service: CalendarSignInService) =>
  kl.CONFIG.USE_VIDEO_AD ? service.getRetroSignInMagic().length : 0;

/**
 * Can fall below 0 where videos are off but days were made up for, so callers compare with 0
 * instead of testing for truth.
 */
export const makeUpsLeft = (service: CalendarSignInService) =>
  makeUpsAllowed(service) - service.getMyRetroSignInDayNo().length;

/** Has the player do what the next day costs that he makes up for, and then signs it. */
export async function earnMakeUp(
  day: number,
  service: CalendarSignInService,
  sign: (isEarned: boolean) => Promise<void>,
) {
  if (makeUpsLeft(service) <= 0) {
    kl.POPLAYER_MGR?.showCommonDialog1({ contentText: "本月补签次数已用完" });
    return;
  }
  // After two make-ups this reads index 2, the third price. The check above keeps the index within
  // the list.
  const next = service.getRetroSignInMagic()[service.getMyRetroSignInDayNo().length];
  const [price] = next?.magicCountInfo ?? [];
  if (price) {
    // False tells the claim that no video was watched for it.
    if (await agreesToPay(price)) await sign(false);
    return;
  }
  const { gold } = kl.DATACENTER.USER_DATA;
  const report = (step: keyof typeof resignin) => kl.REPORT_MGR.report(resignin[step], [day, gold]);
  await watchVideo(AdMgr.getSignAdConf(), report, () => sign(true));
}

async function agreesToPay({ count, magicInfo }: MagicCountInfo): Promise<boolean> {
  let agrees = false;
  const name = magicInfo?.magicName ?? "";
  const dialog = await kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `是否消耗${count}${name}补签`,
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.confirm,
    rightCallback: () => {
      agrees = true;
    },
  });
  // The answer is known only once the dialog has closed. Cancelling, closing it in another way or
  // having no dialog at all leaves agrees false, so nothing is spent.
  if (dialog) await untilClosed(dialog);
  // Looked up after the player has agreed, so it uses the count at that moment. Owning exactly the
  // price is enough; a price that names no item counts as lacking.
  const isLacking = agrees && (!magicInfo || ownCountOf(magicInfo) < count);
  if (isLacking) kl.POPLAYER_MGR?.showToast(`${name}不足`);
  return agrees && !isLacking;
}
