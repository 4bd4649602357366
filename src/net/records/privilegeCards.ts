import { DAY_MS } from "../../core/utils/dates";
import type { UserMYCardInfo, UserPrivilegeCards } from "../../wire/messages";

/** The cards that bring something every day, as the login answer names them. */
export type CardKind = Exclude<keyof UserPrivilegeCards, `$${string}`>;

const DAYS: Record<CardKind, number> = { monthCard: 30, yearCard: 365 };

export const isValidCard = (card: UserMYCardInfo | undefined) => !!card?.hasCard && card.expTime > Date.now();

/** Until the next login tells how long it lasts exactly. */
export function activate(card: UserMYCardInfo, kind: CardKind) {
  card.hasCard = true;
  card.expTime = Math.max(card.expTime, Date.now() + DAYS[kind] * DAY_MS);
}
