/*
 * Builds the node tree of the lesson, which GuideManager then drives and placeGuide lays out. Both
 * find the nodes by name and path, such as "teacher/bubble/txt" or "bottom/tip_btn_sort", so a
 * renamed or moved node has to change there too. Texts that vary by step start empty and are
 * filled when a scene is shown.
 */
import { type Edition, quietButton } from "../../core/kit";
import { label, node, type Place, screen, sprite, use } from "../../engine";
import { GuideManager } from "./GuideManager";
import { HollowMask } from "./HollowMask";

/** They cover the screen around one button: above, below, left and right of it. */
const SHIELDS = 4;

/**
 * `tip` is defined below, which works since the tree is built only when this is called. "finger"
 * is placed from outside while its child "hand" sways, so neither movement overwrites the other.
 */
export default ({ palette }: Edition) =>
  screen(
    GuideManager,
    node("game_guide", [
      node("HollowMask", { with: [use(HollowMask)] }),
      node(
        "shields",
        Array.from({ length: SHIELDS }, (_, i) => node(`shield_${i}`)),
      ),
      sprite("seqbomb_select", "table/fire-rim", { box: [0, 0, 300, 300] }),
      node("teacher", { box: [0, 0, 600, 184], anchor: [0, 1] }, [
        sprite("cat", "guide/cat", { box: [0, 0, 136, 184] }),
        sprite("bubble", "panels/bubble", { box: [148, 12, 300, 96], anchor: [0, 0.5] }, [
          label("txt", "", { at: [150, 38], fontSize: 32, color: palette.ink }),
        ]),
      ]),
      tip("playTip"),
      node("bottom", [tip("tip_btn_sort", "点击“一键理牌”", { at: [306, 35], hold: "right", angle: 90 })]),
      node("finger", { box: [0, 0, 96, 96], anchor: [0.35, 0.94] }, [
        sprite("hand", "icons/finger", { box: [0, 0, 96, 96] }),
      ]),
      quietButton("btn_leave", "退出教学", { box: [0, 0, 184, 72], fontSize: 28, click: "clickLeave" }),
    ]),
  );

/** Points down unless told otherwise. */
const tip = (name: string, text = "", arrow: Place = { at: [150, 76], hold: "bottom" }) =>
  sprite(name, "guide/tip", { box: [0, 0, 300, 74] }, [
    sprite("arrow", "guide/tip-arrow", arrow),
    label("txt", text, { at: [150, 33], fontSize: 28, color: "#6A2E05" }),
  ]);
