/*
 * Lays out the dialog that offers gold for a video and ties its buttons to the methods of
 * VideoAdDialog by name. It holds the parts for different kinds of offer side by side, and
 * updateUI there switches on those that fit.
 */
import { dialog, type Edition, primaryButton, quietButton, secondaryButton } from "../core/kit";
import { digits, label, screen, sprite } from "../engine";
import { VideoAdDialog } from "./VideoAdDialog";

/** The way without a video, at the left. */
const OTHER_WAY = { box: [110, 446, 270, 92], fontSize: 36, guard: 1 } as const;

/**
 * btn_cancel and btn_take_broken share one box, so only one may be active: the second for help
 * after bankruptcy, the first otherwise. The gold and the free label overlap too, and the label
 * starts out inactive.
 */
export default ({ palette: { ink } }: Edition) =>
  screen(
    VideoAdDialog,
    dialog("videoad_dialog", { size: [820, 570], title: "免费领金币", close: "clickBtnX" }, [
      sprite("rays", "offers/rays", { box: [240, 70, 340, 340] }),
      sprite("heap", "icons/goods-gold-5", { box: [310, 116, 200, 172], fit: "contain" }),
      digits("gold", "0", { box: [210, 290, 400, 74], align: "center" }),
      label("free", "看段视频，金币免费领", {
        box: [160, 322, 500, 56],
        fontSize: 34,
        color: ink,
        active: false,
      }),
      label("tip", "", { box: [40, 376, 740, 50], fontSize: 28, color: ink }),
      quietButton("btn_cancel", "取消", { ...OTHER_WAY, click: "clickBtnCancel" }),
      secondaryButton("btn_take_broken", "直接领取", { ...OTHER_WAY, click: "clickBtnTakeBankrupt" }),
      primaryButton("btn_take", "免费领取", {
        box: [420, 446, 290, 92],
        fontSize: 36,
        icon: "icons/video",
        guard: 1,
        click: "clickBtnVideoAd",
      }),
    ]),
  );
