/*
 * Describes the own seat as a tree of nodes around MyPlayer: places for played and shown cards,
 * the hand, and the bars for playing, tribute and doubling. The bars, the tip and autoTipBtn get
 * just a size here, from OWN_ROW; takeRow puts them in their places later. Node names are also the
 * paths by which the seat finds its parts, as in opts/playCardBtnNode, so a node that is renamed
 * or moved to another parent is lost to that code.
 */
import { OWN_ROW } from "../../common/game/tablePlaces";
import { edition, primaryButton, quietButton, secondaryButton } from "../../core/kit";
import { button, label, node, owned, type Size, sprite, use } from "../../engine";
import { turnClock } from "../seats/ClockNode.prefab";
import { PlayedCards } from "../seats/PlayedCards";
import { ShownCards } from "../seats/ShownCards";
import { seatMarks } from "../seats/seatMarks";
import { MyPlayer } from "./MyPlayer";
import { TurnCall } from "./TurnCall";

const { double, mustPass, tribute, trust, turn } = OWN_ROW;

/** The own seat, as large as the screen. The table puts its parts in their places. */
export function myPlayer() {
  // The order of siblings counts: ground comes after playCardNode and before handCardNode, which
  // keeps the effects between the two.
  return owned(
    MyPlayer,
    node("self_player", [
      node("playCardNode", { at: [0, 0], with: [use(PlayedCards)] }),
      // Where the effects of others' plays are shown: over all that has been played, and under what the player touches.
      node("ground"),
      node("handCardNode", { at: [0, 0], anchor: [0.5, 0] }),
      ...seatMarks(),
      node("resultNode", { at: [0, 0], with: [use(ShownCards)] }),
      node("nd_bomb", { at: [812, 520] }),
      sizeButton(),
      node("opts", [tip(), playBar(), tributeBar(), doubleBar()]),
      owned(TurnCall, turnClock("clockNode")),
      node("autoTipBtn", { ...sized(trust.cancel), active: false }, [
        primaryButton("tip_bg", "取消托管", { ...sized(trust.cancel), fontSize: 34, icon: "icons/robot" }),
      ]),
    ]),
  );
}

const sized = ({ width, height }: Size) => ({ box: [0, 0, width, height] }) as const;

const tip = () =>
  sprite("imgTipBg", "panels/dark", { ...sized(tribute.tip), active: false }, [
    label("tip_img", "", {
      box: [10, 6, tribute.tip.width - 20, 44],
      fontSize: 28,
      color: edition().palette.cream,
    }),
  ]);

const at = (left: number, width: number, fontSize = 36) =>
  ({ box: [left, 0, width, turn.buttons.height], fontSize }) as const;

/**
 * Two sets of buttons share this bar: btn_must_pass, centred, stands alone for a player who can't
 * beat the table, the other three serve a free choice. The pass button ends at 190 and the tip
 * button starts at 216, a gap of 26.
 */
function playBar() {
  const { width } = turn.buttons;
  const alone = mustPass.buttons.width;
  return node("playCardBtnNode", sized(turn.buttons), [
    quietButton("btn_pass_card", "不出", at(0, 190)),
    quietButton("btn_must_pass", "要不起", at((width - alone) / 2, alone)),
    secondaryButton("btn_tip_card", "提示", at(216, 190)),
    primaryButton("btn_play_card", "出牌", at(width - 220, 220, 38)),
  ]);
}

const tributeBar = () =>
  node("jingonBtnNode", sized(tribute.buttons), [
    primaryButton("btn_jinggong", "进贡", at(0, tribute.buttons.width, 38)),
  ]);

const doubleBar = () =>
  node("doubleBtnNode", sized(double.buttons), [
    quietButton("btn_nodouble", "不加倍", at(0, 190)),
    primaryButton("btn_double", "加倍", at(double.buttons.width - 220, 220, 38)),
  ]);

/**
 * Neither label has a place of its own, so they would overlap; showSizeButton keeps one of them
 * active.
 */
const sizeButton = () =>
  button("btn_change_card", "buttons/round", { box: [0, 0, 76, 76] }, [
    label("big", "大", { fontSize: 32, color: edition().palette.cream }),
    label("small", "小", { fontSize: 32, color: edition().palette.cream }),
  ]);
