/*
 * Lays out the page for inviting friends: a grid of places for guests, the packet to be won, and
 * the share button. The places, the opened packet and the button start hidden, and the button has
 * no text yet, so they have to be set and turned on by name before the player sees them.
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { type Edition, primaryButton } from "../../core/kit";
import { Layout, label, node, owned, type PictureName, sprite, use } from "../../engine";
import { ActivityContentShare } from "./ActivityContentShare";

/**
 * The numbers end the names user_item1 to user_item8. Two rows of four fill the panel exactly: 4 ×
 * 180 + 3 × 16 = 768 wide and 2 × 186 + 14 = 386 high, so a third row would stick out.
 */
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8];

/** On narrow screens the component moves things together. */
export default ({ palette: { alert, ink } }: Edition) => {
  // Both states of the packet share one box and would cover each other, so one at a time should be
  // active.
  const packet = (name: string, picture: PictureName, text: string, active: boolean) =>
    sprite(name, picture, { box: [100, 46, 220, 280], fit: "contain", active }, [
      label("txt", text, { box: [-10, 288, 240, 44], fontSize: 28, color: alert }),
    ]);
  return owned(
    ActivityContentShare,
    node("activity_content_share", { box: [0, 0, 1256, 584] }, [
      label("title", "邀请好友进游戏领金币，满8人可再领最高5万金币哦~", {
        box: [228, 28, 800, 50],
        fontSize: 30,
        color: ink,
      }),
      node("award", { box: [828, 54, 420, 420] }, [
        sprite("rays", "offers/rays", { box: [0, 0, 420, 420] }),
        packet("ndRedPackage", "activities/packet", "最高5万金币", true),
        packet("ndRedPackageEd", "activities/packet-open", "已领取", false),
      ]),
      node(
        "ndUserPanel",
        {
          box: [48, 104, 768, 386],
          anchor: [0.5, 1],
          with: [use(Layout, { type: "grid", columns: 4, spacingX: 16, spacingY: 14 })],
        },
        SLOTS.map((number) =>
          sprite(`user_item${number}`, "panels/tile", { box: [0, 0, 180, 186], active: false }, [
            sprite("nobody", "heads/frame-plain", { box: [38, 14, 104, 104] }, [
              sprite("plus", "icons/glyph-plus", { box: [28, 28, 48, 48], color: "#C9B89A" }),
            ]),
            playerHead("ndHeader", { box: [38, 14, 104, 104], active: false }),
            label("labGoldNumber", "", { box: [10, 126, 160, 40], fontSize: 24 }),
            sprite("got", "activities/signed", { box: [140, -6, 48, 48], active: false }),
          ]),
        ),
      ),
      primaryButton("btn_share", "", {
        box: [908, 458, 260, 92],
        fontSize: 36,
        icon: "icons/share",
        active: false,
        guard: 1,
        click: "clickBtnShare",
      }),
    ]),
  );
};
