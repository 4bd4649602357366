/*
 * Turns the wish for a ticket into one of two dialogs, depending on whether the diamonds in
 * USER_DATA cover the price. With enough of them, confirming exchanges the ticket. With too few,
 * the player is offered a diamond pack chosen by the shortfall, and the ticket's ids are stored
 * before the payment starts.
 */
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { EPopNodeName, EPopNodeSiblingIndex } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import type { StoreMagicItem } from "../../wire/messages";
import { EBankID, EChargeSceneID, EDepositeReqType, EStoreType } from "../../wire/shop";
import { exchange } from "../items/buyMagic";

/** Offers the cheapest match ticket for diamonds, or the diamonds that it takes. */
export function goBuyTicket({ contentText = "" } = {}): void {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const ticket = COMMON_DATA.getSuitableStoreMagic(1, EStoreType.eST_Ticket);
  if (!ticket) {
    kl.POPLAYER_MGR?.showToast("暂无门票");
    return;
  }
  // A missing or zero count becomes 1, so neither the text nor the comparison ever works with a
  // price of 0.
  const price = ticket.exchMagicInfo?.count || 1;
  const priceText = `${price}钻石=1张门票`;
  // Having exactly the price is enough. At a price of 5, 5 diamonds lead to the exchange, while 3
  // lead to the diamond offer with 2 missing. The caller's contentText appears only in the first
  // case.
  if (USER_DATA.diamond >= price) {
    offerTicket(ticket, `${contentText || "门票不足，是否花费钻石购买？"}\n${priceText}`);
  } else offerDiamonds(ticket, price - USER_DATA.diamond, priceText);
}

function offerTicket(ticket: StoreMagicItem, contentText: string) {
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText,
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: isNoChargeFunction() ? CommonDialogBtnText.exchange : CommonDialogBtnText.buy,
    // goBuyTicket is handed over uncalled. Whenever it runs again, it looks up the ticket and the
    // balance anew instead of reusing the values of this dialog.
    rightCallback: () => exchange(ticket, 1, goBuyTicket),
  });
}

function offerDiamonds({ storeMagicID, storeID }: StoreMagicItem, missing: number, priceText: string) {
  const charge = kl.DATACENTER.COMMON_DATA.getSuitableChargeDiamond(missing);
  if (!charge) return;
  if (isNoChargeFunction()) {
    // No dialog follows where charging is off, so a cover that is still up is taken away before
    // the toast.
    kl.POPLAYER_MGR?.hideLoadingLayer();
    kl.POPLAYER_MGR?.showToast("钻石不足");
    return;
  }
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `钻石不足，是否购买${charge.goodsName}？\n${priceText}`,
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.buy,
    siblingIndex: EPopNodeSiblingIndex.eAwardDialog,
    name: EPopNodeName.AwardResultGold,
    rightCallback: () => {
      // Stored first, so that the ids of the wanted ticket are already there whatever becomes of
      // the payment.
      LocalStorageMgr.setItem(StorageKeys.Global.ticket_charge_exchangeParam, { storeMagicID, storeID });
      kl.NET.DEPOSITE_PROXY.buy(charge, {
        type: EDepositeReqType.eMallMenu,
        bankID: EBankID.eBankDiamond,
        scene: EChargeSceneID.eTicketCharge,
        serviceScene: EChargeSceneID.eTicketChargeByService,
      });
    },
  });
}
