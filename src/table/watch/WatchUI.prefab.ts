/*
 * Builds the node tree of the watch screen: background, four seats, an animation node and the bars
 * along the edges. The edition supplies the background and the palette, which goes through bars to
 * dealLine. The functions of the table find these nodes by path, such as bars/lb_playnum, so a
 * node can't be renamed or moved here alone. Some labels and the spectators' bar start inactive
 * and wait to be shown.
 */
import { GameAnim } from "../../common/effects/GameAnim";
import { chip, strip } from "../../common/game/tableButtons";
import { type Edition, type Palette, scrollLabel } from "../../core/kit";
import { BlockInput, button, label, node, type Place, screen, sprite, use } from "../../engine";
import { gameBackground } from "../desk/GameBgAdapt.prefab";
import { replayControls } from "../replay/ReplayControls.prefab";
import { watchPlayer } from "./WatchPlayer.prefab";
import { WatchUI } from "./WatchUI";
import { BAR_HEIGHT } from "./watchPlaces";

/** A table at which others play, with all hands open. */
export default (edition: Edition) =>
  screen(
    WatchUI,
    node("watch_ui", { with: [use(BlockInput)] }, [
      gameBackground("bg_game", edition),
      node("body", [watchPlayer(1), watchPlayer(2), watchPlayer(3), watchPlayer(0)]),
      node("gameAnimNode", { with: [use(GameAnim)] }),
      bars(edition.palette),
    ]),
  );

/** Along the upper and the lower edge. */
function bars(palette: Palette) {
  return node("bars", [
    strip(BAR_HEIGHT),
    button("btn_exit", "buttons/back", { box: [44, 14, 88, 72], hold: "top left", click: "onClickBtnBack" }),
    levelBar("nd_level13", "own", [1, 3], { box: [148, 8, 312, 88], hold: "top left" }),
    levelBar("nd_level24", "other", [2, 4], { box: [1268, 8, 312, 88], hold: "top right" }),
    ...dealLine(palette),
    watchBar(),
    replayControls(),
  ]);
}

/**
 * Names stand 32 apart, at y 32 and 64, one for each seat in the list. The seat number becomes
 * part of the node's name, as in lb_nickname_3.
 */
function levelBar(name: string, side: "own" | "other", seats: readonly number[], place: Place) {
  return node(name, place, [
    sprite("plate", `table/seat-plate-${side}`, { box: [40, 8, 272, 80] }),
    sprite("sign", `table/level-${side}`, { box: [0, 4, 78, 84], fit: "contain" }),
    label("lb_level", "?", {
      box: [9, 35, 60, 42],
      fontSize: 42,
      color: side === "own" ? "#B9281B" : "#1D66AB",
    }),
    ...seats.map((seat, i) => scrollLabel(`lb_nickname_${seat}`, { at: [96, 32 + 32 * i] })),
  ]);
}

/** Which deal is played, and by which rules; after it, what there is to wait for. */
function dealLine({ money }: Palette) {
  // Three labels share this box, so one at a time may be active: showTableEnd hides the other two
  // before it shows duplicate_gameover_tip.
  const line = { box: [240, 691, 880, 40], hold: "bottom", fontSize: 26 } as const;
  // lb_playnum and lb_replay_watermark share a corner as well; in a replay tellDeal writes an
  // empty number.
  return [
    label("lb_playnum", "", {
      box: [44, 691, 180, 40],
      hold: "bottom left",
      fontSize: 28,
      color: money,
      align: "left",
    }),
    label("lb_play_info", "", { ...line, color: PALE, active: false }),
    label("lb_wait_tips", "等待下一局", { ...line, color: money, active: false }),
    label("duplicate_gameover_tip", "", { ...line, color: money, active: false }),
    label("lb_replay_watermark", "", {
      box: [44, 691, 250, 40],
      hold: "bottom left",
      fontSize: 24,
      color: PALE,
      align: "left",
    }),
  ];
}

/**
 * Read only once the exported function runs, when the whole module has been evaluated, so it may
 * stand below dealLine.
 */
const PALE = "#DDF3E7";

/** What spectators of a friends' room have. */
function watchBar() {
  // Stays hidden until onBuddyRoomInfo or tellDeal shows it.
  return node("watch_node", { box: [1130, 672, 450, 78], hold: "bottom right", active: false }, [
    label("lb_watchnum", "", { box: [0, 19, 306, 40], fontSize: 24, color: PALE, align: "right" }),
    chip("btn_change_desk", "换桌", { box: [320, 9, 130, 58], click: "clickBtnChangeDesk" }),
  ]);
}
