/*
 * Lays out the own player's bar under GameBottomUI: his head, name and amounts on the left, the
 * buttons that arrange his hand on the right. The nodes are found by path, such as
 * `nd_left/ndGold/lb_score`, so names and nesting matter as much as the places. Many parts start
 * inactive because they belong to a certain moment of the deal or share their place with another
 * part.
 */
import { chip, strip } from "../../common/game/tableButtons";
import { BAR_HEIGHT } from "../../common/game/tablePlaces";
import { playAnyWayCard } from "../../common/PlayAnyWayCard.prefab";
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { rankIcon } from "../../common/players/RankIcon.prefab";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { vipInfoUser } from "../../common/players/VipInfoUser.prefab";
import { gradeIcon, type Palette, scrollLabel } from "../../core/kit";
import { DESIGN, label, node, owned, type PictureName, sprite } from "../../engine";
import { cardRecorderIcon } from "../recorder/CardRecorderIcon.prefab";
import { GameBottomUI } from "./GameBottomUI";

/** From left to right; the number is the suit's. */
const SUITS: readonly (readonly [suit: number, picture: PictureName])[] = [
  [4, "cards/suit-spade-small"],
  [3, "cards/suit-heart-small"],
  [2, "cards/suit-club-small"],
  [1, "cards/suit-diamond-small"],
];

/**
 * The bar's upper edge, counted from the top of the design. Children of `nd_left` count from the
 * bar itself, while those of `nd_btns`, which has no box, have to add this on their own.
 */
const TOP = DESIGN.height - BAR_HEIGHT;

/** The own player's bar. It fills the table, so that his card recorder may stand at the top. */
export function bottomBar(name: string, palette: Palette) {
  return owned(GameBottomUI, node(name, [strip(BAR_HEIGHT), ownPlayer(palette), handButtons(palette)]));
}

function ownPlayer({ cream, money }: Palette) {
  // Gold and score share this label and the same box, so either can stand in the other's place.
  const amount = { box: [0, 0, 98, 28], fontSize: 20, color: money, align: "left" } as const;
  // Some parts lie on the same spot: `ndGold` and `ndScore` at 84, `play_anyway_card` and
  // `rankIcon` at 354, `watching` and `lb_gold` at 496. Whoever shows one of a pair has to hide
  // the other, or they overlap.
  return node("nd_left", { box: [44, TOP, 600, BAR_HEIGHT], hold: "bottom left" }, [
    playerHead("headIcon", { box: [0, 4, 60, 60] }, [
      // In a friends' room, behind the name.
      seatDirection("seat_direction", { box: [252, 12, 36, 36] }),
    ]),
    gradeIcon("grade_icon", { box: [34, 26, 42, 42] }),
    scrollLabel("lb_name", { at: [84, 23] }),
    node("ndGold", { box: [84, 35, 98, 28] }, [label("lb_score", "", amount)]),
    node("ndScore", { box: [84, 35, 98, 28], active: false }, [label("lb_score", "", amount)]),
    vipInfoUser("vipinfo_user", { box: [182, 34, 68, 32] }),
    sprite("flagDouble", "table/badge-double", { box: [254, 11, 44, 44], active: false }),
    sprite("flag_double_card", "icons/double-card", { box: [304, 10, 46, 46], active: false }),
    playAnyWayCard("play_anyway_card", { box: [354, 11, 132, 44] }),
    // Once he has finished.
    rankIcon("rankIcon", { box: [354, 3, 124, 60], active: false }),
    node("watching", { box: [496, 13, 260, 40], active: false }, [
      sprite("icon", "icons/glyph-eye", { box: [0, 3, 34, 34], fit: "contain", color: cream }),
      label("txt", "正在看对家的牌", { box: [44, 0, 216, 40], fontSize: 27, color: cream, align: "left" }),
    ]),
    label("lb_gold", "", {
      box: [496, 12, 216, 42],
      fontSize: 34,
      outline: DARK,
      align: "left",
      active: false,
    }),
    label("lb_exp", "", {
      box: [724, 16, 160, 34],
      fontSize: 24,
      outline: DARK,
      align: "left",
      active: false,
    }),
  ]);
}

/**
 * It may stand below `ownPlayer`, which reads it only when called, after the module has been
 * evaluated.
 */
const DARK = { color: "#04211E", width: 5 } as const;

/** What arranges a hand, on the bar below it. */
export function sortChips(left: number) {
  // `left` is where the first chip begins. It is 140 wide, so the next one at 152 leaves a gap of
  // 12. Sorting and restoring use the same box and are meant to be shown in turn; all three start
  // hidden.
  const place = { hold: "bottom right", active: false } as const;
  const sort = { ...place, box: [left + 152, TOP + 5, 124, 58], main: true } as const;
  return [
    chip("btn_sortCard_sys", "一键理牌", { ...place, box: [left, TOP + 5, 140, 58] }),
    chip("btn_sortCard", "理牌", sort),
    chip("btn_resumeCard", "恢复", sort),
  ];
}

function handButtons(palette: Palette) {
  // From 998 the chips end at 1274, just before the suits at 1290. Four suits, 66 wide and 74
  // apart, fill the 288 exactly (3 × 74 + 66). The hint ends at 980, left of the chips. Each
  // suit's number is part of its button's name, so the order in `SUITS` can change without
  // changing what a button is called.
  return node("nd_btns", [
    cardRecorderIcon("card_record_icon", palette),
    ...sortChips(998),
    node(
      "ndSameSuit",
      { box: [1290, TOP + 5, 288, 58], hold: "bottom right" },
      SUITS.map(([suit, picture], i) =>
        chip(`btnSuit${suit}`, sprite("icon", picture, { box: [18, 11, 30, 30] }), {
          box: [i * 74, 0, 66, 58],
        }),
      ),
    ),
    sprite(
      "flag_tip_seqbomb",
      "panels/toast",
      { box: [548, TOP + 6, 432, 56], hold: "bottom right", active: false },
      [
        label("txt", "选中后，点击理牌可组成连炸", {
          box: [20, 8, 392, 38],
          fontSize: 24,
          color: palette.cream,
        }),
      ],
    ),
  ]);
}
