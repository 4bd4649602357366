/*
 * Sells diamonds and gifts for money and reports each step with the same set of facts. The facts
 * are taken before a sale starts, so a success is reported with the gold the player held when he
 * tapped. A sale goes through sellFrom, which adds the options of its shelf. When diamonds are
 * short for an exchange, userStoreExchangeData remembers what to buy once they have come.
 */
import { type Facts, reportSale, type Step, sell } from "../common/offers/sell";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { StoreMenuType } from "../core/TypeDefs";
import { isNoChargeFunction } from "../core/utils/charging";
import type { ChargeMenuItemInfo, StoreMagicItem } from "../wire/messages";
import { EBankID, EBuyResult, EChargeSceneID, EDepositeReqType } from "../wire/shop";
import type { PurchaseOptions } from "./DepositeProxy";

const { DIAMOND, GIFT } = StoreMenuType;

type ForMoney = typeof DIAMOND | typeof GIFT;

/** How the store sells what stands on each shelf. */
const SALES: Record<ForMoney, PurchaseOptions> = {
  [DIAMOND]: {
    type: EDepositeReqType.eMallMenu,
    bankID: EBankID.eBankDiamond,
    scene: EChargeSceneID.eMallDiamond,
  },
  [GIFT]: { type: EDepositeReqType.eBuyItemMenu, bankID: 0, scene: EChargeSceneID.eMallGift },
};

/** What a report is about: its first number says what was tapped. */
const FOR_GOLD = 1;
/**
 * The shelf's own diamonds, as against those bought in order to get gold.
 */
const FOR_DIAMONDS = 2;
const FOR_GIFT = 3;

const report = (step: Step, facts: Facts) => reportSale("store", step, facts);

/**
 * The order matters, as the facts carry no names. A gift gives its menu id and then its price; the
 * other two kinds give the price and then the diamonds.
 */
const factsOf = (kind: number, { money, cash, menuItemID }: ChargeMenuItemInfo): Facts => {
  const { gold } = kl.DATACENTER.USER_DATA;
  return kind === FOR_GIFT ? [kind, gold, menuItemID, money] : [kind, gold, money, cash];
};

/**
 * No offer has been chosen yet, so the report ends after the gold.
 */
export const reportShelf = (step: Step) => report(step, [FOR_DIAMONDS, kl.DATACENTER.USER_DATA.gold]);
export const reportGift = (step: Step, gift: ChargeMenuItemInfo) => report(step, factsOf(FOR_GIFT, gift));

const sellFrom = (shelf: ForMoney, offer: ChargeMenuItemInfo, facts: Facts) =>
  sell("store", offer, { ...SALES[shelf], offText: "iOS暂时无法充值" }, facts);

export async function sellDiamonds(offer: ChargeMenuItemInfo) {
  const facts = factsOf(FOR_DIAMONDS, offer);
  // Drops an exchange noted by offerDiamondsFor, since these diamonds are bought for their own
  // sake.
  kl.DATACENTER.USER_DATA.userStoreExchangeData = undefined;
  if (await sellFrom(DIAMOND, offer, facts)) report("success", facts);
}

export async function sellGift(offer: ChargeMenuItemInfo) {
  const facts = factsOf(FOR_GIFT, offer);
  if (await sellFrom(GIFT, offer, facts)) report("success", facts);
}

/** Offers the diamonds that gold takes. As soon as they are there, the gold is bought with them. */
export function offerDiamondsFor(storeItem: StoreMagicItem) {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const diamondCnt = storeItem.exchMagicInfo?.count ?? 0;
  // Asks for an offer by what is missing: with a price of 50 and 20 diamonds in hand, that is 30.
  const offer = COMMON_DATA.getSuitableChargeDiamond(diamondCnt - USER_DATA.diamond);
  if (isNoChargeFunction() || !offer) return kl.POPLAYER_MGR?.showToast("钻石不足");
  const facts = factsOf(FOR_GOLD, offer);
  // Serves both the cancel button and the close button, so either way of leaving is reported
  // alike.
  const leave = () => report("close", facts);
  report("show", facts);
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `钻石不足，是否购买${offer.goodsName}，然后再进行兑换`,
    leftBtnText: "取消",
    rightBtnText: "购买",
    leftCallback: leave,
    closeCallback: leave,
    async rightCallback() {
      // Must be noted before the sale starts, as the exchange is to follow as soon as the diamonds
      // are there.
      USER_DATA.userStoreExchangeData = { diamondCnt, storeItem, chargeMenu: offer };
      if (!(await sellFrom(DIAMOND, offer, facts))) return;
      // Diamonds alone are no success here. The next exchange result decides, and the listener is
      // gone after it, whatever it says.
      EventMgr.once(EventDefs.Magic.buy_magic_result, ({ result }) => {
        if (result === EBuyResult.eDone) report("success", facts);
      });
    },
  });
}
