import { strip } from "../../common/game/tableButtons";
import { BAR_HEIGHT } from "../../common/game/tablePlaces";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { dim, primaryButton, quietButton } from "../../core/kit";
import { button, label, node, screen, sprite } from "../../engine";
import { sortChips } from "../hand/GameBottomUI.prefab";
import { ManualModePanel } from "./ManualModePanel";

/** The highest column of a hand ends below the buttons. */
export default () =>
  screen(
    ManualModePanel,
    node("manual_panel", [
      dim(214),
      node("body", [
        sprite("player", "panels/counter", { box: [652, 106, 320, 56], hold: "top" }, [
          seatDirection("seat_direction", { box: [18, 10, 36, 36] }),
          label("lb_username", "", { box: [64, 8, 236, 40], fontSize: 28 }),
        ]),
        node("playCardBtnNode", { box: [586, 186, 452, 88], hold: "top", active: false }, [
          quietButton("btn_pass_card", "不出", {
            box: [0, 0, 200, 88],
            fontSize: 36,
            click: "onClickPassPlayCards",
          }),
          quietButton("btn_must_pass", "要不起", {
            box: [116, 0, 220, 88],
            fontSize: 36,
            click: "onClickPassPlayCards",
          }),
          primaryButton("btn_play_card", "出牌", {
            box: [232, 0, 220, 88],
            fontSize: 38,
            click: "onClickPlayCards",
          }),
        ]),
        node("handCardNode", { at: [0, 0], anchor: [0.5, 0] }),
        node("bar", [strip(BAR_HEIGHT), ...sortChips(1304)]),
      ]),
      button("btn_close", "buttons/close", {
        box: [1500, 14, 80, 80],
        hold: "top right",
        click: "onClickBtnClose",
      }),
    ]),
  );
