import { kl } from "../../core/kl";
import { EDepositeReqType } from "../../wire/shop";

const { eFirstRechargeBigGiftPackage, eSurpriseGiftPackage } = EDepositeReqType;

/** What was known may have run out since. */
function standsFirstPurchase(): boolean {
  const { COMMON_DATA } = kl.DATACENTER;
  const { ms, st } = COMMON_DATA.firstRechargeBigGiftRemainTime;
  return COMMON_DATA.firstRechargeBigGiftPackageList.length > 0 && COMMON_DATA.nowTime < st + ms;
}

/** Says whether there is an offer for a player's first purchase. */
export const hasFirstCharge = () =>
  standsFirstPurchase() || kl.DATACENTER.COMMON_DATA.chargeMenuInfoSurpriseGiftList.length > 0;

/** What its screen is told: where there is nothing else for a first purchase, the surprise takes that place. */
export const firstCharge = () => ({
  reqType: standsFirstPurchase() ? eFirstRechargeBigGiftPackage : eSurpriseGiftPackage,
});
