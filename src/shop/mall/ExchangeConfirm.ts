/*
 * Shows one offer of the mall in detail and starts its exchange. The offer comes in through
 * updateUI and is kept in one field, which the drawing and the button read. While the screen is
 * open, a new list from the store may replace the offer, and a change in the player's items
 * refreshes the counter of his money. The exchange itself is left to offerExchange, which calls
 * back for a lack of currency or for success.
 */
import { ownCountOf } from "../../common/items/ownCountOf";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { exchangeMoneyNum } from "../../core/utils/money";
import { upperBar } from "../../core/utils/screen";
import { Label, Sprite } from "../../engine";
import { EMagicFid } from "../../wire/items";
import type { RespStoreMagicList } from "../../wire/messages";
import { pictureOf } from "./currency";
import { ExchangePages } from "./ExchangePages";
import { type MallOffer, offerExchange, renewed } from "./trade";

const { store_magic_list, user_magic_info_list } = EventDefs.Magic;

/** Narrower screens have no room for the title beside what the player owns. */
const ROOM_FOR_TITLE = 1200;

/** A closer look at something of the mall, and the way to have it. */
export class ExchangeConfirm extends PopComponent {
  /**
   * Empty until updateUI has run. The listeners and the button read it without a check, so
   * updateUI must come before them.
   */
  private offer!: MallOffer;

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  override onEnable() {
    listen(this, {
      [store_magic_list]: (list) => this.renew(list),
      [user_magic_info_list]: () => this.showMoney(),
    });
  }

  updateUI(offer: MallOffer) {
    this.offer = offer;
    const { images } = offer.storeMagic;
    // Without pictures their sheet is hidden and the info sheet moves to the left edge of the
    // body.
    this.at("body/pages").active = images.length > 0;
    if (images.length) this.part("body/pages", ExchangePages).show(images);
    else this.at("body/info").x = 0;
    this.draw();
  }

  onClickCloseBtn() {
    this.node.destroy();
  }

  onClickBtnExchange() {
    const { storeMagic } = this.offer;
    offerExchange(this.offer, {
      onLack: () =>
        kl.POPLAYER_MGR?.open(PrefabConf.Hall.exchange_toget, { storeMagic, storeDept: this.topDept }),
      // The screen may have gone before the exchange is done, so it is destroyed only if it still
      // exists.
      onDone: () => this.isValid && this.node.destroy(),
    });
  }

  private fit() {
    // A bar that ends at 1200 still has the title; at 1199 it is hidden.
    this.at("topBar/title").active = upperBar().end >= ROOM_FOR_TITLE;
  }

  /** The one that knows where its currency is earned. */
  private get topDept() {
    // A part names its parent, which is looked up instead; a department with parent 0 is looked up
    // itself.
    const { parentDeptID, deptID } = this.offer.storeDept;
    return kl.DATACENTER.COMMON_DATA.getStoreDept(parentDeptID || deptID);
  }

  /** The price, or what is left, may have changed. */
  private renew(list: RespStoreMagicList) {
    // If the list yields no new offer, the one on show stays.
    const offer = renewed(this.offer, list);
    if (!offer) return;
    this.offer = offer;
    this.draw();
  }

  private draw() {
    const { storeMagicName, magicInfo, exchMagicInfo } = this.offer.storeMagic;
    this.part("body/info/name", Label).text = storeMagicName;
    this.part("body/info/desc", Label).text = magicInfo?.magicDesc ?? "";
    // An offer without a price shows 0.
    this.part("body/info/price/txt", Label).text = String(exchMagicInfo?.count ?? 0);
    this.part("body/info/price/currency", Sprite).picture = pictureOf(exchMagicInfo?.magicInfo);
    this.showMoney();
  }

  /** Gold has its counter beside this one already. */
  private showMoney() {
    const currency = this.offer.storeMagic.exchMagicInfo?.magicInfo;
    // An unknown currency keeps the counter, with an amount of 0. Picture and text are set even
    // while the counter is hidden.
    this.at("topBar/currency").active = currency?.fid !== EMagicFid.eFid_Gold;
    this.part("topBar/currency/icon", Sprite).picture = pictureOf(currency);
    this.part("topBar/currency/txt", Label).text = exchangeMoneyNum(currency ? ownCountOf(currency) : 0);
  }
}
