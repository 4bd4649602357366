/*
 * Lays out the room in which eight players gather at two tables before a duplicate match, with the
 * names of the teams, the room's number and rule, and the buttons to invite and get ready.
 * InviteDuplicateUI owns the screen and its buttons, while each seat belongs to an
 * InviteDuplicatePlayer that gets its number from here. Positions around a table are counted from
 * its middle, and those of marks and buttons from the seat.
 */
import { topMenu } from "../../common/game/TopMenu.prefab";
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { type Edition, infoButton, outlined, type Palette, primaryButton } from "../../core/kit";
import { BlockInput, button, editBox, Layout, label, node, owned, screen, sprite, use } from "../../engine";
import { LONGEST_TEAM_NAME } from "../../wire/rooms";
import { InviteDuplicatePlayer } from "./InviteDuplicatePlayer";
import { InviteDuplicateUI } from "./InviteDuplicateUI";
import { plateName } from "./plateName";
import type { Team } from "./teams";

/**
 * The blank button fills the screen and comes before the body, so it gets just the taps that
 * nothing in front of it takes. Both tables and the teams have the same middle, 812, 375, and lie
 * on each other until they are given places of their own.
 */
export default ({ palette, felt }: Edition) =>
  screen(
    InviteDuplicateUI,
    node("invite_duplicate_ui", [
      sprite("bg", felt, { fill: true, fit: "cover", with: [use(BlockInput)] }),
      button("blank", undefined, { fill: true, click: "clickNullNode" }),
      node("body", { box: [0, 0, 1624, 750] }, [
        table(1, palette),
        table(2, palette),
        node("teams", { at: [812, 375] }, [
          team("red", "红队"),
          sprite("vs", "match/vs", { box: [-80, -80, 160, 160] }),
          team("blue", "蓝队"),
        ]),
      ]),
      node(
        "buttons",
        { box: [812, 644, 0, 92], hold: "bottom", with: [use(Layout, { spacingX: 24, resize: true })] },
        [
          infoButton("btn_invite", "邀请好友", {
            box: [0, 0, 300, 92],
            icon: "icons/share",
            click: "onClickBtnInvite",
            guard: 1,
          }),
          primaryButton("btn_ready", "准备", {
            box: [0, 0, 300, 92],
            fontSize: 36,
            click: "onClickBtnReady",
            guard: 1,
          }),
        ],
      ),
      top(palette),
    ]),
  );

/**
 * The number's node has no width of its own and starts at 260, the middle of the 520 wide plaque.
 * Its layout grows with the two labels, so the line fits a room number of any length.
 */
function top(palette: Palette) {
  const row = use(Layout, { resize: true });
  return node("top", [
    button("btn_back", "buttons/back", { box: [44, 14, 88, 72], hold: "top left", click: "clickBack" }),
    sprite("plaque", "panels/plaque", { box: [552, 10, 520, 104], hold: "top" }, [
      node("number", { box: [260, 8, 0, 48], with: [row] }, [
        label("txt", "房间号：", { fontSize: 32, color: palette.cream }),
        label("lb_no", "", { fontSize: 32, color: palette.money }),
      ]),
      label("lb_rule", "", { box: [32, 52, 456, 40], fontSize: 25, color: "#FFE0B8" }),
    ]),
    topMenu("topMenu", palette, { box: [1504, 12, 76, 76], hold: "top right" }, "right"),
  ]);
}

/** 232 x 76, around its middle. */
function team(name: Team, text: string) {
  // The edit box lies over the plate, a little wider at 260 against 232, and stays hidden until
  // the name is edited. Each plate passes its team as data, which lets one handler serve both.
  return node(name, { at: [0, 0] }, [
    button(
      "btn_edit",
      `rooms/plate-${name}`,
      { box: [-116, -38, 232, 76], click: "onClickEditTeamName", data: name },
      [
        label("txt", text, { box: [31, 14, 170, 46], fontSize: 34, color: "#FFFFFF" }),
        sprite("icon", "icons/glyph-edit", { box: [190, 22, 32, 32], color: "#FFFFFF" }),
      ],
    ),
    editBox("edit", "请输入队名", {
      box: [-130, -38, 260, 76],
      fontSize: 30,
      maxLength: LONGEST_TEAM_NAME,
      active: false,
    }),
  ]);
}

interface PlaceAtTable {
  /** From the middle of the table. */
  seat: readonly [x: number, y: number];
  /** From there the mark on the table, and the button for a robot. */
  mark: readonly [x: number, y: number];
  /**
   * Sideways only, at the height of the seat. For east and west it points to the middle of the
   * table: 246 - 104 is 142, and -246 + 104 is -142. North and south both have it on their left.
   */
  robot: number;
}

/** East, north, west and south. */
const AROUND: readonly PlaceAtTable[] = [
  { seat: [246, -4], mark: [-112, 4], robot: -104 },
  { seat: [0, -158], mark: [0, 116], robot: -104 },
  { seat: [-246, -4], mark: [112, 4], robot: 104 },
  { seat: [0, 142], mark: [0, -84], robot: -104 },
];

/** Around its middle. */
function table(tableNo: number, palette: Palette) {
  // Seats are numbered through both tables in the order of AROUND: index 2, west, is seat 3 at
  // table 1 and 4 + 2 + 1 = 7 at table 2.
  return node(`table${tableNo}`, { at: [812, 375] }, [
    sprite("desk", "rooms/desk", { box: [-206, -131, 412, 262] }),
    label("lb_no", `${tableNo}号桌`, {
      box: [-100, -22, 200, 60],
      fontSize: 38,
      color: palette.cream,
      outline: { color: palette.jade.line, width: 7 },
    }),
    ...AROUND.map((place, index) => player(4 * (tableNo - 1) + index + 1, place, palette)),
  ]);
}

/**
 * Starts out as an empty seat: what needs a player or the master's rights is inactive until show
 * switches it on. The node names are those InviteDuplicatePlayer looks up, and the clicks name its
 * methods. Ready mark and state share one spot on the table, which works because show never has
 * both active. For east that spot is 246 - 112 = 134 from the middle, for west -134, so both lie
 * on the desk, which reaches 206 to each side.
 */
function player(seatNo: number, { seat, mark: [markX, markY], robot }: PlaceAtTable, { cream }: Palette) {
  return owned(
    InviteDuplicatePlayer,
    node(`player_info_${seatNo}`, { at: seat }, [
      button("btn_sit", "rooms/seat", { box: [-54, -54, 108, 108], click: "onClickBtnChangeSeatId" }),
      playerHead("head", { box: [-54, -54, 108, 108], active: false }),
      seatDirection("direction", { box: [27, 19, 36, 36] }),
      sprite("plate", "hall/label", { box: [-74, 56, 148, 34], active: false }, [
        plateName("name", [74, 17]),
      ]),
      sprite("mark_ready", "table/mark-ready", { at: [markX, markY], scale: 0.9, active: false }),
      label("lb_state", "", {
        box: [markX - 50, markY - 20, 100, 40],
        fontSize: 26,
        color: cream,
        ...outlined("green"),
        active: false,
      }),
      button("btn_remove", "buttons/close", {
        box: [26, -76, 60, 60],
        click: "onClickBtnRemovePlayer",
        active: false,
      }),
      button(
        "btn_ai",
        "buttons/round-light",
        { box: [robot - 36, -36, 72, 72], click: "onClickBtnInviteAi", active: false },
        [sprite("icon", "icons/robot", { box: [11, 10, 50, 50] })],
      ),
    ]),
    { seatNo },
  );
}
