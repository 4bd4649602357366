import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { EChargeSceneID, EDepositeReqType, StoreMenuType } from "../core/TypeDefs";
import { isNoChargeFunction } from "../core/utils/charging";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { EBankID, EBuyResult } from "../wire/enums";
import type { ChargeMenuItemInfo, StoreMagicItem } from "../wire/messages";
import type { PurchaseOptions } from "./DepositeProxy";

const { DIAMOND, GIFT } = StoreMenuType;
const { store: KEYS } = ActionKeyDefs.chargeNew;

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
const FOR_DIAMONDS = 2;
const FOR_GIFT = 3;

type Step = keyof typeof KEYS;
type Facts = readonly number[];

const report = (step: Step, facts: Facts) => kl.REPORT_MGR.report(KEYS[step], facts);

const factsOf = (kind: number, { money, cash, menuItemID }: ChargeMenuItemInfo): Facts => {
  const { gold } = kl.DATACENTER.USER_DATA;
  return kind === FOR_GIFT ? [kind, gold, menuItemID, money] : [kind, gold, money, cash];
};

export const reportShelf = (step: Step) => report(step, [FOR_DIAMONDS, kl.DATACENTER.USER_DATA.gold]);
export const reportGift = (step: Step, gift: ChargeMenuItemInfo) => report(step, factsOf(FOR_GIFT, gift));

async function sell(shelf: ForMoney, offer: ChargeMenuItemInfo, facts: Facts) {
  report("click", facts);
  const end = await kl.NET.DEPOSITE_PROXY.buy(offer, { ...SALES[shelf], offText: "iOS暂时无法充值" });
  if (end === "canceled" || end === "failed") report("canceled", facts);
  return end === "arrived";
}

export async function sellDiamonds(offer: ChargeMenuItemInfo) {
  const facts = factsOf(FOR_DIAMONDS, offer);
  kl.DATACENTER.USER_DATA.userStoreExchangeData = undefined;
  if (await sell(DIAMOND, offer, facts)) report("success", facts);
}

export async function sellGift(offer: ChargeMenuItemInfo) {
  const facts = factsOf(FOR_GIFT, offer);
  if (await sell(GIFT, offer, facts)) report("success", facts);
}

/** Offers the diamonds that gold takes. As soon as they are there, the gold is bought with them. */
export function offerDiamondsFor(storeItem: StoreMagicItem) {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const diamondCnt = storeItem.exchMagicInfo?.count ?? 0;
  const offer = COMMON_DATA.getSuitableChargeDiamond(diamondCnt - USER_DATA.diamond);
  if (isNoChargeFunction() || !offer) return kl.POPLAYER_MGR?.showToast("钻石不足");
  const facts = factsOf(FOR_GOLD, offer);
  const leave = () => report("close", facts);
  report("show", facts);
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `钻石不足，是否购买${offer.goodsName}，然后再进行兑换`,
    leftBtnText: "取消",
    rightBtnText: "购买",
    leftCallback: leave,
    closeCallback: leave,
    async rightCallback() {
      USER_DATA.userStoreExchangeData = { diamondCnt, storeItem, chargeMenu: offer };
      if (!(await sell(DIAMOND, offer, facts))) return;
      EventMgr.once(EventDefs.Magic.buy_magic_result, ({ result }) => {
        if (result === EBuyResult.eDone) report("success", facts);
      });
    },
  });
}
