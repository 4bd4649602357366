import type { Store } from "../store/Store";

/** Something of which there is only so much, if it has a stock. */
export interface Stocked {
  /** By this number the server remembers how many are gone, so that nothing else may ever have it. */
  id: number;
  /** How many there are in all; without it as many as players want. */
  stock?: number;
}

/** How many of which goods are gone. The mall was the first to have any. */
const salesIn = (store: Store) => store.records<{ sold: number }>("mall");

const soldOf = ({ id }: Stocked, store: Store) => salesIn(store).get(id)?.sold ?? 0;

export const stockOf = (goods: Stocked, store: Store) =>
  Math.max(0, (goods.stock ?? 0) - soldOf(goods, store));

export const isSoldOut = (goods: Stocked, store: Store) =>
  goods.stock !== undefined && stockOf(goods, store) === 0;

export const enterSale = (goods: Stocked, store: Store) =>
  salesIn(store).set(goods.id, { sold: soldOf(goods, store) + 1 });
