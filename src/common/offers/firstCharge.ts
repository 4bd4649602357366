import { kl } from "../../core/kl";
import { EDepositeReqType } from "../../core/TypeDefs";

const { eFirstRechargeBigGiftPackage, eSurpriseGiftPackage } = EDepositeReqType;

/** Says whether there is an offer for a player's first purchase. */
export function hasFirstCharge(): boolean {
  const { chargeMenuInfoSurpriseGiftList, firstRechargeBigGiftPackageList } = kl.DATACENTER.COMMON_DATA;
  return firstRechargeBigGiftPackageList.length > 0 || chargeMenuInfoSurpriseGiftList.length > 0;
}

/** What its screen is told: where there is nothing else for a first purchase, the surprise takes that place. */
export function firstCharge() {
  const { firstRechargeBigGiftPackageList: offers } = kl.DATACENTER.COMMON_DATA;
  return { reqType: offers.length > 0 ? eFirstRechargeBigGiftPackage : eSurpriseGiftPackage };
}
