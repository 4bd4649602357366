import { EMagicType, OfflineTeamTickets, OfflineTickets } from "../../src/wire/items";
import type { HeldItem } from "../accounts/Account";
import { amountOf, items } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { isClothing, wear } from "../players/outfit";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { hasPlayed, type Seat } from "../table/deal";
import { type Use as Effect, usedFor } from "../table/Sitter";
import type { Table } from "../table/Table";
import { readDelivery, readRegistration } from "./forms";

/** Uses a piece with what the player says of it. False when that can't be. */
type Use = (player: Player, piece: HeldItem, text: string, services: Services) => boolean;

/** By the items' ids. */
export type Uses = ReadonlyMap<number, Use>;

/** For the deal that the player names. One is enough, however often he asks. */
function forDeal(effect: Effect, isAllowed: (table: Table, seat: Seat) => boolean = () => true): Use {
  return (player, { item }, playId, { tables }) => {
    const place = tables.find(player, Number(playId));
    if (!place) return false;
    const { table, seat } = place;
    if (table.sitters[seat]![effect]) return true;
    if (!isAllowed(table, seat) || exchange(player, amountOf(item, 1), [])) return false;
    table.use(seat, effect);
    return true;
  };
}

/** Who comes is told a number by which he is let in. */
const register: Use = (player, piece, text, { store }) => {
  const registration = readRegistration(text, OfflineTeamTickets.has(piece.item));
  if (!registration || piece.form !== undefined) return false;
  const inviteCode = `${FIRST_CODE + store.nextNumber("registrations")}`;
  return fillIn(player, piece, { ...registration, inviteCode });
};
const FIRST_CODE = 100_000;

const deliver: Use = (player, piece, text) => {
  const delivery = readDelivery(text);
  return !!delivery && fillIn(player, piece, delivery);
};

/** A form is final. To send the same again is no fault: the answer may have been lost. */
function fillIn(player: Player, piece: HeldItem, form: object): boolean {
  const text = JSON.stringify(form);
  piece.form ??= text;
  player.save();
  return piece.form === text;
}

const putOn: Use = (player, piece) => {
  wear(player.account, piece);
  player.save();
  return true;
};

const takeOff: Use = (player, piece) => {
  piece.isWorn = false;
  player.save();
  return true;
};

const forAll = (ids: Iterable<number>, use: Use) => [...ids].map((id) => [id, use] as const);

const clothes = items.map(({ id }) => id).filter(isClothing);
const realGoods = items.filter(({ type }) => type === EMagicType.eMaterial).map(({ id }) => id);

export const takingOff: Uses = new Map(forAll(clothes, takeOff));
export const deliveries: Uses = new Map(forAll(realGoods, deliver));
export const registrations: Uses = new Map(forAll(OfflineTickets, register));

export const uses: Uses = new Map([
  [usedFor.records, forDeal("records")],
  /** Only before his first play: later a player knows how the deal goes. */
  [
    usedFor.doublesWin,
    forDeal("doublesWin", ({ house, deal }, seat) => !!house.doublesWins && !hasPlayed(deal, seat)),
  ],
  ...forAll(clothes, putOn),
  ...registrations,
]);
