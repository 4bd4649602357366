import type { GameUserData } from "../../cards/GameUserData";
import { countDown } from "../../core/countDown";
import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Label } from "../../engine";
import { EMagicFid, EUseMagicReq } from "../../wire/items";

interface DoubleCardOffer {
  cardNum: number;
  myData: GameUserData;
}

const RULES = "赢局金币翻倍，输局，不额外扣加任何金币，道具使用后，不管输赢，道具数量-1";

/** Offers to use a card that doubles the gold of a win. It goes by itself after a while. */
export class DoubleCard extends PopDialogComponent {
  updateUI({ cardNum, myData }: DoubleCardOffer) {
    const { winDblTips, winDblTipsSec } = myData;
    this.part("body/lb_desc", HorizontalScrollLabel).updateContent({
      content: winDblTips || RULES,
      fontSize: 20,
      maskLength: 11,
      hexColor: "#8A5F3C",
    });
    this.part("body/lb_cardnum", Label).text = `x${cardNum}`;
    countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + 1000 * winDblTipsSec, (left) => {
      this.part("body/lb_sec", Label).text = `(${left})`;
      if (left === 0 && winDblTipsSec > 0) this.close();
    });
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
}
