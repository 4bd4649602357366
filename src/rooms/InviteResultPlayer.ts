/*
 * Fills the panel of one player once a room is over. The outcome picks one set of looks, and that
 * set gives the panel picture, the outline of the nickname and the colours of four pairs of title
 * and value. Points and progress come from the player handed in, but first places and wins are
 * read from GAME_DATA, so that record has to be stored before updateResult runs.
 */
import { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";
import { withSign } from "../core/utils/numbers";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { Component, Label, Sprite } from "../engine";
import type { GDBuddyRoomPlayer } from "../wire/messages";
import { hasWonRoom, ROBOT } from "../wire/rooms";

const LOOKS = {
  won: { panel: "match/side-win", title: "#84410A", names: "#8A5F3C", values: "#4A2816", points: "#C4301F" },
  lost: {
    panel: "match/side-lose",
    title: "#22324A",
    names: "#5B6F8A",
    values: "#2C4563",
    points: "#2C4563",
  },
} as const;

/** How a player has done in a room that is over. */
export class InviteResultPlayer extends Component {
  updateResult(player: GDBuddyRoomPlayer, masterUserId: number) {
    const { userId, icon, headID, nickname, vipGrade, roomPoint, progress } = player;
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const look = hasWonRoom(player) ? LOOKS.won : LOOKS.lost;
    const record = GAME_DATA.getGuandanOverPlayerByUserID(userId)?.playRecord;
    this.part("", Sprite).picture = look.panel;
    this.part("head", PlayerHead).updateHeadIcon({
      userId,
      iconId: icon,
      headFrameId: headID,
      isOwner: userId === masterUserId,
      isRoomRobot: player.userType === ROBOT,
    });
    const width = this.part("name", HorizontalScrollLabel).updateContent({
      content: nickname,
      fontSize: 25,
      maskLength: 8,
      isBold: true,
      hexColor: USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", userId),
      outlineWidth: 5,
      outlineColor: look.title,
    });
    // The label reports how wide the nickname came out, and half of that is taken off to centre it
    // on 0: a width of 120 gives x -60.
    this.at("name").x = -width / 2;
    this.write("points", withSign(roomPoint), look.names, look.points);
    this.write("progress", progress, look.names, look.values);
    // Without a play record both counts show 0 instead of staying empty.
    this.write("firsts", `${record?.ranking1 ?? 0}`, look.names, look.values);
    this.write("wins", `${record?.win ?? 0}`, look.names, look.values);
  }

  private write(name: string, value: string, color: string, valueColor: string) {
    this.part(`${name}/title`, Label).color = color;
    Object.assign(this.part(`${name}/value`, Label), { text: value, color: valueColor });
  }
}
