/*
 * Builds the share page as a named node for another layout to place. Share finds the reward and
 * its words by name, so label_container and label_2 must keep theirs.
 */
import { edition, primaryButton } from "../../core/kit";
import { label, node, owned, sprite } from "../../engine";
import { Share } from "./Share";

/** 1118 x 530 */
export function share(name: string) {
  // Words, tile, icon and amount sit in label_container, which Share hides as a whole while no
  // reward is known. Picture and button stay.
  const { ink, alert } = edition().palette;
  // "as const" keeps align as the literal "left" instead of any string.
  const words = { fontSize: 29, color: ink, align: "left" } as const;
  return owned(
    Share,
    node(name, [
      sprite("rays", "offers/rays", { box: [20, 28, 460, 460] }),
      sprite("phone", "activities/share-phone", { box: [100, 34, 320, 440], fit: "contain" }),
      node("label_container", { box: [500, 70, 600, 280] }, [
        label("label_1", "分享到微信群后，其他用户通过该链接进入", { box: [0, 0, 590, 44], ...words }),
        label("label_3", "游戏，即可获得", { box: [0, 50, 590, 44], ...words }),
        sprite("tile", "panels/tile", { box: [50, 132, 460, 140] }),
        sprite("icon", "icons/goods-gold-5", { box: [82, 140, 140, 120], fit: "contain" }),
        label("label_2", "", { box: [236, 172, 250, 56], fontSize: 42, color: alert }),
      ]),
      primaryButton("btn_share", "分享到群", {
        box: [610, 394, 340, 96],
        fontSize: 38,
        icon: "icons/share",
        click: "clickBtnShare",
      }),
    ]),
  );
}
