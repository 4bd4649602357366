import { EChargeInstMenu, EChargeSceneID, EDepositeReqType } from "../../../src/wire/shop";
import type { Account } from "../../accounts/Account";
import { isIn } from "../../days";
import { type Limit, usedOf } from "../limits";
import type { Offer } from "../Offer";
import {
  type Choice,
  daily,
  dailyPair,
  firstPurchase,
  seasonGifts,
  surprise,
  weekly,
  windfall,
  windfallPair,
} from "./content";
import { dressUpOffers } from "./dressUpOffers";
import { choiceOffers, once, packOffers } from "./packOffers";
import { seasonPicture } from "./seasonPicture";

const Kind = EDepositeReqType;
const Menu = EChargeInstMenu;
const HOUR_MS = 60 * 60_000;

/** Offers that a client asks for as one list. */
export interface Occasion {
  offers: readonly Offer[];
  /** Where the purchase begins: two occasions share a kind, and are told apart by it. */
  scene?: number;
  isOpen?(account: Account, now: number): boolean;
  /** What a player has bought as often as he may leaves the list. */
  hidesSold?: boolean;
  /** What the list says beside its offers. */
  param?(account: Account, now: number): string;
}

/** What is there each day anew tells how many a player has bought today, and how many he may. */
function dailyChoice(
  name: string,
  choice: Choice,
  terms: { id: number; kind: number; menu: EChargeInstMenu },
) {
  const limit: Limit = { name, most: choice.timesADay ?? 0, per: "day" };
  const limits = () => (limit.most ? [limit] : []);
  return {
    offers: choiceOffers(choice, { ...terms, limits }),
    param: (account: Account, now: number) => `${usedOf(account, limit, now)},${limit.most}`,
  };
}

/** How long a new player still has. */
const firstPurchaseMs = ({ registered }: Account, now: number) =>
  Math.max(0, registered + firstPurchase.hours * HOUR_MS - now);

export const occasions: readonly Occasion[] = [
  {
    offers: packOffers(firstPurchase.packs, {
      ...{ id: 14_001, kind: Kind.eFirstRechargeBigGiftPackage, menu: Menu.eFirstCharge },
      limits: once("firstPurchase"),
    }),
    isOpen: (account, now) => firstPurchaseMs(account, now) > 0,
    hidesSold: true,
    param: (account, now) => String(firstPurchaseMs(account, now)),
  },
  {
    offers: packOffers(surprise.packs, {
      ...{ id: 14_101, kind: Kind.eSurpriseGiftPackage, menu: Menu.eStepUp },
      limits: once("surprise"),
    }),
    hidesSold: true,
  },
  dailyChoice("daily", daily, { id: 14_201, kind: Kind.eChargeDailySup, menu: Menu.eDailySurprise }),
  dailyChoice("windfall", windfall, { id: 14_301, kind: Kind.eChargeGodSup, menu: Menu.eGodSup }),
  {
    offers: packOffers(dailyPair, { id: 14_401, kind: Kind.eChargeDailySup2, menu: Menu.eDailySurprise2 }),
  },
  { offers: packOffers(windfallPair, { id: 14_501, kind: Kind.eChargeGodSup2, menu: Menu.eGodSup2 }) },
  {
    offers: packOffers(weekly, {
      ...{ id: 14_601, kind: Kind.eLimitedTimeDiscount, menu: Menu.eLimit },
      limits: once("weekly", "week"),
    }),
  },
  { offers: dressUpOffers(), scene: EChargeSceneID.eDressup4 },
  ...seasonGifts.map((season, index) => ({
    offers: packOffers(season.packs, {
      ...{ id: 14_801 + 10 * index, kind: Kind.eChargeActivity, menu: Menu.eLunarActivity },
      limits: once(season.name, "year"),
    }).map((offer) => ({ ...offer, backdrop: seasonPicture(season, offer.goods) })),
    scene: EChargeSceneID.eSpringGift,
    isOpen: (_: Account, now: number) => isIn(season, now),
    hidesSold: true,
  })),
];
