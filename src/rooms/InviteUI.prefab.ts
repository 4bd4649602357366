/*
 * Builds the layer that InviteUI runs over the table: three empty seats, the sheet between two
 * deals and the bar at the upper edge. Except for the seats' own parts, the click names are
 * methods of InviteUI, and the node names are the paths by which it finds its parts. Seats,
 * middle, rule and standings button start inactive, and InviteUI decides when they are seen. It
 * also moves them to fit the screen, so many of the boxes here are only starting values.
 */
import { topMenu } from "../common/game/TopMenu.prefab";
import { roundButton } from "../common/game/tableButtons";
import { seatDirection } from "../common/players/SeatDirection.prefab";
import { type Edition, infoButton, type Palette, primaryButton } from "../core/kit";
import { button, Layout, label, node, owned, screen, sprite, use } from "../engine";
import { InvitePlayer } from "./InvitePlayer";
import { roomRule } from "./InviteRoomRule.prefab";
import { InviteUI } from "./InviteUI";

export default ({ palette }: Edition) =>
  screen(
    InviteUI,
    node("invite_ui", [
      // To the player's right, opposite him, and to his left.
      emptySeat("head_1", palette, [-112, 158]),
      emptySeat("head_2", palette, [48, 72]),
      emptySeat("head_3", palette, [-68, 158]),
      middle(palette),
      node("nd_top", [
        sprite("rule", "panels/dark", { box: [0, 0, 310, 98], active: false }, [
          ...[0, 1, 2].map((index) =>
            label(`lb_line${index}`, "", {
              box: [16, 4 + 30 * index, 278, 30],
              fontSize: 22,
              color: "#DDF3E7",
              align: "left",
            }),
          ),
        ]),
        roundButton("btn_standings", "icons/trophy", {
          box: [0, 0, 76, 76],
          click: "onClickBtnBuddyRoomStandings",
          active: false,
        }),
        topMenu("topMenu", palette, { box: [40, 18, 76, 76], hold: "top left" }),
      ]),
    ]),
  );

/** Counted from the middle of the head that may come there. */
function emptySeat(name: string, { cream }: Palette, [tipLeft, tipTop]: readonly [number, number]) {
  // All parts are placed around the origin, which is the middle of the seat. The robot button ends
  // at 72 + 76 = 148, so a tip at 158 lies below it, while the tip of head_2 starts at x 48, to
  // the right of the button's edge at 38.
  return owned(
    InvitePlayer,
    node(name, { at: [0, 0], active: false }, [
      button("btn_sit", "rooms/seat", {
        box: [-54, -54, 108, 108],
        click: "onClickBtnChangeSeatId",
        guard: 1,
      }),
      seatDirection("direction", { box: [28, 28, 36, 36] }),
      button(
        "btn_ai",
        "buttons/round-light",
        { box: [-38, 72, 76, 76], click: "onClickBtnInviteAi", guard: 1 },
        [sprite("icon", "icons/robot", { box: [12, 11, 52, 52] })],
      ),
      sprite("tip_ai", "panels/counter", { box: [tipLeft, tipTop, 180, 76] }, [
        label("txt", "点击此处即可\n让AI坐下哦~", {
          box: [12, 6, 156, 62],
          fontSize: 22,
          lineHeight: 30,
          color: cream,
        }),
      ]),
    ]),
  );
}

/** What is seen between two deals. */
function middle({ money }: Palette) {
  // The row starts 0 wide at x 330, the middle of 660, and takes its width from its buttons. Two
  // of them need 300 + 24 + 300 = 624.
  const row = use(Layout, { spacingX: 24, resize: true });
  const size = { box: [0, 0, 300, 92], fontSize: 36, guard: 1 } as const;
  // Rule, progress and buttons are stacked without overlap, and the buttons end at 316 + 92 = 408,
  // the full height. InviteUI scales the whole node into the space between the seats.
  return node("nd_middle", { box: [482, 264, 660, 408], active: false }, [
    roomRule("rule", { box: [0, 0, 660, 256] }),
    label("lb_progress", "", { box: [0, 264, 660, 40], fontSize: 28, color: money }),
    node("buttons", { box: [330, 316, 0, 92], with: [row] }, [
      infoButton("btn_roomdetail", "房间详情", { ...size, click: "clickBtnRoomDetailByMaster" }),
      infoButton("btn_invite", "邀请好友", { ...size, icon: "icons/share", click: "onClickBtnInvite" }),
      primaryButton("btn_ready", "准备", { ...size, click: "onClickBtnReady" }),
      primaryButton("btn_start", "开局", { ...size, click: "onClickBtnStartGame" }),
    ]),
  ]);
}
