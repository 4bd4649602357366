import { digitsInput } from "../../common/digitsInput";
import { type Edition, listRow, type Palette, secondaryButton } from "../../core/kit";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { button, editBox, label, screen, sprite, use } from "../../engine";
import { matchPlayer } from "../MatchPlayer.prefab";
import { matchScreen } from "../matchScreen.prefab";
import { IMTeamSignup } from "./IMTeamSignup";
import { prizes, signedList, ways } from "./lobbyParts.prefab";
import { PointingHand } from "./PointingHand";
import { signupEntry, soonStrip, startTime } from "./signupParts.prefab";

const { match_invite_friend, match_join_team } = StorageKeys.Guide;
const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", leaveTeam: "onClickLeaveTeam" };
const SEAT = { head: 156, fontSize: 30, room: 6 };

export default ({ palette }: Edition) =>
  screen(
    IMTeamSignup,
    matchScreen("IMTeamSignup", WAYS, [
      ...prizes([74, 180, 292, 260], [44, 110, 352, 390]),
      startTime("time_node", { box: [40, 520, 360, 98], color: palette.cream }),
      matchPlayer("my_player", { box: [408, 118, 208, 206], ...SEAT }),
      matchPlayer("other_player", { box: [686, 118, 208, 206], ...SEAT, active: false }),
      invite(palette),
      notify(palette),
      teamNumber(palette),
      joinTeam(palette),
      signupEntry("entry", { box: [490, 560, 322, 104] }),
      signedList([930, 110, 650, 476], "已报名队伍", { spacing: 6 }, team),
      ways(930, 622),
      soonStrip("nd_start"),
    ]),
  );

function invite({ cream, money }: Palette) {
  return button(
    "btn_invite",
    "panels/dark",
    { box: [712, 128, 156, 156], active: false, click: "onClickInviteFriend" },
    [
      sprite("icon", "icons/glyph-plus", { box: [44, 22, 68, 68], color: money }),
      label("txt", "邀请好友", { box: [8, 102, 140, 36], fontSize: 25, color: cream }),
      hand([126, 118, 84, 84], match_invite_friend),
    ],
  );
}

function notify({ cream }: Palette) {
  return button(
    "btn_notify",
    "buttons/round-light",
    { box: [842, 104, 80, 80], active: false, click: "onClickNotifyFriend" },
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

function teamNumber({ cream, money }: Palette) {
  return sprite("team", "panels/counter", { box: [476, 350, 350, 58] }, [
    label("txt", "队伍号码：", { box: [30, 8, 150, 40], fontSize: 28, color: cream }),
    label("teamNo", "", { box: [180, 8, 140, 40], fontSize: 30, color: money, align: "left", tracking: 2 }),
  ]);
}

function joinTeam({ ink }: Palette) {
  return sprite("nd_join_team", "panels/sheet", { box: [420, 440, 462, 264], active: false }, [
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

const hand = (box: readonly [number, number, number, number], storageKey: string) =>
  sprite("nd_guide", "icons/finger", { box, with: [use(PointingHand, { storageKey })] });

const team = () =>
  listRow("team", { box: [0, 0, 602, 70] }, [
    label("lb_idx", "", { box: [10, 14, 48, 40], fontSize: 26 }),
    ...[1, 2].map((seat) =>
      matchPlayer(`player${seat}`, {
        box: [64 + 270 * (seat - 1), 4, 262, 60],
        head: 60,
        plate: [68, 11, 160, 38],
        room: 5,
      }),
    ),
  ]);
