/*
 * Builds the nodes that the end screens have in common, and the parts that can stand in their
 * outcome. The texts start empty and the title as a lost one; the code that opens a screen finds
 * the nodes by name and fills them, so a renamed node breaks that lookup. The click names have to
 * exist as methods on the screen's component.
 */
import { infoButton, primaryButton, quietButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import {
  BlockInput,
  type Children,
  Layout,
  label,
  type Node,
  node,
  type PlaceBox,
  sprite,
  use,
} from "../../engine";

/** The base of both ends: `outcome` stands beside each other in the middle, whatever of it there is. */
export function matchEnd(name: string, sure: string, outcome: Children): Node {
  // All is centred on x = 812: the title runs from 502 to 1122. The two rows start with no width
  // and grow with their children, so two buttons take 260 + 22 + 260 = 542, and three take 824.
  return node(name, [
    sprite("black_bg", "table/result-back-lose", { fill: true, fit: "cover", with: [use(BlockInput)] }),
    node("body", [
      sprite("rays", "table/result-rays", { at: [812, 340], scale: 2, active: false }),
      sprite("title", "match/title-lose", { box: [502, 4, 620, 204] }),
      label("lb_match_name", "", { box: [412, 210, 800, 44], fontSize: 30, color: "#FFE9C4" }),
      node(
        "outcome",
        {
          box: [812, 258, 0, 360],
          with: [use(Layout, { spacingX: 64, resize: true }), use(FittedPanel)],
        },
        outcome,
      ),
      node("buttons", { box: [812, 640, 0, 92], with: [use(Layout, { spacingX: 22, resize: true })] }, [
        quietButton("btn_save_rank", "保存战绩", { box: [0, 0, 260, 92], click: "onClickBtnSaveRank" }),
        infoButton("btn_topInfo", "查看排名", {
          box: [0, 0, 260, 92],
          active: false,
          click: "onClickUserTopInfo",
        }),
        primaryButton("btn_sure", sure, { box: [0, 0, 260, 92], fontSize: 38, click: "onClickBtnSure" }),
      ]),
    ]),
  ]);
}

/** For who has won no cup. */
export function wreath(children: Children = []) {
  return sprite("wreath", "match/wreath", { box: [0, 16, 360, 320] }, [
    label("lbCurRank", "", { box: [114, 120, 132, 52], fontSize: 42, color: "#2C4563" }),
    ...children,
  ]);
}

/** What the player's place has brought him. */
export function award(icon: PlaceBox, children: Children = []) {
  // Hidden until `showAward` finds an award. That function looks up `icon` and `lb_name`, so both
  // names must stay.
  return sprite("ndAward", "panels/tile", { box: [0, 40, 280, 280], active: false }, [
    sprite("icon", "match/points", { box: icon, fit: "contain" }),
    label("lb_name", "", { box: [20, 214, 240, 44], fontSize: 30, color: edition().palette.alert }),
    ...children,
  ]);
}
