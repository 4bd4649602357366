/*
 * Shows a player who has finished a deal his place and how many tables are still playing, and
 * makes way for the round's result when no deal is left. Both `updateUI` and `refresh` take the
 * round's name and number of deals from `progressIn`.
 */
import { giveWay, type RoundNews } from "../../common/game/matchRoad";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Digits, Label, RichText } from "../../engine";
import type { MatchPlayInfo, RspGDMatchNotice } from "../../wire/messages";
import { RoundScreen } from "./RoundScreen";
import { lit } from "./waitTexts";

type Progress = Pick<MatchPlayInfo, "roundName" | "allPlayNum"> & Partial<MatchPlayInfo>;

/** Between two deals of a round, until the other tables are as far. */
export class IMGameOver extends RoundScreen {
  updateUI({ currRank }: RoundNews) {
    const { roundName, allPlayNum, playNum } = this.progressIn(currRank);
    const { param1: place, param2: tables } = currRank;
    this.begin(currRank, `${roundName}（本轮总共${allPlayNum}局）`);
    // With `playNum` 1 the second deal was the last one played, so the next is the third: hence
    // the 2.
    const next = playNum === undefined ? "下一局" : `第${playNum + 2}局`;
    this.part("body/panel/lbWaitingTip", Label).text = `等待${next}开赛`;
    this.part("body/panel/lbCurRank", Digits).text = `${place}`;
    this.part("body/panel/tip", RichText).text =
      tables > 0 ? `等待剩余 ${lit(tables)} 桌完成比赛后进入下一局` : "即将开局";
  }

  protected refresh(currRank: RspGDMatchNotice) {
    const { matchId, curRound } = currRank;
    const { allPlayNum, playNum = -1 } = this.progressIn(currRank);
    // Of 4 deals, `playNum` 3 means that the fourth is done. Without a `playNum` the -1 keeps this
    // false for one deal or more, and only `findRoundOver` can tell.
    const isLast = allPlayNum <= playNum + 1;
    const isOver = isLast || kl.DATACENTER.GAME_DATA.findRoundOver(matchId, curRound);
    if (isOver) giveWay(this, kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_round_over, { currRank }));
    else this.updateUI({ currRank });
  }

  protected wait(currRank: RspGDMatchNotice) {
    this.updateUI({ currRank });
  }

  /** `playNum` counts the deals before the last one. Who has started the game anew since then can't know it. */
  private progressIn({ matchId, curRound }: RspGDMatchNotice): Progress {
    const { GAME_DATA } = kl.DATACENTER;
    const { playCount: allPlayNum = 1 } = GAME_DATA.getZVMatchInfo(matchId) ?? {};
    return GAME_DATA.startData?.matchPlayInfo ?? { roundName: `第${curRound}轮`, allPlayNum };
  }
}
