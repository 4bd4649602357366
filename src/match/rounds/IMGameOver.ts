import { giveWay, type RoundNews } from "../../common/game/matchRoad";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Digits, Label, RichText } from "../../engine";
import type { RspGDMatchNotice } from "../../wire/messages";
import { RoundScreen } from "./RoundScreen";
import { lit } from "./waitTexts";

/** Between two deals of a round, until the other tables are as far. */
export class IMGameOver extends RoundScreen {
  updateUI({ currRank }: RoundNews) {
    const { roundName, allPlayNum, playNum } = this.progress;
    const { param1: place, param2: tables } = currRank;
    this.begin(currRank, `${roundName}（本轮总共${allPlayNum}局）`);
    this.part("body/panel/lbWaitingTip", Label).text = `等待第${playNum + 2}局开赛`;
    this.part("body/panel/lbCurRank", Digits).text = `${place}`;
    this.part("body/panel/tip", RichText).text =
      tables > 0 ? `等待剩余 ${lit(tables)} 桌完成比赛后进入下一局` : "即将开局";
  }

  protected refresh(currRank: RspGDMatchNotice) {
    const { allPlayNum, playNum } = this.progress;
    if (allPlayNum > playNum + 1) this.updateUI({ currRank });
    else giveWay(this, kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_round_over, { currRank }));
  }

  protected wait(currRank: RspGDMatchNotice) {
    this.updateUI({ currRank });
  }

  /** `playNum` counts the deals before the last one. */
  private get progress() {
    return (
      kl.DATACENTER.GAME_DATA.startData?.matchPlayInfo ?? { roundName: "比赛", allPlayNum: 1, playNum: 0 }
    );
  }
}
