import { isNumber, optional, parseJson, recordOf } from "../core/utils/json";
import type { UserMYCardInfo } from "../wire/messages";

const isConfig = recordOf<{ money?: number }>({ money: optional(isNumber) });

/** How many VIP points come with a purchase. */
export const POINTS_A_YUAN = 100;

/** What a month or year card costs, in yuan; 0 when the server hasn't told. */
export const cardPrice = (card: UserMYCardInfo | undefined) =>
  parseJson(card?.cardConf, isConfig, "price of a card")?.money ?? 0;
