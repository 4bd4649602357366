import type { GameUserData } from "../cards/GameUserData";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/PopDialogComponent";
import { Label } from "../engine";
import { EMagicFid } from "../wire/enums";
import { EUseMagicReq } from "../wire/kinds";

interface DoubleCardOffer {
  cardNum: number;
  myData: GameUserData;
}

/** Offers to use a card that doubles the gold of a win. It goes by itself after a while. */
export class DoubleCard extends PopDialogComponent {
  private left = 0;

  updateUI({ cardNum, myData }: DoubleCardOffer) {
    const { winDblTips, winDblTipsSec } = myData;
    if (winDblTips) this.part("body/lb_desc", Label).text = winDblTips;
    this.part("body/lb_cardnum", Label).text = `x${cardNum}`;
    this.left = winDblTipsSec;
    this.showSeconds();
    if (this.left > 0) this.schedule(this.tick, 1);
    else this.unschedule(this.tick);
  }

  /** The offer stays until the server says that the card is used. */
  clickBtnUse() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const [card] = USER_DATA.getUserMagicListByFid(EMagicFid.eFid_Win_Dbl_Card);
    if (!card) return;
    kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eUse, card.userMagicID, 1, `${GAME_DATA.gamePlayID}`);
  }

  clickBtnClose() {
    this.close();
  }

  private readonly tick = () => {
    this.left--;
    this.showSeconds();
    if (this.left === 0) this.close();
  };

  private showSeconds() {
    this.part("body/lb_sec", Label).text = `(${this.left})`;
  }
}
