import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import type { ChargeMenuItemInfo, GameZoneInfo, RespChargeMenuItemList } from "../../wire/messages";
import { EBankID, EChargeInstMenu, EChargeSceneID, EDepositeReqType, EStoreType } from "../../wire/shop";
import type { Occasion } from "./LoginPopDialogComponent";
import { type Facts, type Seller, sell } from "./sell";

const { Charge } = EventDefs;
const { eFastChargeList } = EDepositeReqType;
const { eBankGold: bankID } = EBankID;
const Scene = EChargeSceneID;

/** What the screens take that sell gold around a game. */
export interface GoldOffer extends Occasion {
  menuItemList?: RespChargeMenuItemList;
  zoneInfo?: GameZoneInfo;
}

type Gold = Pick<ChargeMenuItemInfo, "cash" | "donateCash" | "money">;

export const goldOf = ({ cash, donateCash }: Omit<Gold, "money">) => cash + donateCash;

/** 100% stands for 10000 gold a yuan. */
export const rateOf = (offer: Gold) => `${Math.floor(goldOf(offer) / offer.money)}%`;

/** These sell more than gold, so that no gold of the store can stand for them. */
const MORE_THAN_GOLD: readonly number[] = [
  Scene.eOneYuanPlayGift,
  Scene.eFastChargeWinFirst,
  Scene.eFastChargeWinProtectCard,
];

/** Sells gold around a game. Customer service may take that over; then the gold comes with a scene of its own. */
export function sellGold(seller: Seller, offer: ChargeMenuItemInfo, scene: EChargeSceneID, facts: Facts) {
  const onService = () => {
    if (!MORE_THAN_GOLD.includes(scene)) keepOrdered(offer);
  };
  const serviceScene = Scene.eFastChargeByService;
  const options = { type: eFastChargeList, scene, param1: offer.instMenu, serviceScene, onService };
  return sell(seller, offer, options, facts);
}

/** What customer service now sells to the player. Until it is here, payments leave it to the goods to say so. */
function keepOrdered({ cash }: ChargeMenuItemInfo) {
  const { storeMagicID = 0, storeID = 0 } =
    kl.DATACENTER.COMMON_DATA.getStoreMagicItemFastCrg(cash, EStoreType.eST_Gold) ?? {};
  LocalStorageMgr.setItem(StorageKeys.Global.fast_charge_exchangeParam, { storeMagicID, storeID });
}

/** What the server offers to a player who lacks gold for a zone, or for something else. */
export async function askForGold(zoneInfo?: GameZoneInfo): Promise<RespChargeMenuItemList | undefined> {
  const { answer } = await ask({
    seconds: 3,
    answer: Charge.charge_fast_menu_list,
    fits: ({ reqType }) => reqType === eFastChargeList,
    refused: "",
    send: () =>
      kl.NET.DEPOSITE_PROXY.chargeMoneyInfoReq({
        type: eFastChargeList,
        menuID: 0,
        bankID,
        transmit: "fastCharge",
        param1: zoneInfo ? EChargeInstMenu.eLose : EChargeInstMenu.eFastCharge,
        param2: kl.DATACENTER.USER_DATA.gold,
        param3: zoneInfo?.zoneAdaptID,
      }),
  });
  return answer?.[0];
}

/** All that an offer brings, which lists leave out. */
export async function askForDetails(
  { menuItemID: menuID, instMenu }: ChargeMenuItemInfo,
  type: EDepositeReqType = eFastChargeList,
) {
  const { answer } = await ask({
    answer: Charge.charge_menu_second_info,
    fits: ({ menuItemID }) => menuItemID === menuID,
    refused: "",
    send: () =>
      kl.NET.DEPOSITE_PROXY.chargeMoneyInfoReq({
        type,
        menuID,
        bankID,
        transmit: String(Scene.eOnlyReqSecondChargeMenu),
        param1: instMenu,
      }),
  });
  return answer?.[0];
}
