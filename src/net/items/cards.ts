import { kl } from "../../core/kl";
import { CAME } from "../../wire/items";
import type { UseMagicNotify } from "../../wire/messages";
import { CARD_KINDS, CARDS } from "../records/privilegeCards";
import { fidOf } from "./notice";

/** Which month or year card a notice brings, if it does. */
export const cardIn = ({ info }: UseMagicNotify) =>
  CARD_KINDS.find((kind) => CARDS[kind].fid === fidOf(info));

/** Enters a card that has come, or its award of the day, whatever the player looks at. */
export function enterCards(notice: UseMagicNotify) {
  if (notice.eventType !== CAME) return;
  const { USER_DATA } = kl.DATACENTER;
  const card = cardIn(notice);
  const awarded = CARD_KINDS.find((kind) => CARDS[kind].awarded === notice.eventSubType);
  if (card) USER_DATA.activateCard(card);
  if (awarded) USER_DATA.updateCardAwardStatus(awarded);
}
