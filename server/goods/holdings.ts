import { EMagicFid } from "../../src/wire/items";
import type { Account, HeldItem } from "../accounts/Account";
import { DAY_MS } from "../days";
import { type Amount, findItem, isReal } from "./catalogue";

/** How many of an item an account holds. */
export function heldOf(account: Account, item: number): number {
  if (item === EMagicFid.eFid_Gold) return account.gold;
  if (item === EMagicFid.eFid_Diamond) return account.diamonds;
  return piecesOf(account, item).reduce((sum, { count }) => sum + count, 0);
}

/** When the account's piece of an item runs out; long ago when there is none. */
export const untilOf = (account: Account, item: number): number => pieceOf(account, item)?.until ?? 0;

/** Of what lasts for some days a player has one, which lasts longer with each that comes. */
export function addTo(account: Account, item: number, count: number, now: number) {
  if (item === EMagicFid.eFid_Gold) account.gold += count;
  else if (item === EMagicFid.eFid_Diamond) account.diamonds += count;
  else if (isReal(item)) addSingles(account, item, count);
  else {
    const piece = pieceOf(account, item) ?? newPiece(account, item);
    const days = findItem(item)?.days;
    if (days)
      Object.assign(piece, { count: 1, until: Math.max(now, piece.until ?? 0) + count * days * DAY_MS });
    else piece.count += count;
  }
}

/** What has come with an item lasts as long as that. */
export function keepWith(account: Account, item: number, others: readonly Amount[]) {
  const end = untilOf(account, item);
  for (const { magicInfo } of others) {
    const piece = pieceOf(account, magicInfo.magicID);
    if (piece?.until) piece.until = Math.max(piece.until, end);
  }
}

/** Each is a piece of its own. */
function addSingles(account: Account, item: number, count: number) {
  for (const piece of piecesOf(account, item).slice(0, Math.max(0, -count))) piece.count = 0;
  for (let i = 0; i < count; i++) newPiece(account, item).count = 1;
}

const pieceOf = ({ items }: Account, item: number) => items.find((piece) => piece.item === item);

/** Those that can still be used. */
const piecesOf = ({ items }: Account, item: number) =>
  items.filter((piece) => piece.item === item && piece.count > 0 && piece.form === undefined);

/** It stays when nothing is left of it, since no other may get its id. */
function newPiece({ items }: Account, item: number): HeldItem {
  const piece: HeldItem = { id: 1 + Math.max(0, ...items.map(({ id }) => id)), item, count: 0 };
  items.push(piece);
  return piece;
}
