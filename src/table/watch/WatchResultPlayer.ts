/*
 * Fills one player's line of a result in either of two layouts. After a deal, gameOver shows the
 * place by its rank icon; at the end of the room, onBuddyDismissInfo hides that icon and fills the
 * totals under result_node. Both then call introduce, which draws head and nickname at the
 * positions that PLACES holds for the layout.
 */
import type { GameUserData } from "../../cards/GameUserData";
import type { HeadInfo } from "../../common/players/headInfo";
import { PlayerHead } from "../../common/players/PlayerHead";
import { RankIcon } from "../../common/players/RankIcon";
import { kl } from "../../core/kl";
import { withSign } from "../../core/utils/numbers";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Component, Label } from "../../engine";
import type { GDBuddyRoomPlayer } from "../../wire/messages";
import { ROBOT } from "../../wire/rooms";

/** How the head and the name stand, beside the place or beside what is told of the whole room. */
const PLACES = {
  deal: { head: -99, name: 65, width: 214, letters: 28 },
  room: { head: -249, name: -123, width: 148, letters: 20 },
} as const;

/** A player's line: how he has done in a deal, and once his room is over in all of them. */
export class WatchResultPlayer extends Component {
  gameOver(
    { userId, iconId, updateTime, headFrameId, vipGrade }: GameUserData,
    nickname: string,
    place: number,
    isRoomRobot: boolean,
  ) {
    // Needed for a line that was switched off; onBuddyDismissInfo leaves this flag as it is.
    this.node.active = true;
    this.part("icon_rank", RankIcon).updateRank(place, false);
    this.introduce("deal", { userId, iconId, updateTime, headFrameId, isRoomRobot }, nickname, vipGrade);
  }

  onBuddyDismissInfo({ userId, icon, headID, nickname, vipGrade, userType, ...guest }: GDBuddyRoomPlayer) {
    const head = { userId, iconId: icon, headFrameId: headID, isRoomRobot: userType === ROBOT };
    this.at("icon_rank").active = false;
    this.at("result_node").active = true;
    this.introduce("room", head, nickname, vipGrade);
    const { roomPoint, progress, win, ranking1 } = guest;
    const values = { points: withSign(roomPoint), progress, wins: win, firsts: ranking1 };
    // Each key is also the name of a child node: points goes to result_node/points/value. A key
    // can't be renamed without its node.
    for (const [name, value] of Object.entries(values)) {
      this.part(`result_node/${name}/value`, Label).text = `${value}`;
    }
  }

  private introduce(
    at: keyof typeof PLACES,
    head: HeadInfo & { userId: number },
    content: string,
    vipGrade: number,
  ) {
    const place = PLACES[at];
    this.part("head_icon", PlayerHead).updateHeadIcon(head);
    this.at("head_icon").x = place.head;
    const width = this.part("plate/lb_nickname", HorizontalScrollLabel).forceUpdateContent({
      content,
      fontSize: place.letters,
      maskLength: 7,
      isBold: true,
      hexColor: kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", head.userId),
    });
    const plate = this.at("plate");
    // Only the width depends on the layout, 214 or 148; the height is kept.
    plate.setSize(place.width, plate.height);
    plate.x = place.name;
    // The width comes from the label after it has taken the text, so this has to follow
    // forceUpdateContent. A name 120 wide starts at x -60.
    this.at("plate/lb_nickname").x = -width / 2;
  }
}
