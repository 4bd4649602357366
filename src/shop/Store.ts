/*
 * Shows the shelves of the store and starts the way of buying that fits the chosen tile. Turning
 * to a shelf, by a tab or by an event, ends in show, which draws goods that are already known or
 * lets the list fetch them. Gold goods are read from COMMON_DATA, while the shelves sold for money
 * are kept in this store's offers map. Answers arrive as events and are kept whichever shelf is
 * open, but draw puts up just the current one.
 */
import { fitColumns } from "../common/lists/fitColumns";
import { PagedList } from "../common/lists/PagedList";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { platformSdk } from "../core/phone/platformSdk";
import { CommonDialogBtnText } from "../core/popups/CommonDialogTexts";
import { PopComponent } from "../core/popups/PopComponent";
import { StoreMenuType } from "../core/TypeDefs";
import { isNoChargeFunction } from "../core/utils/charging";
import { type TabEntry, Tabs } from "../core/widgets/Tabs";
import { Label } from "../engine";
import { exchange } from "../net/items/buyMagic";
import type { RespChargeMenuItemList, StoreMagicItem } from "../wire/messages";
import { EBankID, EBuyResult, EChargeSceneID, EDepositeReqType, EGoodsMark, EStoreType } from "../wire/shop";
import { exchangeQuestion, findExchangeItem } from "./exchange";
import { type Shelved, StoreItem } from "./StoreItem";
import { offerDiamondsFor, reportShelf, sellDiamonds } from "./sales";
import { isForDiamonds } from "./tiles";

const { Charge, Magic } = EventDefs;
const { GOLD, DIAMOND, GIFT } = StoreMenuType;
const { diamond_exchange, storeItem_gift, VipInfoList } = PrefabConf.Hall;

/**
 * Merges the argument type of this event into EventArgs, so that those who emit it and those who
 * listen agree on the shape.
 */
declare module "../core/EventDefs" {
  interface EventArgs {
    /** Somebody lacks diamonds, and wants so many. */
    "Charge.charge_click_menu_diamond": [wish: { diamondCnt: number }];
  }
}

type Shelf = TabEntry & { type: StoreMenuType };

/**
 * The order is that of the tabs. Gold has to stay first, because onLoad keeps just the first entry
 * when charging is off.
 */
const SHELVES: readonly Shelf[] = [
  { type: GOLD, text: "金币", icon: "icons/coin" },
  { type: DIAMOND, text: "钻石", icon: "icons/diamond" },
  { type: GIFT, text: "礼包", icon: "icons/gift" },
];

/** The list of what is sold for money on a shelf; the answer brings the shelf's name back. */
const LISTS = {
  [DIAMOND]: { type: EDepositeReqType.eMallMenu, bankID: EBankID.eBankDiamond },
  [GIFT]: { type: EDepositeReqType.eBuyItemMenu, bankID: 0 },
} as const;

/** Sells gold for diamonds, and diamonds and gift packs for money. */
export class Store extends PopComponent {
  private shelf: StoreMenuType | undefined;
  /**
   * Keyed by what shelfOf returns, which can be any text that an answer brings back, hence string
   * and not StoreMenuType.
   */
  private readonly offers = new Map<string, readonly Shelved[]>();
  /**
   * Limits the "show" report of the diamond shelf to one for each opened store, however often the
   * player turns back to it.
   */
  private isReported = false;

  override onLoad() {
    renewLogin();
    const isOff = isNoChargeFunction();
    // Comes before the tabs are set up, so that a remembered list is in the map by the time a
    // shelf is shown.
    this.recall();
    this.part("topBar/title", Label).text = isOff ? "兑换" : "商城";
    this.at("btn_vip").active = !isOff && !kl.CONFIG.isNoctar;
    this.tabs.show(isOff ? SHELVES.slice(0, 1) : SHELVES, ({ type }) => this.show(type));
    this.list.rows.fill = (row, goods) => {
      const tile = row.get(StoreItem)!;
      tile.choose = sell;
      tile.show(goods);
    };
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  override onEnable() {
    listen(this, {
      [Magic.store_magic_list]: () => this.draw(),
      [Charge.charge_menu_list]: (answer) => this.take(answer),
      [Charge.charge_click_menu_diamond]: () => this.turnTo(DIAMOND),
      [Charge.charge_click_menu_gold]: () => this.turnTo(GOLD),
      [Magic.buy_magic_result]: ({ result }) => {
        if (result === EBuyResult.eDone) askForGold();
      },
      // What comes on top of a first purchase is gone with it.
      [Magic.magic_notify]: ({ chargeSceneID }) => {
        if (chargeSceneID === EChargeSceneID.eMallDiamond) askForOffers(DIAMOND);
      },
    });
  }

  updateUI({ moneyType }: { moneyType: StoreMenuType }) {
    // With charging off there is just the gold tab, so a wish for another shelf ends there too.
    this.turnTo(isNoChargeFunction() ? GOLD : moneyType);
  }

  clickBtnClose() {
    if (this.shelf === DIAMOND) reportShelf("close");
    this.node.destroy();
  }

  clickBtnVip() {
    kl.POPLAYER_MGR?.open(VipInfoList, {});
  }

  /** What is known shows at once, but what came on top of a first purchase may be gone since. */
  private recall() {
    const { mallMenuInfo } = kl.DATACENTER.COMMON_DATA;
    // Gold that isn't known yet is left to show, whose fetch asks for it; a request here would be
    // a second one.
    if (goldOnSale()) askForGold();
    if (!mallMenuInfo) return;
    this.offers.set(DIAMOND, mallMenuInfo.menuItemList);
    askForOffers(DIAMOND);
  }

  private get tabs() {
    return this.part("tabs", Tabs<Shelf>);
  }

  private get list() {
    return this.part("body/sv_magic", PagedList<Shelved>);
  }

  private turnTo(type: StoreMenuType) {
    // The ! relies on an entry in SHELVES for the type, so a new StoreMenuType that can be turned
    // to needs one there.
    this.tabs.choose(SHELVES.find((shelf) => shelf.type === type)!);
  }

  private show(type: StoreMenuType) {
    // Set first, because draw goes by it.
    this.shelf = type;
    if (type === DIAMOND && !this.isReported) reportShelf("show");
    this.isReported ||= type === DIAMOND;
    this.list.rows.scroll.scrollToTop();
    // An empty shelf counts as known, since an empty array is truthy; undefined alone leads to a
    // fetch.
    if (this.goodsOn(type)) this.draw();
    else this.list.open(() => this.fetch(type));
  }

  /** Nothing until the server has told what there is. */
  private goodsOn(shelf: StoreMenuType): readonly Shelved[] | undefined {
    return shelf === GOLD ? goldOnSale() : this.offers.get(shelf);
  }

  /** Only ever the shelf that the player looks at, whatever has come. */
  private draw() {
    const goods = this.shelf && this.goodsOn(this.shelf);
    if (goods) this.list.show(goods);
  }

  private take(list: RespChargeMenuItemList) {
    this.offers.set(shelfOf(list), list.menuItemList);
    this.draw();
  }

  private async fetch(type: StoreMenuType) {
    const { answer } = await (type === GOLD ? fetchGold() : fetchOffers(type));
    // The answer just tells that something came. The goods are read through goodsOn, which for
    // gold adds the exchange tile and leaves out what is hidden. Nothing follows the one page, so
    // isLast is true.
    return answer && { items: this.goodsOn(type) ?? [], isLast: true };
  }

  private fit() {
    fitColumns(this.list, this.at("body").width);
  }
}

/** Who has logged in to the mini game too long ago can't pay there. */
async function renewLogin() {
  // Compared with false on purpose: without a platform SDK the result is undefined, and no new
  // login starts.
  const isOver = kl.DATACENTER.USER_DATA.isBindWxOpenID() && (await platformSdk()?.isLoginValid()) === false;
  if (isOver) kl.NET.CA_PROXY.relogin();
}

const askForGold = () => kl.NET.MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Gold);
const askForOffers = (shelf: typeof DIAMOND | typeof GIFT) =>
  kl.NET.DEPOSITE_PROXY.chargeMoneyInfoReq({ ...LISTS[shelf], menuID: 0, transmit: shelf });

/**
 * A mall list belongs to the diamond shelf whatever its transmit says, so one that was asked for
 * elsewhere lands there too. Other lists go by the name they bring back.
 */
const shelfOf = ({ reqType, transmit }: RespChargeMenuItemList) =>
  reqType === EDepositeReqType.eMallMenu ? DIAMOND : transmit;

const fetchGold = () =>
  ask({
    send: askForGold,
    answer: Magic.store_magic_list,
    // The event can carry the list of another store type, which must not end the wait for gold.
    fits: ({ storeType }) => storeType === EStoreType.eST_Gold,
  });

const fetchOffers = (shelf: typeof DIAMOND | typeof GIFT) =>
  ask({
    send: () => askForOffers(shelf),
    answer: Charge.charge_menu_list,
    fits: (list) => shelfOf(list) === shelf,
  });

function goldOnSale(): readonly Shelved[] | undefined {
  const list = kl.DATACENTER.COMMON_DATA.getStoreMagicList(EStoreType.eST_Gold, 0);
  const packs = list?.magicItem.filter(({ hot }) => hot !== EGoodsMark.eHidden);
  // Stays undefined while no list has come. If all packs are hidden, the empty array still lets
  // the exchange tile through.
  return packs && (findExchangeItem() ? ["exchange", ...packs] : packs);
}

/**
 * The plain string has to be sorted out first, as the later checks read fields of the goods. Among
 * what is sold for money, the bank tells diamonds from gift packs, which open a dialog of their
 * own before anything is bought.
 */
function sell(goods: Shelved) {
  if (goods === "exchange") kl.POPLAYER_MGR?.open(diamond_exchange);
  else if (isForDiamonds(goods)) sellGold(goods);
  else if (goods.bankID === EBankID.eBankDiamond) sellDiamonds(goods);
  else kl.POPLAYER_MGR?.open(storeItem_gift, goods);
}

function sellGold(item: StoreMagicItem) {
  const offerDiamonds = () => offerDiamondsFor(item);
  const price = item.exchMagicInfo?.count ?? 0;
  // A price equal to the balance passes: with 60 diamonds, goods for 60 lead to the question and
  // goods for 61 to the offer of diamonds. The same offer is handed to exchange below.
  if (price > kl.DATACENTER.USER_DATA.diamond) return offerDiamonds();
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: exchangeQuestion(item),
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.confirm,
    rightCallback: () => exchange(item, 1, offerDiamonds),
  });
}
