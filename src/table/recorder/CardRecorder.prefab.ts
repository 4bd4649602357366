/*
 * Builds the nodes of the recorder panel: a page of counts and a page of played cards, of which
 * the counts show first. CardRecorder finds the nodes by their paths and the buttons name its
 * methods in their click, so a name changed here has to change there too. What depends on the
 * month card is built in both forms, and drawing switches between them.
 */
import { chip } from "../../common/game/tableButtons";
import { RECORDER } from "../../common/game/tablePlaces";
import { playerHead } from "../../common/players/PlayerHead.prefab";
import type { Palette } from "../../core/kit";
import {
  BlockInput,
  button,
  label,
  node,
  owned,
  type PictureName,
  type Place,
  sprite,
  use,
} from "../../engine";
import { CardRecorder } from "./CardRecorder";
import { MovablePanel } from "./MovablePanel";

/**
 * The recorder writes its kinds into the cells by position, so there must be at least as many
 * cells as kinds.
 */
const KINDS = 16;
const IN_ROW = 8;

/** From left to right; the number is the suit's. */
const SUITS: readonly (readonly [suit: number, picture: PictureName])[] = [
  [4, "recorder/suit-spade"],
  [3, "cards/suit-heart-small"],
  [2, "recorder/suit-club"],
  [1, "cards/suit-diamond-small"],
];

/**
 * The panel starts at the size of its counts page; togglePanelShow gives it the size of the other
 * page later.
 */
const SIZE = [0, 0, RECORDER.width, RECORDER.height] as const;
/** Its pages share their lower left corner, by which the panel is placed. */
const PAGE = { anchor: [0, 0], hold: "bottom left" } as const;

/** The panel over the table that counts cards. */
export function cardRecorder(name: string, palette: Palette, place: Place) {
  // Spread after the place, so that this anchor wins. It is the same corner as that of the pages,
  // which therefore stays put when the panel changes its size.
  const movable = { anchor: [0, 0], with: [use(BlockInput), use(MovablePanel)] } as const;
  return owned(
    CardRecorder,
    node(name, { box: SIZE, ...place, ...movable }, [counts(palette), played(palette)]),
  );
}

function counts(palette: Palette) {
  return sprite("ndPanel1", "recorder/panel", { ...PAGE, box: SIZE }, [
    node(
      "record_layout",
      { box: [6, 6, 376, 102] },
      Array.from({ length: KINDS }, (_, i) => cell(i)),
    ),
    flushes(palette),
    chip("btn_panel2", "出过的牌", { box: [386, 48, 134, 58], click: "clickBtnShowPanel2" }),
    remark(palette),
  ]);
}

/**
 * Cell 10, for instance, lies in column 2 of row 1, at 94, 51. The two pictures stay empty until
 * showCount sets them.
 */
function cell(index: number) {
  const [column, row] = [index % IN_ROW, Math.floor(index / IN_ROW)];
  return sprite("record_item", "recorder/cell", { box: [column * 47, row * 51, 46, 50] }, [
    sprite("lb_value", undefined, { box: [10, 3, 26, 20], fit: "contain" }),
    sprite("lb_num", undefined, { box: [10, 26, 26, 20], fit: "contain" }),
  ]);
}

/** Which suits may still hold a straight flush. */
function flushes({ money }: Palette) {
  // The lock and the suits share one spot. Each suit is 26 wide but only 17 from the next, so
  // their lights overlap: 3 * 17 + 26 makes the 77 of the row.
  return button("flush_bomb", undefined, { box: [384, 0, 138, 42], click: "clickTextTonghuas" }, [
    label("txt", "同花顺", { box: [0, 9, 62, 28], fontSize: 20, color: money, align: "left" }),
    sprite("icon_lock", "icons/lock", { box: [84, 4, 36, 36] }),
    node(
      "suit",
      { box: [63, 10, 77, 26], active: false },
      SUITS.map(([suit, picture], i) =>
        node(`suit${suit}`, { box: [i * 17, 0, 26, 26] }, [
          sprite("light", "recorder/light", { fill: true, active: false }),
          sprite("icon", picture, { box: [5, 5, 16, 16] }),
        ]),
      ),
    ),
  ]);
}

/** In place of the counts, so that it takes no room from the table. */
function remark({ cream }: Palette) {
  // Tells that a lit suit means a possible straight flush, not a certain one. A click on the text
  // closes it again.
  const text = "花色亮起代表记牌器内容中有对应花色同花顺的可能性，不代表一定是有同花顺";
  return button(
    "flush_bomb_desc",
    undefined,
    { box: [4, 4, 378, 104], click: "clickBtnFlushBombRemark", active: false },
    [label("txt", text, { box: [16, 8, 346, 88], fontSize: 23, color: cream, align: "left" })],
  );
}

/** No higher than the room above the hand, so that the player still sees his clock and his buttons. */
function played(palette: Palette) {
  // The offer of the month card and the three rows lie in the same place; drawPlayed shows one of
  // them.
  return sprite("ndPanel2", "recorder/panel", { ...PAGE, box: [0, -22, 740, 134], active: false }, [
    locked(palette),
    node("player", [
      playerRow("player_prev", "上家", 6, palette),
      playerRow("player_next", "下家", 47, palette),
      playerRow("player_face", "对家", 88, palette),
    ]),
    chip("btn_panel1", "记牌", { box: [612, 38, 120, 58], main: true, click: "clickBtnShowPanel1" }),
  ]);
}

/**
 * The name must be one of those in the recorder's rows. The cards start at the left edge:
 * showPlayed spreads their middles over 456 at most, which with a card's width of 32 fills the
 * 488.
 */
function playerRow(name: string, who: string, top: number, { money }: Palette) {
  return node(name, { box: [10, top, 600, 40] }, [
    playerHead("head", { box: [0, 0, 40, 40] }),
    label("txt", who, { box: [48, 5, 50, 30], fontSize: 22, color: money }),
    node("cards", { box: [108, 0, 488, 40], anchor: [0, 0.5] }),
  ]);
}

function locked({ cream }: Palette) {
  const text = "购买月卡后，可解锁高级记牌器特权，查看其他用户对局中出过的所有手牌";
  return button("null", undefined, { box: [10, 12, 600, 110], click: "clickBtnIconLock" }, [
    sprite("icon_lock", "icons/lock", { box: [14, 19, 72, 72] }),
    label("txt", text, { box: [108, 10, 476, 90], fontSize: 25, color: cream, align: "left" }),
  ]);
}
