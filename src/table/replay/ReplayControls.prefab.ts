/*
 * Builds the node tree that ReplayControls works on: step buttons with a progress bar, a row of
 * tools and a pointing finger. The steps, the speed toggles, the tool chips and the finger start
 * inactive, and ReplayControls switches them on by path, so the names here must match its paths.
 * The click strings likewise name its methods.
 */
import { chip } from "../../common/game/tableButtons";
import {
  button,
  Layout,
  label,
  node,
  owned,
  type PictureName,
  progressBar,
  sprite,
  ToggleGroup,
  toggle,
  use,
} from "../../engine";
import { ReplayControls } from "./ReplayControls";

/** On the bar below the table, which is 78 high. */
export const replayControls = () =>
  owned(
    ReplayControls,
    node("replay", [
      node("steps", { box: [300, 672, 768, 78], hold: "bottom left", active: false }, [
        control("btn_rewind", "replay/glyph-back", 0, 62, "onClickRewind"),
        control("btn_pause", "icons/glyph-pause", 74, 70, "onClickPlay"),
        control("btn_forward", "replay/glyph-next", 156, 62, "onClickFastForward"),
        progressBar("ProgressBar", { box: [248, 24, 520, 28], anchor: [0, 0.5] }),
      ]),
      node(
        "tools",
        {
          box: [1580, 681, 0, 58],
          anchor: [1, 0.5],
          hold: "bottom right",
          with: [use(Layout, { spacingX: 12, resize: true })],
        },
        [
          node(
            "ToggleSpeed",
            {
              box: [0, 0, 328, 58],
              with: [use(ToggleGroup), use(Layout, { spacingX: 8 })],
              active: false,
            },
            [1, 2, 4, 8].map(speed),
          ),
          tool("btn_change_desk", "换桌", 130, "clickBtnChangeDesk"),
          tool("btn_manual", "手动复盘", 158, "clickBtnManualMode"),
          tool("btn_goback", "撤回", 130, "clickBtnGoBack"),
          tool("btn_autogame", "自动复盘", 158, "clickBtnAutoGameMode"),
          tool("btn_replay", "本局回放", 158, "clickBtnOverReplay"),
        ],
      ),
      sprite("finger", "icons/finger", { at: [812, 375], scale: 0.8, active: false }),
    ]),
  );

function control(name: string, icon: PictureName, left: number, size: number, click: string) {
  // The insets and the icon fill the width, 0.23 + 0.54 + 0.23 = 1: a button of 70 has an edge of
  // 16.1 and an icon of 37.8.
  const [edge, side] = [0.23 * size, 0.54 * size];
  return button(name, "buttons/round", { box: [left, 38 - size / 2, size, size], click }, [
    sprite("icon", icon, { box: [edge, edge - 2, side, side], fit: "contain" }),
  ]);
}

function speed(times: number, index: number) {
  const face = (picture: PictureName) =>
    sprite("face", picture, { box: [0, 0, 76, 58] }, [
      label("txt", `${times}倍`, { box: [6, 6, 64, 42], fontSize: 26, color: "#6A2E05" }),
    ]);
  // The index is sent, not the speed: Toggle8 sends "3", which onClickSpeedToggle looks up in
  // SPEEDS. Both lists must keep the same order.
  return toggle(`Toggle${times}`, {
    box: [0, 0, 76, 58],
    on: face("buttons/chip-on"),
    off: face("buttons/chip"),
    click: "onClickSpeedToggle",
    data: `${index}`,
  });
}

/**
 * Left and top are 0 for each chip, because the Layout of the tools node places them.
 */
const tool = (name: string, text: string, width: number, click: string) =>
  chip(name, text, { box: [0, 0, width, 58], click, active: false });
