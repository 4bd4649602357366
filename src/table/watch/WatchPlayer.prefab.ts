/*
 * Builds the node tree of one watched seat: the open hand, the played cards with a word that names
 * them, a row of marks beginning with the clock, and the name group. WatchPlayer finds these nodes
 * by path, such as "marks/clock" or "name/bg", so a name changed here must change there too. Their
 * final places come later, from WatchPlayer.takePlaces.
 */
import { EPlayerPos } from "../../cards/GameEnums";
import { rankIcon } from "../../common/players/RankIcon.prefab";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { edition, scrollLabel } from "../../core/kit";
import { Button, button, Layout, label, node, owned, type Place, sprite, use } from "../../engine";
import { PlayedCards } from "../seats/PlayedCards";
import { seatMarks } from "../seats/seatMarks";
import { WatchClock } from "./WatchClock";
import { WatchPlayer } from "./WatchPlayer";

/**
 * Indexed by the number of the seat's EPlayerPos, so the order must follow that enum.
 */
const CLOCK_ANGLES = [270, 0, 90, 180];

/** A seat of the watch table. Its buttons belong to the table. */
export function watchPlayer(pos: EPlayerPos) {
  // The bomb picture of cardType is only a start: WatchPlayer.nameCards sets the picture whenever
  // it shows the word.
  return node(`player_${pos}`, { with: [use(WatchPlayer)] }, [
    node("handCardNode"),
    node("playCardNode", { at: [0, 0], with: [use(PlayedCards, { namesBombs: false })] }),
    sprite("cardType", "replay/type-bomb", { at: [0, 0], active: false }),
    node("marks", { box: [0, 0, 0, 110], with: [use(Layout, { spacingX: 8, resize: true })] }, [
      owned(
        WatchClock,
        node("clock", { box: [0, 0, 110, 110], active: false }, [
          sprite("pointer", "replay/clock", { at: [55, 55], angle: CLOCK_ANGLES[pos]! }),
          label("lb_num", "", { box: [25, 30, 60, 50], fontSize: 34, color: "#7A2A08" }),
        ]),
      ),
      sprite("flagJiefeng", "replay/mark-relay", { at: [0, 55], active: false }),
      ...seatMarks([0, 55]),
    ]),
    playerName(pos),
  ]);
}

/** It looks the same when it can't be pressed. */
function namePlate(pos: EPlayerPos, place: Place) {
  const plate = button("bg", "hall/label", { ...place, click: "onClickPlayer", data: `${pos}` });
  // Replaced on this one button only, so others keep their look when WatchPlayer turns
  // interactable off.
  plate.get(Button)!.dress = () => {};
  return plate;
}

/** Who sits here, the place that he has reached, and the way to look from his seat. */
function playerName(pos: EPlayerPos) {
  const { cream } = edition().palette;
  const isOwn = pos === EPlayerPos.eSelfPlayer;
  // The other seats need 64 for the eye button. The own seat has none, so the height of the plate,
  // 40, is enough.
  const height = isOwn ? 40 : 64;
  const middle = height / 2;
  const isTurned = pos === EPlayerPos.eRightPlayer;
  // Left edges of the plate and of the eye button. The plate is 188 wide and the button 64, which
  // together fill the 252 of the box. The right player has them the other way round. The rank icon
  // is centred on the button's column (side - 30 + 62 = side + 32), as WatchPlayer.showRanking
  // shows the eye only while there is no rank.
  const [plate, side] = isTurned ? [64, 0] : [0, 188];
  return node("name", { box: [0, 0, 252, height] }, [
    namePlate(pos, { box: [plate, middle - 20, 188, 40] }),
    seatDirection("seat_direction", { box: [plate + 4, middle - 18, 36, 36] }),
    node("user", { box: [plate + 42, middle - 16, 140, 32] }, [scrollLabel("lb_username", { at: [70, 16] })]),
    rankIcon("flagRank", { box: [side - 30, middle - 30, 124, 60] }),
    !isOwn &&
      button(
        `btn_change_${pos}`,
        "buttons/round",
        { box: [side, 0, 64, 64], click: "onClickChangeWatcher", data: `${pos}`, active: false },
        [sprite("icon", "icons/glyph-eye", { box: [15, 14, 34, 34], fit: "contain", color: cream })],
      ),
  ]);
}
