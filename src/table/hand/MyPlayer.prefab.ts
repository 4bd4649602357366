import { edition, primaryButton, quietButton, secondaryButton } from "../../core/kit";
import { button, label, type Node, node, owned, sprite, use } from "../../engine";
import { turnClock } from "../seats/ClockNode.prefab";
import { PlayedCards } from "../seats/PlayedCards";
import { ShownCards } from "../seats/ShownCards";
import { seatMarks } from "../seats/seatMarks";
import { MyPlayer } from "./MyPlayer";

/** The own seat, as large as the screen. The table puts its parts in their places. */
export function myPlayer() {
  return owned(
    MyPlayer,
    node("self_player", [
      node("playCardNode", { at: MIDDLE, with: [use(PlayedCards)] }),
      node("handCardNode", { box: [0, 320, 1624, 430], anchor: [0.5, 0] }),
      ...seatMarks(),
      node("resultNode", { at: MIDDLE, with: [use(ShownCards)] }),
      node("nd_bomb", { at: [812, 520] }),
      sizeButton(),
      node("opts", [tip(), playBar(), tributeBar(), doubleBar()]),
      turnClock("clockNode", { at: [436, 240] }),
      node("autoTipBtn", { box: [682, 196, 260, 88], active: false }, [
        primaryButton("tip_bg", "取消托管", {
          box: [0, 0, 260, 88],
          fontSize: 34,
          icon: "icons/robot",
        }),
      ]),
    ]),
  );
}

const MIDDLE = [812, 240] as const;

const tip = () =>
  sprite("imgTipBg", "panels/dark", { box: [662, 212, 300, 56], active: false }, [
    label("tip_img", "", { box: [10, 6, 280, 44], fontSize: 28, color: edition().palette.cream }),
  ]);

const bar = (name: string, width: number, buttons: Node[]) =>
  node(name, { box: [812 - width / 2, 196, width, 88] }, buttons);

const at = (left: number, width: number, fontSize = 36) => ({ box: [left, 0, width, 88], fontSize }) as const;

const playBar = () =>
  bar("playCardBtnNode", 652, [
    quietButton("btn_pass_card", "不出", at(0, 190)),
    quietButton("btn_must_pass", "要不起", at(216, 220)),
    secondaryButton("btn_tip_card", "提示", at(216, 190)),
    primaryButton("btn_play_card", "出牌", at(432, 220, 38)),
  ]);

const tributeBar = () => bar("jingonBtnNode", 220, [primaryButton("btn_jinggong", "进贡", at(0, 220, 38))]);

const doubleBar = () =>
  bar("doubleBtnNode", 436, [
    quietButton("btn_nodouble", "不加倍", at(0, 190)),
    primaryButton("btn_double", "加倍", at(216, 220, 38)),
  ]);

const sizeButton = () =>
  button("btn_change_card", "buttons/round", { box: [1504, 18, 76, 76] }, [
    label("big", "大", { fontSize: 32, color: edition().palette.cream }),
    label("small", "小", { fontSize: 32, color: edition().palette.cream }),
  ]);
