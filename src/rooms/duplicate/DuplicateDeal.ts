import { EReplayFromWay } from "../../cards/GameEnums";
import { watchReplay } from "../../cards/watchReplay";
import { shareDeal } from "../../common/shareDeal";
import { kl } from "../../core/kl";
import { Component, Label } from "../../engine";

const { eDuplicateRoomOverReplay, eDuplicateRoomOverReview } = EReplayFromWay;

export interface ReviewedDeal {
  number: number;
  red: number;
  blue: number;
  playId: number;
  /** The same cards at the other table; 0 as long as nobody has played them there. */
  otherPlayId: number;
  /** While the room plays nobody looks back. */
  isOpen: boolean;
}

/** A deal of a duplicate room: what it has brought the teams at one table, and the ways to see it again. */
export class DuplicateDeal extends Component {
  private deal: ReviewedDeal | undefined;

  show(deal: ReviewedDeal) {
    this.deal = deal;
    this.part("play_num", Label).text = `第${deal.number}副`;
    this.part("score_red", Label).text = scoreText(deal.red);
    this.part("score_blue", Label).text = scoreText(deal.blue);
    for (const name of ["btn_replay", "btn_share"]) {
      const way = this.node.child(name);
      if (way) way.active = deal.isOpen;
    }
    this.at("btn_review").active = deal.isOpen && kl.CONFIG.isReviewEnabled;
  }

  onClickReplay() {
    this.look(eDuplicateRoomOverReplay);
  }

  onClickReview() {
    this.look(eDuplicateRoomOverReview);
  }

  onClickShare() {
    shareDeal(this.deal?.playId, true);
  }

  /** From the one table the player may turn to the other. */
  private look(way: EReplayFromWay) {
    if (!this.deal?.playId) return;
    keepPair(this.deal);
    watchReplay(way, this.deal.playId);
  }
}

/** Under which numbers both tables have played the cards that are looked at. */
export function keepPair({ playId, otherPlayId }: ReviewedDeal) {
  const { COMMON_DATA } = kl.DATACENTER;
  COMMON_DATA.resetReplayIdArr();
  COMMON_DATA.pushReplayId(playId);
  COMMON_DATA.pushReplayId(otherPlayId);
}

const scoreText = (score: number) => (score > 0 ? `+${score} 分` : "0 分");
