/*
 * Lays out the full screen with the standings of a duplicate room: the teams' scores on top, a
 * table on either side, the deals in the middle and the buttons below. BuddyRoomStandingDuplicate
 * finds the nodes by name, moves and scales tables, deals and teams to the width of the screen,
 * and makes a copy of the row template for each deal. COLUMNS and DIRECTIONS come from there, so
 * that layout and lookups use the same names.
 */
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { type Edition, infoButton, outlined, type Palette, primaryButton } from "../../core/kit";
import {
  BlockInput,
  button,
  Layout,
  label,
  node,
  type PlaceBox,
  screen,
  scrollView,
  sprite,
  template,
  use,
} from "../../engine";
import { BuddyRoomStandingDuplicate, COLUMNS, DIRECTIONS } from "./BuddyRoomStandingDuplicate";
import { plateName } from "./plateName";
import type { Team } from "./teams";

/**
 * Both tables start at the same point, 812, 356, and lie on each other until fit moves them apart.
 * The last two buttons start hidden; offerMore shows the master one of them, depending on whether
 * all deals are played, so the row never holds more than two.
 */
export default ({ palette }: Edition) =>
  screen(
    BuddyRoomStandingDuplicate,
    node("buddyroom_standing_duplicate", [
      sprite("bg", "match/arena", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      button("btn_back", "buttons/back", { box: [44, 14, 88, 72], hold: "top left", click: "clickBtnClose" }),
      node("teams", { at: [812, 66], hold: "top" }, [
        team("red", -384),
        team("blue", 36),
        sprite("vs", "match/vs", { box: [-46, -30, 92, 92] }),
      ]),
      sprite("sheet", "panels/sheet", { box: [44, 140, 1536, 436], hold: "stretch" }),
      node("table1", { at: [812, 356] }, compass(1, palette)),
      node("table2", { at: [812, 356] }, compass(2, palette)),
      deals(palette),
      node(
        "buttons",
        { box: [812, 610, 0, 92], hold: "bottom", with: [use(Layout, { spacingX: 24, resize: true })] },
        [
          infoButton("btn_review", "复盘", { box: [0, 0, 300, 92], fontSize: 36, click: "clickBtnReview" }),
          infoButton("btn_roomdetail", "房间详情", {
            box: [0, 0, 300, 92],
            fontSize: 36,
            click: "clickBtnRoomDetail",
            active: false,
          }),
          primaryButton("btn_again", "再来一场", {
            box: [0, 0, 300, 92],
            fontSize: 36,
            click: "clickBtnAgain",
            guard: 3,
            active: false,
          }),
        ],
      ),
    ]),
  );

/**
 * The plates end 36 short of the middle on either side, while the sign between them reaches out to
 * 46. It overlaps both by 10 and therefore comes after them.
 */
function team(name: Team, left: number) {
  return sprite(name, `rooms/plate-${name}`, { box: [left, -48, 348, 96] }, [
    label("name", "", { box: [16, 23, 170, 46], fontSize: 36, color: "#FFFFFF", ...outlined(name) }),
    label("score", "", { box: [190, 14, 146, 66], fontSize: 52, color: "#FFE58B", ...outlined(name) }),
  ]);
}

/** Who sat where, around the middle of his table. */
const PLACES: readonly PlaceBox[] = [
  [64, -20, 152, 40],
  [-76, -92, 152, 40],
  [-216, -20, 152, 40],
  [-76, 54, 152, 40],
];

/**
 * PLACES is read by the index of the direction, so both lists must keep the order east, north,
 * west, south. The outermost labels reach 216 to each side, 432 in all, which has to stay within
 * the TABLE width that fit reckons with.
 */
const compass = (tableNo: number, { cream }: Palette) => [
  sprite("desk", "rooms/desk", { box: [-58, -37, 116, 74] }, [
    label("txt", `${tableNo}号桌`, {
      box: [12, 18, 92, 32],
      fontSize: 23,
      color: cream,
      ...outlined("green"),
    }),
  ]),
  ...DIRECTIONS.map((direction, index) =>
    sprite(`user_${direction}`, "hall/label", { box: PLACES[index]! }, [
      seatDirection("direction", { box: [2, 2, 36, 36] }),
      plateName("name", [94, 20]),
    ]),
  ),
];

function deals({ faint }: Palette) {
  const title = (text: string, left: number) =>
    label("title", text, { box: [left, 12, 180, 40], fontSize: 26, color: faint });
  // The width of 624 is repeated as DEALS in the component, where fit works out the scale from it;
  // change both together.
  return sprite("deals", "panels/inset", { box: [500, 164, 624, 384] }, [
    title("1号桌", 32),
    title("副数/级牌", 222),
    title("2号桌", 412),
    scrollView("rows", { box: [10, 60, 604, 310], layout: {} }, [template("row", row)]),
  ]);
}

/**
 * The height of 38 is only a start: showDeals stretches row, stripe and labels to share the list's
 * height. The two columns of a table have the same box, one aligned left and one right, and end at
 * 226 and 590, clear of the number between 232 and 372.
 */
const row = () =>
  node("row", { box: [0, 0, 604, 38] }, [
    sprite("stripe", "panels/plain", { box: [0, 0, 604, 38], color: "#FFFDF6" }),
    label("play_num", "", { box: [232, 0, 140, 38] }),
    ...COLUMNS.map(({ name, left, align }) => label(name, "", { box: [left, 0, 212, 38], align })),
  ]);
