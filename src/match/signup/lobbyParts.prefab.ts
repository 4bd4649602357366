/*
 * Builds the parts that the lobby sign-ups share: the prize panels, the list of those signed up
 * and the row of further buttons. The callers give the places, and SignupLobby looks the nodes up
 * by the names set here. Several nodes start inactive, because what shows depends on the match and
 * on the configuration.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { dangerButton, quietButton, secondaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import {
  button,
  type Children,
  Layout,
  label,
  type Node,
  node,
  owned,
  scrollView,
  sprite,
  use,
} from "../../engine";
import { CreatorControls } from "./CreatorControls";
import { SignedList } from "./SignedList";

type Box = readonly [left: number, top: number, width: number, height: number];

/**
 * `resize` lets a node grow with its children, which is why both rows below start with a width of
 * 0.
 */
const row = (spacingX: number) => use(Layout, { spacingX, resize: true });

/** What there is to win: a cup unless the operator has a picture of it, the pool of all tickets, or nothing but the rule. */
export function prizes(cup: Box, rule: Box) {
  const { money } = edition().palette;
  // An array, for the caller to spread among the screen's parts. Picture and pool share the cup's
  // box, as only one of them shows. The plate hangs below that box: for a cup 320 high it starts
  // at 324, and its text at 330.
  return [
    sprite("nd_prize_match", "match/trophy-1", { box: cup, fit: "contain" }),
    node("nd_prizePool", { box: cup, active: false }, [
      sprite("cup", "match/trophy-1", { fill: true, fit: "contain" }),
      sprite("plate", "panels/counter", { box: [0, cup[3] + 4, cup[2], 60] }),
      label("txt", "", { box: [16, cup[3] + 10, cup[2] - 32, 48], fontSize: 36, color: money }),
    ]),
    rulePanel(rule),
  ];
}

function rulePanel(box: Box) {
  const { cream, ink } = edition().palette;
  const [, , width, height] = box;
  // Leaves 28 free on either side, so a panel 400 wide has 344 for the text. The view also ends 28
  // above the bottom, as 76 + height - 104 is height - 28.
  const room = width - 56;
  return sprite("nd_rule", "panels/group-own", { box, active: false }, [
    label("title", "比赛规则", { box: [20, 6, width - 40, 48], fontSize: 32, color: cream, tracking: 4 }),
    scrollView("lbRule", { box: [28, 76, room, height - 104] }, [
      label("txt", "", {
        box: [0, 0, room, 40],
        fontSize: 25,
        lineHeight: 42,
        bold: false,
        align: "left",
        color: ink,
        overflow: "wrap",
      }),
    ]),
  ]);
}

/** The list of all who have signed up, on a sheet of its own. */
export function signedList(
  box: Box,
  title: string,
  list: { columns?: number; spacing: number },
  entry: () => Node,
) {
  const { faint } = edition().palette;
  // The count keeps the same margin on the right as the title on the left: on a sheet 700 wide it
  // runs from 388 to 668, which leaves 32.
  const [, , width, height] = box;
  return sprite("signed", "panels/sheet", { box, with: [use(SignedList)] }, [
    label("title", title, { box: [32, 18, 240, 44], fontSize: 27, color: faint, align: "left" }),
    label("lb_signplayer", "", {
      box: [width - 312, 18, 280, 44],
      fontSize: 27,
      color: faint,
      align: "right",
    }),
    pagedList(
      "list",
      { box: [20, 70, width - 40, height - 92], padding: 4, empty: "暂无人报名", ...list },
      entry,
    ),
  ]);
}

/** What else can be done, in a row from the left. */
export function ways([left, top]: readonly [left: number, top: number]) {
  // Anchored at its left edge, so the row grows to the right and its start stays in place.
  return node("ways", { box: [left, top, 0, 92], anchor: [0, 0.5], with: [row(16)] }, [
    secondaryButton("btn_award_detail", "奖励明细", {
      box: [0, 0, 226, 92],
      active: false,
      click: "onClickAwardDetail",
    }),
    creatorControls(),
    share(),
  ]);
}

/**
 * The whole group starts hidden; SignupLobby hands the match to CreatorControls whenever it draws
 * the sign-up state.
 */
function creatorControls() {
  const buttons: Children = [
    dangerButton("btn_dissmatch", "解散比赛", {
      box: [0, 0, 222, 92],
      fontSize: 32,
      click: "onClickDismissMatch",
    }),
    quietButton("btn_stop_signup", "报名截止", {
      box: [0, 0, 222, 92],
      fontSize: 32,
      click: "onClickStopOrResumeSignup",
      guard: 1,
    }),
    sprite("icon_lock", "icons/lock", { box: [0, 0, 64, 64], fit: "contain", active: false }),
  ];
  return owned(
    CreatorControls,
    node("creator", { box: [0, 0, 0, 92], active: false, with: [row(16)] }, buttons),
  );
}

/**
 * Starts active, unlike its neighbours; `begin` in SignupLobby hides it where `USE_SHARE` is off.
 */
const share = () =>
  button("btn_share_match", "buttons/round", { box: [0, 0, 84, 84], click: "onClickShareMatch" }, [
    sprite("icon", "icons/glyph-share", { box: [20, 18, 44, 44] }),
  ]);
