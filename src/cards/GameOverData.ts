import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import type { GuandanGameOverMsg, GuandanOverPlayer } from "../wire/messages";
import { EGameWinType } from "../wire/table";

/** How a deal ended, as the own player sees it. */
export class GameOverData {
  /** Nothing for a player who only watched. */
  readonly myOverPlayer: GuandanOverPlayer | undefined;
  /** Levels gained. */
  readonly upLevelNum: number;
  /** Gold won, or lost below 0. */
  readonly myLostFortune: number;
  readonly myChangeMultiple: number;
  readonly isMyWin: boolean;
  /** The own side took the first two places. */
  readonly isMyDoubleWin: boolean;

  constructor(
    readonly guandanOverMsg: GuandanGameOverMsg,
    readonly isReplay = false,
  ) {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { playId, players, upLevelNum, win2Ranking } = guandanOverMsg;
    this.myOverPlayer = players.find(({ userId }) => USER_DATA.isMyUserId(userId));
    const result = this.myOverPlayer?.result;
    const deal = isReplay ? GAME_DATA.replayData : GAME_DATA.startData;
    this.upLevelNum = deal?.isClassic ? upLevelNum : 0;
    this.myLostFortune = result?.fortune ?? 0;
    this.myChangeMultiple = result?.dChangeMultiple ?? 1;
    this.isMyWin = this.isWin(USER_DATA.userID);
    this.isMyDoubleWin = this.isMyWin && win2Ranking === 2;

    // He may have left a deal for gold before the page loaded anew.
    const winType = playId
      ? (GAME_DATA.winTypes.get(playId) ?? EGameWinType.eGold)
      : GAME_DATA.zoneInfo?.zoneWin;
    if (isReplay || !result || winType !== EGameWinType.eGold) return;
    USER_DATA.gold = result.totalFortune;
    EventMgr.emit(EventDefs.User.update_gold, USER_DATA.gold);
  }

  /** What all its bombs have made of the stake, also those that the player has missed. */
  get bombMultiple(): number {
    const { changeMultiple, upLevelMultiple } = this.guandanOverMsg;
    return changeMultiple / (upLevelMultiple || 1);
  }

  isWin(userId: number): boolean {
    const { win1UserId, win2UserId } = this.guandanOverMsg;
    return userId === win1UserId || userId === win2UserId;
  }
}
