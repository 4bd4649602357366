import { EMagicFid, EMagicType } from "../../src/wire/items";
import type { Account, HeldItem } from "../accounts/Account";
import { findItem } from "../goods/catalogue";

const { eFid_Avatar_Frame, eFid_Chat_Frame, eFid_Card_Frame, eFid_CLOCK } = EMagicFid;

const kindOf = ({ item }: HeldItem) => findItem(item)?.fid;

export const isClothing = (item: number) => findItem(item)?.type === EMagicType.eDressUp;

/** One is enough for ever. */
export const hasClothing = ({ items }: Account, item: number) =>
  isClothing(item) && items.some((piece) => piece.item === item);

const wornOf = ({ items }: Account, kind: number) =>
  items.find((piece) => piece.isWorn && kindOf(piece) === kind)?.item ?? 0;

/** What everybody sees on a player. */
export const outfitOf = (account: Account) => ({
  headID: wornOf(account, eFid_Avatar_Frame),
  chatFrameId: wornOf(account, eFid_Chat_Frame),
  cardFrameId: wornOf(account, eFid_Card_Frame),
  clickId: wornOf(account, eFid_CLOCK),
});

/** Takes the place of what he wears of the same kind. */
export function wear({ items }: Account, piece: HeldItem) {
  for (const other of items) if (kindOf(other) === kindOf(piece)) other.isWorn = false;
  piece.isWorn = true;
}

/** Takes off what has run out. */
export function tidyOutfit({ items }: Account, now: number) {
  for (const piece of items) if (piece.until !== undefined && piece.until <= now) piece.isWorn = false;
}
