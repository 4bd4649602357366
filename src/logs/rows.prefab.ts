/*
 * Builds the rows of the play logs, one layout for each kind of entry, which logRow picks by name.
 * Each row is owned by the component that fills it, and that component finds its parts by the node
 * names given here, such as user1 or lb_score. Renaming a node or a click method therefore means
 * changing the component as well. Rooms take the full width, while their deals are set in from
 * both sides.
 */
import { playerHead } from "../common/players/PlayerHead.prefab";
import { seatDirection } from "../common/players/SeatDirection.prefab";
import { shareDealButton } from "../common/shareDeal";
import { edition, infoButton, outlined, scrollLabel, secondaryButton } from "../core/kit";
import { kl } from "../core/kl";
import { button, type Children, label, type Node, node, owned, type PlaceBox, sprite, use } from "../engine";
import type { LogEntry } from "./LogEntry";
import { LogPlayer } from "./LogPlayer";
import { PlayLogsItem } from "./PlayLogsItem";
import { PlayLogsItemDuplicate } from "./PlayLogsItemDuplicate";
import { PlayLogsTableItem } from "./PlayLogsTableItem";
import { PlayLogsTableItemDuplicate } from "./PlayLogsTableItemDuplicate";

export const ROW_WIDTH = 1088;

/**
 * Places count from 0, but the nodes are named from user1 to user4.
 */
const SEATS = [0, 1, 2, 3];
/** What belongs to a room stands further in. */
const INDENT = 24;
/**
 * Set in on both sides: 1088 - 2 * 24 = 1040.
 */
const DEAL_WIDTH = ROW_WIDTH - 2 * INDENT;
const WHITE = "#FFFFFF";

/**
 * Typed by the kinds of LogEntry, so that a kind without a row doesn't compile. Each root node is
 * named after its kind.
 */
const rows: Record<LogEntry["kind"], () => Node> = {
  game: () =>
    owned(
      PlayLogsItem,
      sprite("game", "panels/row", { box: [0, 0, ROW_WIDTH, 122] }, [
        ...heading(),
        ...SEATS.map((at) => user(at, 222)),
        secondaryButton("btn_replay", "回放", {
          box: [924, 20, 146, 76],
          fontSize: 30,
          click: "onClickBtnReplay",
        }),
      ]),
    ),

  // The root has to be a sprite, because showRoom changes its picture when the room opens. The
  // last player ends at 22 + 3 * 238 + 232 = 968, before the button at 996.
  room: () =>
    owned(
      PlayLogsItem,
      sprite("room", "panels/row", { box: [0, 0, ROW_WIDTH, 124] }, [
        ...roomHeading(),
        ...SEATS.map((at) => user(at, 238, true)),
        check(24),
      ]),
    ),

  // The plates are red for table1 and blue for table2, in the order in which PlayLogsItemDuplicate
  // writes the teams. The second ends at 20 + 482 + 472 = 974, clear of the button.
  duplicate: () =>
    owned(
      PlayLogsItemDuplicate,
      sprite("duplicate", "panels/row", { box: [0, 0, ROW_WIDTH, 186] }, [
        ...roomHeading(),
        ...(["red", "blue"] as const).map((team, at) =>
          sprite(`table${at + 1}`, `rooms/plate-${team}`, { box: [20 + 482 * at, 56, 472, 114] }, [
            label("lb_score", "", {
              box: [12, 26, 84, 56],
              fontSize: 36,
              color: edition().palette.money,
              ...outlined(team),
            }),
            ...SEATS.map((seat) => member(seat)),
          ]),
        ),
        check(54),
      ]),
    ),

  deal: () => {
    // The players move closer together where a share button needs room. With it the last one ends
    // at 122 + 3 * 174 + 170 = 814, and the button starts at 816; without it he ends at 894, just
    // before the replay button at 898.
    const [step, fontSize] = kl.CONFIG.USE_SHARE ? [174, 20] : [194, 22];
    const look = { fontSize, hexColor: "#394271" };
    return owned(
      PlayLogsTableItem,
      deal("deal", 86, [
        label("lb_play", "", { box: [12, 20, 100, 42], fontSize: 26 }),
        ...SEATS.map((at) =>
          player(`user${at + 1}`, [122 + step * at, 0, step - 4, 82], look, [
            scrollLabel("name", { at: [0, 41] }),
            label("lb_score", "", { box: [step - 70, 20, 66, 42], fontSize: 27, align: "left" }),
          ]),
        ),
        ...shareDealButton(DEAL_WIDTH - 224, 4, "onClickBtnShare"),
        secondaryButton("btn_replay", "回放", {
          box: [DEAL_WIDTH - 142, 5, 130, 74],
          fontSize: 28,
          click: "onClickBtnReplay",
        }),
      ]),
    );
  },

  duplicateDeal: () => {
    // Sharing narrows the teams' step and both buttons. At a width of 110 review runs from 798 to
    // 908 and replay from 918 to 1028, which leaves 10 between them and 12 at the edge.
    const [step, width] = kl.CONFIG.USE_SHARE ? [310, 110] : [330, 130];
    return owned(
      PlayLogsTableItemDuplicate,
      deal("duplicateDeal", 98, [
        label("lb_play", "", { box: [8, 27, 92, 42], fontSize: 26 }),
        ...(["red", "blue"] as const).map((team, at) => teamOfDeal(team, 104 + step * at)),
        ...shareDealButton(DEAL_WIDTH - 322, 11, "onClickBtnShare"),
        infoButton("btn_review", "复盘", {
          box: [DEAL_WIDTH - 22 - 2 * width, 12, width, 74],
          fontSize: 28,
          click: "onClickBtnReview",
        }),
        secondaryButton("btn_replay", "回放", {
          box: [DEAL_WIDTH - 12 - width, 12, width, 74],
          fontSize: 28,
          click: "onClickBtnReplay",
        }),
      ]),
    );
  },
};

/** Each kind of entry has its row. */
export const logRow = (kind: string) => rows[kind as LogEntry["kind"]]();

/**
 * The time moves right in a room's row, from 250 to 440, because the room number stands between it
 * and the name.
 */
function heading(time = 250) {
  const { faint: color } = edition().palette;
  return [
    label("lb_name", "", { box: [24, 8, 220, 38], fontSize: 25, align: "left" }),
    label("lb_time", "", { box: [time, 8, 220, 38], fontSize: 23, align: "left", color }),
  ];
}

function roomHeading() {
  const { faint: color } = edition().palette;
  return [
    ...heading(440),
    label("lb_room", "", { box: [190, 8, 230, 38], fontSize: 23, align: "left", color }),
  ];
}

/**
 * Both room components have an onClickItem, which toggles the room, and showRoom turns the arrow.
 * The button is 76 high, so a top of 24 puts it in the middle of a row of 124.
 */
const check = (top: number) =>
  button("btn_check", "buttons/round-light", { box: [996, top, 76, 76], click: "onClickItem" }, [
    sprite("arrow", "icons/glyph-arrow", { at: [38, 36], scale: 0.9, color: edition().palette.faint }),
  ]);

/**
 * Values for LogPlayer's own fields, such as fontSize or room; what is left out keeps the default
 * there.
 */
type Look = Partial<LogPlayer>;

/**
 * LogPlayer needs a child called name. It does without head or lb_score, so a row may leave these
 * out where space is short.
 */
const player = (name: string, box: PlaceBox, look: Look, children: Children) =>
  node(name, { box, with: [use(LogPlayer, look)] }, children);

/** A head with name and score beside it. */
function user(at: number, step: number, hasSeat = false) {
  // The badge reaches 40 + 36 = 76, beyond the head's 66, so the text starts further right when
  // there is one.
  const left = hasSeat ? 86 : 78;
  return player(`user${at + 1}`, [22 + step * at, 44, step - 6, 72], {}, [
    playerHead("head", { box: [0, 2, 66, 66] }, hasSeat ? [badge(40)] : []),
    scrollLabel("name", { at: [left, 20] }),
    label("lb_score", "", { box: [left, 34, step - left - 10, 34], fontSize: 24, align: "left" }),
  ]);
}

/** A head with the name below it. */
const member = (at: number) =>
  player(
    `user${at + 1}`,
    [102 + 91 * at, 6, 90, 104],
    { fontSize: 20, room: 4, hexColor: WHITE, isCentred: true },
    [playerHead("head", { box: [14, 0, 62, 62] }, [badge(34)]), scrollLabel("name", { at: [45, 82] })],
  );

/**
 * The same offset counts across and down, which puts the badge over the head's lower right corner.
 */
const badge = (at: number) => seatDirection("badge", { box: [at, at, 36, 36] });

/**
 * The outer node keeps the full width and the sprite within it is set in, which is why the deal
 * components look for their parts under "row/".
 */
const deal = (name: string, height: number, children: Children) =>
  node(name, { box: [0, 0, ROW_WIDTH, height] }, [
    sprite("row", "panels/row", { box: [INDENT, 0, DEAL_WIDTH, height] }, children),
  ]);

/** What a deal has brought a team, and the four names. */
const teamOfDeal = (team: "red" | "blue", left: number) =>
  node(team === "red" ? "table1" : "table2", { box: [left, 0, 306, 96] }, [
    sprite("plate", `rooms/plate-${team}`, { box: [0, 16, 76, 64] }, [
      label("lb_score", "", {
        box: [6, 10, 64, 42],
        fontSize: 30,
        color: edition().palette.money,
        ...outlined(team),
      }),
    ]),
    ...SEATS.map((seat) =>
      player(
        `user${seat + 1}`,
        [88 + (seat % 2) * 112, 10 + (seat >> 1) * 38, 110, 38],
        { fontSize: 21, hexColor: "#2A3465" },
        [scrollLabel("name", { at: [0, 19] })],
      ),
    ),
  ]);
