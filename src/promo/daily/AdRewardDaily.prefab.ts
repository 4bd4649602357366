/*
 * Builds the dialog that offers gold and recorder items for a daily video, on the shared frame of
 * videoOffer. AdRewardDaily finds both cells by name under body/goods.
 */
import { offerCell } from "../../common/offers/offer.prefab";
import { adCardTip } from "../../common/videos/adCard.prefab";
import { Layout, node, screen, use } from "../../engine";
import { videoOffer } from "../videoOffer.prefab";
import { AdRewardDaily } from "./AdRewardDaily";

/**
 * The goods start with no width at 640 and grow to both sides, so they stay centred when one cell
 * is hidden.
 */
export default () =>
  screen(
    AdRewardDaily,
    videoOffer(
      "ad_reward_daily",
      { theme: "festive", title: "offers/title-video", prop: "icons/video", propWidth: 118 },
      [
        node(
          "goods",
          {
            box: [640, 112, 0, 322],
            anchor: [0.5, 0.5],
            with: [use(Layout, { spacingX: 14, resize: true })],
          },
          [offerCell("gold"), offerCell("recorder")],
        ),
        adCardTip("tip", { box: [474, 62, 332, 46] }),
      ],
    ),
  );
