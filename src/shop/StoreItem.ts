/*
 * Fills a tile with a piece of goods or with the exchange of diamonds, and hands what it shows to
 * choose when it is tapped. Whoever owns the tile sets choose. A tile can be filled again with
 * other goods, so both ways of showing set the title, picture, badge, hot corner and VIP tag anew.
 */
import { loadRemoteOr } from "../core/utils/pictures";
import { Component, Label, Sprite } from "../engine";
import { StoreVipBenefits } from "./StoreVipBenefits";
import { type Goods, isForDiamonds, tileOf } from "./tiles";

/** The exchange of any number of diamonds has a tile as well. */
export type Shelved = Goods | "exchange";

/** Something on a shelf of the store. */
export class StoreItem extends Component {
  choose: (goods: Shelved) => void = () => {};
  private goods: Shelved = "exchange";

  show(goods: Shelved) {
    this.goods = goods;
    const isExchange = goods === "exchange";
    this.at("btn_exchange").active = isExchange;
    // The test for the exchange comes first, so that isForDiamonds gets real goods and not the
    // string.
    this.at("btn_use_zuans").active = !isExchange && isForDiamonds(goods);
    this.at("btn_use_rmb").active = !isExchange && !isForDiamonds(goods);
    if (isExchange) this.showExchange();
    else this.showGoods(goods);
  }

  clickBtnCharge() {
    this.choose(this.goods);
  }

  private showExchange() {
    this.part("title", Label).text = "钻石兑换金币";
    this.part("icon", Sprite).picture = "icons/exchange";
    this.showExtra("");
    this.at("icon_hot").active = false;
    this.part("vip_benefits", StoreVipBenefits).init();
  }

  private showGoods(goods: Goods) {
    const { title, picture, url, price, extra, isHot, isGold } = tileOf(goods);
    this.part("title", Label).text = title;
    const icon = this.part("icon", Sprite);
    if (url) loadRemoteOr(picture, icon, url);
    else icon.picture = picture;
    // Both buttons get the price, though show has left just one of them active.
    for (const button of ["btn_use_zuans", "btn_use_rmb"]) this.part(`${button}/txt`, Label).text = price;
    this.showExtra(extra);
    this.at("icon_hot").active = isHot;
    this.part("vip_benefits", StoreVipBenefits).init(isGold);
  }

  private showExtra(text: string) {
    this.at("dialog").active = text !== "";
    this.part("dialog/txt", Label).text = text;
    // A badge takes height from the picture, 108 instead of 132. Both cases are set, so a tile
    // that loses its badge gets the full size back.
    this.at("icon").setSize(160, text ? 108 : 132);
    this.at("icon").y = text ? -4 : 8;
  }
}
