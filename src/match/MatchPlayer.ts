/*
 * Shows one player through two child nodes, a head and a scrolling name. For a player of the
 * match, show decides whether he is masked; showMe takes the data from USER_DATA and masks
 * nothing. Both set the head and then go through showName, which reads fontSize and room, so these
 * must be set before either is called.
 */
import { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";
import { isAnonymous } from "../core/utils/rooms";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { Component } from "../engine";
import type { GDZVMatchInfo, InstMatchPlayer } from "../wire/messages";

type Player = Pick<InstMatchPlayer, "userId" | "nickname" | "icon" | "vipGrade">;

/** A player as the others of his match may see him: his head and his name. */
export class MatchPlayer extends Component {
  fontSize = 21;
  /** The room for the name, in characters. */
  room = 4;

  /** In some matches the others are only numbers. */
  show({ userId, nickname, icon, vipGrade }: Player, match?: GDZVMatchInfo, number: number | "" = "") {
    // The player himself is never masked. Another is when he has no nickname or the match is
    // anonymous: number 3 then reads 玩家3, and without a number just 玩家.
    const isHidden = !kl.DATACENTER.USER_DATA.isMyUserId(userId) && (!nickname || isAnonymous(match));
    this.head.updateHeadIcon({ userId, iconId: Number(icon), isAnonymous: isHidden, isCircle: true });
    this.showName(isHidden ? `玩家${number}` : nickname, userId, vipGrade);
  }

  showMe() {
    const { userID, iconID, updateTime, nickname } = kl.DATACENTER.USER_DATA;
    this.head.updateHeadIcon({ userId: userID, iconId: iconID, updateTime, isCircle: true });
    this.showName(nickname, userID);
  }

  private get head() {
    return this.part("head_icon", PlayerHead);
  }

  private showName(content: string, userId: number, vipGrade?: number) {
    const { fontSize, room } = this;
    const label = this.part("nickname/lb_scroll_horizontal", HorizontalScrollLabel);
    const hexColor = kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, undefined, userId);
    const look = { fontSize, maskLength: room, hexColor, isBold: true };
    const width = label.updateContent({ content, ...look });
    // Follows each change of content, as the new width decides it: 80 wide gives -40.
    label.node.x = -width / 2;
  }
}
