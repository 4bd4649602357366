import type { Values } from "../../wire/heads";

/** Where a purchase was begun. Travels as decimal text; four digits refine a scene of three. */
export const EChargeSceneID = {
  eUnknown: 0,
  eNormal: 101,
  eMallDiamond: 1011,
  eMallGift: 1012,
  eFastCharge: 102,
  eFastChargeLose: 1021,
  eFastChargeLoseTimesCard: 1022,
  eOneYuanPlayGift: 1023,
  eFastChargeWinDoubleCard: 1024,
  eFastChargeWinFirst: 1025,
  eFastChargeWinProtectCard: 1026,
  eTicketCharge: 103,
  eSurpriseGiftPackage: 104,
  eLimitedTimeDiscount: 105,
  eFirstRechargeBigGiftPackage: 106,
  eVideoAdCardCharge: 107,
  eFastChargeLostRecovery: 108,
  eFastChargeDegrade: 109,
  eGameGoldNotEnoughLeft: 1101,
  eGameGoldNotEnoughRight: 1102,
  eHallGoldNotEnoughLeft: 1103,
  eHallGoldNotEnoughRight: 1104,
  eSpringGift: 112,
  eFourChargeDailySup: 113,
  eFourChargeGoldNotEnough: 114,
  eFourChargeGodSup: 115,
  eUpgradeChargeADailySup: 116,
  eUpgradeChargeGoldNotEnough: 117,
  eUpgradeChargeAGodSup: 118,
  eMonthCard: 119,
  eDailySupMonthCard: 120,
  eDressup4: 121,
  eOnlyReqSecondChargeMenu: 2001,
  /** What customer service sells in the place of the game. */
  eFastChargeByService: 5102,
  eTicketChargeByService: 5103,
} as const;
export type EChargeSceneID = Values<typeof EChargeSceneID>;

/** The tabs of the store. */
export const StoreMenuType = { GOLD: "jinbi", DIAMOND: "zuans", GIFT: "gift" } as const;
export type StoreMenuType = Values<typeof StoreMenuType>;

/** From where a gold offer was opened. */
export const EStoreGoldFrom = {
  eDefault: 0,
  eMatch: 1,
  eGameResult: 2,
  eGameZoneItem: 3,
} as const;
export type EStoreGoldFrom = Values<typeof EStoreGoldFrom>;
