import { kl } from "../../core/kl";
import { DAY_MS } from "../../core/utils/dates";
import { EMagicEventSubType, EMagicFid } from "../../wire/items";
import type { UserMYCardInfo, UserPrivilegeCards } from "../../wire/messages";

/** The cards that bring something every day, as the login answer names them. */
export type CardKind = Exclude<keyof UserPrivilegeCards, `$${string}`>;

export interface PrivilegeCard {
  days: number;
  /** Of the item that stands for it. */
  fid: EMagicFid;
  /** Of the notice that brings a day's award. */
  awarded: EMagicEventSubType;
}

export const CARDS: Record<CardKind, PrivilegeCard> = {
  monthCard: {
    days: 30,
    fid: EMagicFid.eFid_MONTH_Card,
    awarded: EMagicEventSubType.eMonthCardDailyAward,
  },
  yearCard: {
    days: 365,
    fid: EMagicFid.eFid_YEAR_Card,
    awarded: EMagicEventSubType.eYearCardDailyAward,
  },
};
export const CARD_KINDS: readonly CardKind[] = ["monthCard", "yearCard"];

export const isValidCard = (card: UserMYCardInfo | undefined) =>
  !!card?.hasCard && card.expTime > kl.DATACENTER.COMMON_DATA.nowTime;

/** Until the next login tells how long it lasts exactly. */
export function activate(card: UserMYCardInfo, kind: CardKind) {
  card.hasCard = true;
  card.expTime = Math.max(card.expTime, kl.DATACENTER.COMMON_DATA.nowTime + CARDS[kind].days * DAY_MS);
}
