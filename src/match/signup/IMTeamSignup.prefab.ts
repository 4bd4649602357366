/*
 * Lays out the sign-up screen for teams of two: both partners side by side, the team's number, a
 * sheet for typing another team's number, and the list of teams. A square screen gets another
 * table of boxes than a wide one, and the functions below build what the shared builders don't
 * provide. Several parts start inactive, and IMTeamSignup switches them on by name once it knows
 * the team.
 */
import { digitsInput } from "../../common/digitsInput";
import { type Edition, listRow, type Palette, secondaryButton } from "../../core/kit";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { isSquare } from "../../core/utils/screen";
import { button, editBox, label, screen, sprite, use } from "../../engine";
import { matchPlayer } from "../MatchPlayer.prefab";
import { matchScreen } from "../matchScreen.prefab";
import { IMTeamSignup } from "./IMTeamSignup";
import { prizes, signedList, ways } from "./lobbyParts.prefab";
import { PointingHand } from "./PointingHand";
import { signupEntry, soonStrip, startTime } from "./signupParts.prefab";

type Box = readonly [left: number, top: number, width: number, height: number];

const { match_invite_friend, match_join_team } = StorageKeys.Guide;
const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", leaveTeam: "onClickLeaveTeam" };
const SEAT = { head: 156, fontSize: 30, room: 6 };

/**
 * `entry` lies within `join`, from 490 to 812 across inside 420 to 882. The two don't collide,
 * because the sheet shows only while there is no partner and the sign-up button only when there is
 * one.
 */
const WIDE = {
  prize: { cup: [74, 180, 292, 260], rule: [44, 110, 352, 390] },
  time: [40, 520, 360, 98],
  /** Where the team's own column begins, 486 wide. */
  team: 408,
  join: [420, 440, 462, 264],
  entry: [490, 560, 322, 104],
  signed: [930, 110, 650, 476],
  ways: [930, 622],
} as const;

/** The team stands over the list of the others. */
const SQUARE = {
  prize: { cup: [129, 130, 360, 320], rule: [44, 124, 530, 390] },
  time: [129, 538, 360, 98],
  team: 688,
  join: [78, 670, 462, 264],
  entry: [148, 750, 322, 104],
  signed: [606, 430, 650, 394],
  ways: [606, 842],
} as const;

export default ({ palette }: Edition) => {
  // `team` becomes `left` because `team` is also the row builder below. The team's parts are
  // placed from it: the second seat starts 278 further and is 208 wide, which makes the 486. On a
  // wide screen that ends at 408 + 486 = 894, short of the list at 930.
  const { prize, time, team: left, join, entry, signed, ways: row } = isSquare() ? SQUARE : WIDE;
  return screen(
    IMTeamSignup,
    matchScreen("IMTeamSignup", WAYS, [
      ...prizes(prize.cup, prize.rule),
      startTime("time_node", { box: time, color: palette.cream }),
      matchPlayer("my_player", { box: [left, 118, 208, 206], ...SEAT }),
      matchPlayer("other_player", { box: [left + 278, 118, 208, 206], ...SEAT, active: false }),
      invite(left + 304, palette),
      notify(left + 434, palette),
      teamNumber(left + 68, palette),
      joinTeam(join, palette),
      signupEntry("entry", { box: entry }),
      signedList(signed, "已报名队伍", { spacing: 5 }, team),
      ways(row),
      soonStrip("nd_start"),
    ]),
  );
};

/**
 * Stands in for the missing partner, centred on his seat: 304 + 78 and 278 + 104 both give 382
 * from the column's left. IMTeamSignup shows either this or the seat.
 */
function invite(left: number, { cream, money }: Palette) {
  return button(
    "btn_invite",
    "panels/dark",
    { box: [left, 128, 156, 156], active: false, click: "onClickInviteFriend" },
    [
      sprite("icon", "icons/glyph-plus", { box: [44, 22, 68, 68], color: money }),
      label("txt", "邀请好友", { box: [8, 102, 140, 36], fontSize: 25, color: cream }),
      hand([126, 118, 84, 84], match_invite_friend),
    ],
  );
}

/**
 * Sits across the seat's right edge, starting at 434 where the seat ends at 486. It shows only for
 * a partner who is away, and only where sharing is possible.
 */
function notify(left: number, { cream }: Palette) {
  return button(
    "btn_notify",
    "buttons/round-light",
    { box: [left, 104, 80, 80], active: false, click: "onClickNotifyFriend" },
    [
      sprite("icon", "icons/notice", { box: [15, 13, 50, 50] }),
      label("txt", "提醒", {
        box: [4, 78, 72, 30],
        fontSize: 22,
        color: cream,
        outline: { color: "#2A1409", width: 5 },
      }),
    ],
  );
}

/**
 * Centred under the two seats: 68 + 350 / 2 = 243, half of 486. The number stays empty until the
 * first team info arrives.
 */
function teamNumber(left: number, { cream, money }: Palette) {
  return sprite("team", "panels/counter", { box: [left, 350, 350, 58] }, [
    label("txt", "队伍号码：", { box: [30, 8, 150, 40], fontSize: 28, color: cream }),
    label("teamNo", "", { box: [180, 8, 140, 40], fontSize: 30, color: money, align: "left", tracking: 2 }),
  ]);
}

/**
 * The 6 given to `digitsInput` has to agree with `NUMBER_LENGTH` in IMTeamSignup, which turns
 * shorter texts away.
 */
function joinTeam(box: Box, { ink }: Palette) {
  return sprite("nd_join_team", "panels/sheet", { box, active: false }, [
    label("title", "加入好友的队伍", { box: [60, 20, 342, 44], fontSize: 28, color: ink }),
    editBox("edtJoinTeamNo", "输入好友队伍6位号码", {
      box: [32, 76, 398, 72],
      ...digitsInput(6),
      align: "center",
      fontSize: 26,
      color: ink,
    }),
    secondaryButton("btn_jointeam", "加入", {
      box: [121, 164, 220, 80],
      fontSize: 32,
      click: "onClickJoinOtherTeam",
      guard: 1,
    }),
    hand([318, 196, 84, 84], match_join_team),
  ]);
}

/**
 * Each hand needs a storage key of its own: dismissing one stores its key, and any hand with that
 * key then destroys itself on load.
 */
const hand = (box: Box, storageKey: string) =>
  sprite("nd_guide", "icons/finger", { box, with: [use(PointingHand, { storageKey })] });

/**
 * The seats start at 64 and 64 + 270 = 334, so the second ends at 596 within the row's 602.
 * IMTeamSignup fills them by the names `player1` and `player2`.
 */
const team = () =>
  listRow("team", { box: [0, 0, 602, 66] }, [
    label("lb_idx", "", { box: [10, 12, 48, 40], fontSize: 26 }),
    ...[1, 2].map((seat) =>
      matchPlayer(`player${seat}`, {
        box: [64 + 270 * (seat - 1), 2, 262, 60],
        head: 60,
        plate: [68, 11, 160, 38],
        room: 5,
      }),
    ),
  ]);
