import { RateTag } from "../../common/offers/RateTag";
import { exchangeMoneyNum } from "../../core/utils/money";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Digits, Label, Sprite } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import type { MagicCountInfo, UserMYCardInfo } from "../../wire/messages";
import { cardPrice, POINTS_A_YUAN } from "../cardPrice";
import { TERMS } from "../cards/terms";

/** How much gold there is for the money is told by this price, also where the card costs another one. */
const USUAL_YUAN = 30;

/** What the month card brings within its month, and what of it comes at once. */
export class MonthCardCell extends Component {
  show(card: UserMYCardInfo) {
    const { receptMagicCountInfo: atOnce, dailyMagicCountInfo: daily } = card;
    const gold = goldIn(atOnce) + TERMS.monthCard.days * goldIn(daily);
    const yuan = cardPrice(card);
    this.part("lb_cash", Digits).text = exchangeMoneyNum(gold);
    this.part("rate", RateTag).write(`${Math.floor(gold / 100 / USUAL_YUAN)}%`);
    this.part("vip/num", Label).text = `+${POINTS_A_YUAN * yuan}`;
    this.part("btn/txt", Label).text = `购买月卡(${yuan}元)`;
    this.showItem("first", atOnce[0]);
    this.showItem("second", atOnce[1]);
  }

  private showItem(name: string, item: MagicCountInfo | undefined) {
    this.at(name).active = !!item;
    if (!item) return;
    const count = fidOf(item) === EMagicFid.eFid_Gold ? exchangeMoneyNum(item.count) : item.count || 1;
    this.part(`${name}/num`, Label).text = `x${count}`;
    loadRemoteSpriteWithMagicID(this.part(`${name}/icon`, Sprite), item.magicInfo?.magicID ?? 0, "contain");
  }
}

const goldIn = (items: readonly MagicCountInfo[]) =>
  items.find((item) => fidOf(item) === EMagicFid.eFid_Gold)?.count ?? 0;
