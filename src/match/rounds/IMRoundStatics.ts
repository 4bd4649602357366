/*
 * Shows the players of a table what a deal or a whole round has brought. `updateUI` goes by
 * `roundStatics`: with it, each row is joined to its seat and shown as a column; without it,
 * `showDeal` builds the result from `overData` and the start of the deal. Between deals a
 * countdown runs to the next one, and after the last `goOn` leads to the wait between rounds.
 * Seats and names come from the shared `GAME_DATA`, which must still hold the deal when the screen
 * is filled.
 */
import { EPlayerPos } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import type { GameUserData } from "../../cards/GameUserData";
import { countToNextDeal, giveWay, type RoundNews } from "../../common/game/matchRoad";
import { comeIn, showOutcome } from "../../common/game/outcome";
import { ResultColumn } from "../../common/players/ResultColumn";
import { ResultTeams } from "../../common/players/ResultTeams";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { isAnonymous } from "../../core/utils/rooms";
import { Label } from "../../engine";
import { EMatchNoticeType } from "../../wire/matches";
import type { GDZVRoundStatics, RspGDZVRoundOver, RspGDZVRoundStatics } from "../../wire/messages";
import { EIMPopNodeName } from "../MatchDefs";

const READING_SECONDS = 5;

/** What decides between two sides: the first in which they differ. */
const SCORES = ["dScore", "levelScore", "upLevel", "oppLevelScore"] as const;

interface Summary extends Partial<RoundNews> {
  /** Of a deal, or of the whole round. */
  roundStatics?: RspGDZVRoundStatics;
  /** Without them the deal's own result. */
  overData?: GameOverData;
}

/** What a deal or a round has brought the four of a table. */
export class IMRoundStatics extends PopComponent {
  matchId = 0;

  updateUI({ currRank, roundStatics, roundOver, overData }: Summary) {
    if (!roundStatics) return this.showDeal(currRank?.matchId, overData);
    const { matchId, round, playNo } = roundStatics;
    // Set before the rows are shown, since `showPlayer` looks up by it whether the match is
    // anonymous.
    this.matchId = matchId;
    this.showTable(roundStatics.roundStatics);
    // After deal 2 the line announces deal 3, with the seconds left in brackets. At 0 there is no
    // next deal to count to, and without `roundOver` nothing is scheduled either.
    if (playNo > 0) {
      countToNextDeal(this, { matchId, curRound: round }, (left) => {
        this.part("body/next/lb_playnum", Label).text = `即将开始第${playNo + 1}副牌(${left})`;
      });
    } else if (roundOver) this.scheduleOnce(() => this.goOn({ currRank, roundOver }), READING_SECONDS);
  }

  onClickBackBtn() {
    this.node.destroy();
    EventMgr.emit(EventDefs.Guandan.exit_go_hall_scene);
  }

  private showDeal(matchId = kl.DATACENTER.GAME_DATA.matchId, over?: GameOverData) {
    const { GAME_DATA } = kl.DATACENTER;
    const start = GAME_DATA.startData;
    this.matchId = matchId;
    if (!over || !start) return;
    const { players, upLevelMultiple } = over.guandanOverMsg;
    // An `upLevelMultiple` of 0 counts as 1 and so can't wipe out the product: 0 with factors of 2
    // and 2 gives 4.
    const multiple = (upLevelMultiple || 1) * start.doubleMultiple * start.bombMultiple;
    for (const [part, isShown] of Object.entries({ next: false, players: false, vs: true, stake: true })) {
      this.at(`body/${part}`).active = isShown;
    }
    this.part("body/stake/lb_multiple", Label).text = `倍数：${multiple}`;
    this.part("body/stake/lb_basescore", Label).text = `底分：${GAME_DATA.getBasePoint()}`;
    showOutcome(this.node, over.isMyWin);
    for (const player of players) {
      const seat = start.getUserDataByUserId(player.userId);
      if (seat)
        this.teams.showPlayer({ start, over, seat, player, showUpLevel: false, showMatchScore: true });
    }
  }

  private get teams() {
    return this.part("body/vs", ResultTeams);
  }

  private showTable(rows: readonly GDZVRoundStatics[]) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    // A row whose player has no seat drops out here. Without start data no row is left, no column
    // is filled, and `isAhead` then reports a win.
    const placed = rows.flatMap((row) => {
      const seat = startData?.getUserDataByUserId(row.userId);
      return seat ? { row, seat } : [];
    });
    const rowAt = (position: EPlayerPos) => placed.find(({ seat }) => seat.playerPos === position)?.row;
    // One row stands for each side. The partners' rows are shown but not compared.
    const hasWon = isAhead(rowAt(EPlayerPos.eSelfPlayer), rowAt(EPlayerPos.eLeftPlayer));
    showOutcome(this.node, hasWon);
    for (const { row, seat } of placed) this.showPlayer(seat, row, hasWon);
  }

  private showPlayer(seat: GameUserData, row: GDZVRoundStatics, hasWon: boolean) {
    const { userId, playerPos, vipGrade } = seat;
    // Even positions are the player's own side, odd ones the other.
    const isOwnSide = playerPos % 2 === 0;
    const isHidden = !seat.isMe && isAnonymous(kl.DATACENTER.GAME_DATA.getZVMatchInfo(this.matchId));
    const column = this.part(`body/players/player${playerPos}`, ResultColumn);
    // If the own side has lost, both values are false for an opponent, and his column is the one
    // marked as won.
    column.show({
      hasWon: isOwnSide === hasWon,
      head: { userId, iconId: Number(row.icon), playerPos, isAnonymous: isHidden },
      nickname: isHidden ? `玩家${playerPos}` : seat.nickname,
      vipGrade,
      values: Object.fromEntries(SCORES.map((score) => [score, row[score]])),
    });
    comeIn(column.node, isOwnSide ? -1 : 1);
  }

  /** The table may have been cleared meanwhile. */
  private goOn({ currRank, roundOver }: Partial<RoundNews> & { roundOver: RspGDZVRoundOver }) {
    const { GAME_DATA } = kl.DATACENTER;
    const { matchId, round } = roundOver;
    // A notice of the same round that was saved while the player was reading replaces the one
    // handed over.
    const newest = GAME_DATA.findMatchNotice(EMatchNoticeType.eIM_CurrentRank, matchId, round) ?? currRank;
    // A wait that stands already goes first, so that two of them don't lie on each other.
    kl.POPLAYER_MGR?.removePopNodeByName(EIMPopNodeName.roundOver);
    if (!GAME_DATA.overData || !newest) this.node.destroy();
    else giveWay(this, kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_round_over, { currRank: newest, roundOver }));
  }
}

/** Equal sides have both won. */
function isAhead(own?: GDZVRoundStatics, other?: GDZVRoundStatics): boolean {
  if (!own || !other) return true;
  // With 6 to 6 in `dScore` and 0 to 1 in `levelScore`, the second score decides and the own side
  // has lost. The later ones are not looked at.
  const decisive = SCORES.find((score) => own[score] !== other[score]);
  return !decisive || own[decisive] > other[decisive];
}
