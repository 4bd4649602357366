/*
 * Builds the table's background layer: watermark, room name, levels, base score with multiple,
 * rolling messages and the panels for special kinds of play. backLayer puts the tree together from
 * small builders and binds it to a GameBackUI component. Most texts start empty, and the panels
 * for a times card, a match round and a duplicate room start hidden, so the tree alone shows no
 * data of a deal. Node names are the keys by which parts are looked up and have to stay as they
 * are.
 */
import { rollMsg } from "../../common/RollMsg.prefab";
import type { Palette } from "../../core/kit";
import { Layout, label, node, owned, type PictureName, richText, sprite, use } from "../../engine";
import { GameBackUI } from "./GameBackUI";
import { TimesCardFloat } from "./TimesCardFloat";

/** Captions on the felt. */
const CAPTION = { fontSize: 21, color: "#BFE6D2", align: "left" } as const;

/** Lies behind the seats and fills the table. */
export function backLayer(name: string, { money }: Palette) {
  return owned(
    GameBackUI,
    node(name, [
      sprite("icon_watermark", "table/watermark", { active: false, opacity: 30 }),
      whatIsPlayed("watermark"),

      node("levelNode", { box: [132, 12, 174, 92], hold: "top left" }, [
        level("nd_selfLevel", "table/level-own", 0, "#B9281B"),
        level("nd_otherLevel", "table/level-other", 90, "#1D66AB"),
        sprite("level_flag", "table/level-turn", { box: [32, 78, 20, 18], active: false }),
      ]),
      sprite("nd_BasePoint", "panels/dark", { box: [320, 16, 168, 80], hold: "top left" }, [
        label("caption", "底分\n倍数", { box: [18, 8, 46, 66], ...CAPTION, lineHeight: 33 }),
        label("lb_baseScore", "", { box: [68, 8, 92, 32], fontSize: 24, color: "#FFFFFF", align: "left" }),
        label("lb_multiple", "", { at: [68, 57], anchor: [0, 0.5], fontSize: 28, color: "#FFD257" }),
      ]),
      label("lb_bomb_tip", "", { ...CAPTION, color: money }),
      rollMsg("nd_roll", { box: [0, 0, 290, 34] }),
      timesCard("times_card"),
      roundInfo(),
      duplicateInfo(),
    ]),
  );
}

/** The name of the room. Servers may send it in any dark colour. */
function whatIsPlayed(name: string) {
  // The width of 60 is only a start: with resize the plate follows its text, keeping 16 as
  // padding.
  const plate = use(Layout, { padding: 16, resize: true });
  return sprite(name, "table/name-plate", { box: [0, 0, 60, 38], with: [plate] }, [
    richText("lb_watermark", "", { fontSize: 24, bold: true }),
  ]);
}

/** In the place of the room's name. */
function timesCard(name: string) {
  const line = { fontSize: 22, align: "left" } as const;
  // Has its own component within the layer, and starts hidden while the room's name is visible.
  return owned(
    TimesCardFloat,
    sprite(name, "panels/dark", { box: [0, 0, 250, 38], active: false }, [
      sprite("icon", "goods/times-card", { box: [8, 2, 34, 34], fit: "contain" }),
      label("lb_times", "", { box: [50, 3, 76, 32], color: "#FFFFFF", ...line }),
      label("lb_timer", "", { box: [132, 3, 112, 32], color: "#FFD978", ...line }),
    ]),
  );
}

function level(name: string, picture: PictureName, left: number, color: string) {
  // Two of these, 84 wide at 0 and 90, fill the 174 of levelNode with a gap of 6. The "try" badge
  // reaches to 88 and 98, so it juts out over the lower right corner on purpose of its box.
  return sprite(name, picture, { box: [left, 0, 84, 92] }, [
    label("lb_level", "?", { box: [10, 34, 64, 48], fontSize: 46, color }),
    sprite("try", "panels/badge", { box: [54, 66, 34, 32], active: false }, [
      label("lb_try", "", { box: [2, 2, 30, 28], fontSize: 20, color: "#FFFFFF" }),
    ]),
  ]);
}

/** Which match this is, and what it tells of its round. */
function roundInfo() {
  // Minutes, colon and seconds have boxes of their own at 78, 116 and 126, so a changing digit
  // does not shift the others.
  const digits = { fontSize: 24, color: "#FFD257" } as const;
  // lb_match_info (40 to 70) and nd_timedown (48 to 80) share the lower strip. Whoever shows the
  // countdown has to leave the other text empty or hidden, or the two are drawn over each other.
  return sprite("nd_imTopInfo", "panels/dark", { box: [0, 0, 336, 80], active: false }, [
    label("lb_match_name", "", { box: [16, 8, 304, 30], ...CAPTION, fontSize: 24, color: "#FFFFFF" }),
    label("lb_match_info", "", { box: [16, 40, 304, 30], ...CAPTION, fontSize: 23 }),
    node("nd_timedown", { box: [16, 48, 170, 32], active: false }, [
      label("caption", "倒计时：", { box: [0, 0, 80, 32], ...CAPTION }),
      label("lb_min", "", { box: [78, 0, 38, 32], ...digits }),
      label("colon", ":", { box: [116, 0, 10, 32], ...digits }),
      label("lb_sec", "", { box: [126, 0, 38, 32], ...digits }),
    ]),
    label("lb_im_eliminate", "", { box: [186, 48, 138, 32], ...CAPTION, active: false }),
  ]);
}

/** The rules of a duplicate room. */
function duplicateInfo() {
  // The later fontSize wins over the 21 from CAPTION.
  const rule = { ...CAPTION, fontSize: 20 };
  // Lines follow every 22, at 2, 24, 46 and 68, though each box is 28 high; the last one ends at
  // 96, just inside the panel's 98.
  return sprite("nd_rule_info_duplicate", "panels/dark", { box: [0, 0, 296, 98], active: false }, [
    label("lb_roomNo", "", { box: [16, 2, 170, 28], ...rule }),
    label("title", "复式玩法", { box: [196, 2, 88, 28], fontSize: 20, color: "#FFD257" }),
    label("lb_play_num", "", { box: [16, 24, 264, 28], ...rule }),
    label("lb_double_downlevel", "", { box: [16, 46, 264, 28], ...rule }),
    label("lb_waning_cardnum", "", { box: [16, 68, 264, 28], ...rule }),
  ]);
}
