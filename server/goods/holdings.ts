import { EMagicFid } from "../../src/wire/enums";
import type { Account } from "../accounts/Account";

/** How many of an item an account holds. */
export function heldOf(account: Account, item: number): number {
  if (item === EMagicFid.eFid_Gold) return account.gold;
  if (item === EMagicFid.eFid_Diamond) return account.diamonds;
  return pieceOf(account, item)?.count ?? 0;
}

export function addTo(account: Account, item: number, count: number) {
  if (item === EMagicFid.eFid_Gold) account.gold += count;
  else if (item === EMagicFid.eFid_Diamond) account.diamonds += count;
  else (pieceOf(account, item) ?? newPiece(account, item)).count += count;
}

const pieceOf = ({ items }: Account, item: number) => items.find((piece) => piece.item === item);

/** It stays when nothing is left of it, since no other may get its id. */
function newPiece({ items }: Account, item: number) {
  const piece = { id: 1 + Math.max(0, ...items.map(({ id }) => id)), item, count: 0 };
  items.push(piece);
  return piece;
}
