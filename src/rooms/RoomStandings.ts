/*
 * Shows the standings of a table: who plays, with his total, on four plates, and one row per deal
 * below. A subclass calls show() with the results and the seated players, and the order of columns
 * worked out there serves both the plates and the rows. The rows are filled by the function set in
 * onLoad, so that has to run before the list is shown.
 */
import { PagedList } from "../common/lists/PagedList";
import { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { withSign } from "../core/utils/numbers";
import { getPlayerPosBySeatId } from "../core/utils/seats";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { Label } from "../engine";
import type { GDBuddyPlayResult, GDBuddyPlayResultUser, GDBuddyRoomPlayer } from "../wire/messages";
import { ROBOT } from "../wire/rooms";
import { InviteStandingsItem, type PlayedGame } from "./InviteStandingsItem";

/** The columns by the positions at the table: the own side comes first. */
const ORDER = [0, 2, 1, 3];

type Player = GDBuddyPlayResultUser | GDBuddyRoomPlayer;

/** What a table has played so far, the newest deal first. */
export abstract class RoomStandings extends PopDialogComponent {
  override onLoad() {
    this.games.rows.fill = (row, game) => row.get(InviteStandingsItem)?.show(game);
  }

  /** Before the first deal is over, only who sits there is known. */
  protected show(playResult: readonly GDBuddyPlayResult[], seated: readonly Player[]) {
    // The newest result comes first and carries the latest totals, so its players are preferred to
    // those seated now.
    const players = fromOwnSide(playResult[0]?.resultUser ?? seated);
    for (const [index, player] of players.entries()) this.showPlayer(index, player);
    // An empty column keeps its place with the id 0, so that the later ones do not move to the
    // left. A row that finds no player for an id leaves the score blank.
    const userIds = players.map((player) => player?.userId ?? 0);
    this.games.show(
      playResult.map((result, index) => ({ number: playResult.length - index, result, userIds })),
    );
  }

  onClickCloseBtn() {
    this.close();
  }

  protected colorOf({ vipGrade, userId }: Player) {
    return kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", userId);
  }

  private get games() {
    return this.part("body/games", PagedList<PlayedGame>);
  }

  private showPlayer(index: number, player: Player | undefined) {
    const plate = `body/player${index}`;
    // The plate is switched on as well as off, so the same dialog can be filled again with other
    // players.
    this.at(plate).active = !!player;
    if (!player) return;
    const { userId, icon, headID, nickname } = player;
    this.part(`${plate}/head`, PlayerHead).updateHeadIcon({
      userId,
      iconId: icon,
      headFrameId: headID,
      isOwner: kl.DATACENTER.GAME_DATA.buddyRoomInfo?.masterId === userId,
      isRoomRobot: player.userType === ROBOT,
    });
    this.part(`${plate}/name`, HorizontalScrollLabel).updateContent({
      content: nickname,
      fontSize: 21,
      maskLength: 6,
      isBold: true,
      hexColor: this.colorOf(player),
    });
    // Only a player from a result has a total. One who is merely seated shows 0.
    const total = "totalScore" in player ? player.totalScore : 0;
    const score = this.part(`${plate}/lb_score`, Label);
    score.text = withSign(total);
    score.color = total > 0 ? "#FFE58B" : "#FFFFFF";
  }
}

/** Who sits elsewhere sees the table from its first player. */
function fromOwnSide(players: readonly Player[]): (Player | undefined)[] {
  // With nobody in the list, seat 1 stands in, and all four columns come out undefined.
  const own = players.find(({ userId }) => kl.DATACENTER.USER_DATA.isMyUserId(userId)) ?? players[0];
  // Seen from seat 1, the columns hold seats 1, 3, 2 and 4: the player, his partner, then the two
  // opponents.
  return ORDER.map((pos) =>
    players.find(({ seatNo }) => getPlayerPosBySeatId(seatNo, own?.seatNo ?? 1) === pos),
  );
}
