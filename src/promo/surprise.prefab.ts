/*
 * Builds the screen for a surprise reward inside the common video offer, with a row of award tiles
 * and a tip for ad cards. The result is a function, so nothing is laid out until it is called. The
 * goods node is 0 wide and centred on 640, and its layout resizes it to its tiles, so the row
 * stays centred for one tile or several. The tip is centred on 640 too.
 */
import { adCardTip } from "../common/videos/adCard.prefab";
import { edition } from "../core/kit/Edition";
import { AwardItem } from "../core/widgets/AwardItem";
import { Layout, label, node, owned, screen, sprite, template, use } from "../engine";
import { VideoSurpriseIncentiveFund } from "./VideoSurpriseIncentiveFund";
import { videoOffer } from "./videoOffer.prefab";

/** The same screen after a win and after a loss. */
export const surprise = (name: string, look: Parameters<typeof videoOffer>[1]) => () =>
  screen(
    VideoSurpriseIncentiveFund,
    videoOffer(name, look, [
      node(
        "goods",
        {
          box: [640, 118, 0, 300],
          anchor: [0.5, 0.5],
          with: [use(Layout, { spacingX: 14, resize: true })],
        },
        [template("item", item)],
      ),
      adCardTip("tip", { box: [474, 68, 332, 46] }),
    ]),
  );

/** 186 x 300 */
function item() {
  const { ink, alert } = edition().palette;
  // The item is a template, so its picture, count and name start empty. The rays come before the
  // award node and therefore lie behind the picture.
  return owned(
    AwardItem,
    sprite("item", "panels/tile", { box: [0, 0, 186, 300] }, [
      sprite("rays", "offers/rays", { box: [3, 20, 180, 180] }),
      node("award", { box: [0, 0, 186, 300] }, [
        sprite("icon", undefined, { box: [33, 50, 120, 120], fit: "contain" }),
        label("lb_cnt", "", { box: [10, 230, 166, 44], fontSize: 32, color: alert }),
      ]),
      node("name", { box: [0, 188, 186, 36] }, [
        label("txt", "", { box: [8, 0, 170, 36], fontSize: 27, color: ink }),
      ]),
    ]),
  );
}
