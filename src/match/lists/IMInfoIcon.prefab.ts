/*
 * Builds one row of a match list, in a wide or a square arrangement. What an official match and
 * one built by a player tell is laid over the same area, as are the two buttons of the way in and
 * the four views of the start. The row's components, `IMInfoIcon` and `CellStart`, choose what is
 * visible and find the nodes by name, so names and nesting here must agree with theirs.
 */
import { edition, infoButton, scrollLabel, secondaryButton } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
import { button, label, node, owned, richText, sprite, use } from "../../engine";
import { CellStart } from "./CellStart";
import { IMInfoIcon } from "./IMInfoIcon";

/** All stands beside the name. `x` is where the way in begins. */
const WIDE = {
  size: [1288, 112],
  middle: 54,
  x: 980,
  gift: { icon: [470, 24, 60, 60], title: [544, 20, 120, 32], name: [544, 70] },
  entrants: [470, 68],
  start: [750, 0],
} as const;

/** All stands below it. */
const SQUARE = {
  size: [964, 152],
  middle: 72,
  x: 656,
  gift: { icon: [116, 98, 38, 38], title: [160, 101, 90, 32], name: [256, 117] },
  entrants: [121, 105],
  start: [446, 40],
} as const;

/**
 * Both arrangements have the same keys, so the helpers below take either without asking which it
 * is.
 */
type Places = typeof WIDE | typeof SQUARE;

/** A row of a list of matches. */
export const matchRow = () => {
  // Chosen while the row is built; a row that exists keeps its arrangement.
  const places = isSquare() ? SQUARE : WIDE;
  const { size, middle, x } = places;
  const { paper } = edition().palette;
  // Shared by both buttons, as one at a time is active. Wide, it runs from 980 + 42 = 1022 to 1262
  // of 1288; square, from 698 to 938 of 964. Taking 40 from the middle centres its height of 80.
  const way = [x + 42, middle - 40, 240, 80] as const;
  // The row is a button itself, with the same click as `btn_signup`, so a press beside the small
  // button leads in as well.
  return owned(
    IMInfoIcon,
    button("im_info_icon", "panels/row", { box: [0, 0, ...size], click: "onClickSignup" }, [
      sprite("icon", undefined, { box: [14, middle - 44, 88, 88] }),
      scrollLabel("lbMatchName", { at: [122, 36] }),
      award(places),
      rules(places),
      start(places),
      sprite("line", "panels/plain", { box: [x, middle - 30, 2, 60], color: paper.shade }),
      secondaryButton("btn_signup", "参赛", {
        box: way,
        fontSize: 32,
        icon: "icons/ticket",
        click: "onClickSignup",
      }),
      infoButton("btn_teamtop", "查看 总排名", {
        box: way,
        fontSize: 32,
        click: "onClickTeamTop",
      }),
      sprite("lb_free", "panels/badge", { box: [x + 226, middle - 52, 68, 36] }, [
        label("txt", "免费", { box: [4, 0, 60, 32], fontSize: 21, color: "#FFFFFF" }),
      ]),
      sprite("flag_mymatch", "match/corner-mine", { at: [38, 14] }),
    ]),
  );
};

/**
 * Covers the whole row, so its children use the row's own coordinates. `rules` does the same, and
 * its icon at 121, 68 shares its place with the one here; the two must not show together.
 */
function award({ size, gift }: Places) {
  const { faint } = edition().palette;
  return node("inst_node", { box: [0, 0, ...size] }, [
    sprite("people", "icons/glyph-friends", { box: [121, 68, 26, 26], color: faint }),
    label("txtDescSignup", "", { box: [154, 62, 160, 36], align: "left", fontSize: 24, color: faint }),
    sprite("gift", "icons/gift", { box: gift.icon }),
    label("txt", "冠军奖励", { box: gift.title, align: "left", fontSize: 21, color: faint }),
    scrollLabel("lbPrize", { at: gift.name }),
  ]);
}

/**
 * In a wide row the entrants share the line of the ID: their label lands at 502, 62. In a square
 * one they move to a line below, at 153, 99.
 */
function rules({ size, entrants: [left, top] }: Places) {
  const { faint, sky } = edition().palette;
  const small = { align: "left", fontSize: 24, color: faint } as const;
  return node("self_node", { box: [0, 0, ...size] }, [
    sprite("id", "icons/glyph-info", { box: [121, 68, 26, 26], color: faint }),
    label("lb_matchid", "", { box: [154, 62, 140, 36], ...small }),
    label("lb_matchdesc", "", { box: [314, 62, 140, 36], ...small }),
    sprite("people", "icons/glyph-friends", { box: [left, top, 26, 26], color: faint }),
    label("lb_maxplayer", "", { box: [left + 32, top - 6, 200, 36], ...small, color: sky.shade }),
  ]);
}

/** Around the middle of the time's column. */
function start({ start: [left, top] }: Places) {
  const { ink, faint, alert, cream } = edition().palette;
  // `left` here is counted from the start node and hides the outer one. The boards span 28 to 90
  // and 110 to 172 with the colon between, which leaves 28 free on either side of the 200.
  const board = (name: string, text: string, left: number) =>
    sprite(name, "match/digit", { box: [left, 40, 62, 50] }, [
      label(text, "", { box: [4, 2, 54, 42], fontSize: 32, color: cream }),
    ]);
  // These four children are the keys of `PARTS` in `CellStart`. Each fills the same area, and
  // `show` leaves active the one that fits the moment.
  return node("start", { box: [left, top, 200, 108], with: [use(CellStart)] }, [
    node("nd_startTime", { fill: true }, [
      label("lb_date", "", { box: [0, 18, 200, 36], fontSize: 24, color: faint }),
      label("lb_time", "", { box: [0, 50, 200, 44], fontSize: 32, color: ink }),
    ]),
    node("nd_time_down", { fill: true }, [
      label("txt", "距开赛", { box: [0, 8, 200, 32], fontSize: 21, color: faint }),
      board("bg_time1", "lb_min", 28),
      label("colon", ":", { box: [90, 42, 20, 42], fontSize: 32, color: ink }),
      board("bg_time2", "lb_sec", 110),
    ]),
    node("nd_started", { fill: true }, [
      label("txt", "已开赛", { box: [0, 14, 200, 42], fontSize: 30, color: alert }),
      label("lb_time", "", { box: [0, 56, 200, 34], fontSize: 23, color: faint }),
    ]),
    node("nd_rank", { fill: true }, [
      richText("lb_rank", "", { box: [0, 30, 200, 46], fontSize: 32, color: ink }),
    ]),
  ]);
}
