import type { Values } from "../../wire/values";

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
