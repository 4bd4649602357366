import { randomBytes } from "node:crypto";
import { EMagicEventSubType } from "../../src/wire/items";
import { accountPart } from "../accounts/accountPart";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { enterPayment } from "../players/vip";
import type { Services } from "../Services";
import type { Store } from "../store/Store";
import { enterPurchase, extraOf } from "./bought";
import { chanceOf, takeChance } from "./chances";
import { useUp } from "./limits";
import type { Offer } from "./Offer";
import { findOffer } from "./offers";
import { isSoldOut, whyNot } from "./whyNot";

export interface Order {
  userId: number;
  offerId: number;
  /** Where the purchase was begun; the goods come with it. */
  scene: number;
  /** Whoever knows it has the player's money. */
  word: string;
  /** What was promised to this player alone. */
  chance?: Offer;
  isPaid: boolean;
}

/** A player who goes on ordering has given up the first ones. */
const MOST_UNPAID = 5;

const ordersIn = (store: Store) => store.records<Order>("orders");
const unpaid = accountPart("orders", () => ({ unpaid: [] as string[] }));

/** The player's word for the order names it: asked for again, it is the same one. Nothing when it is for nothing. */
export function placeOrder(player: Player, offerId: number, uuid: string, scene: number, store: Store) {
  const orders = ordersIn(store);
  const orderId = `${player.id}-${uuid}`;
  const known = orders.get(orderId);
  const order = known ?? newOrder(player, offerId, scene);
  const offer = offerIn(order);
  if (!offer || (!known && whyNot(player, offer))) return undefined;

  if (!known) {
    orders.set(orderId, order);
    const open = unpaid.of(player.account);
    open.unpaid.push(orderId);
    for (const old of open.unpaid.splice(0, open.unpaid.length - MOST_UNPAID)) orders.delete(old);
    player.save();
  }
  return { orderId, word: order.word, fen: offer.fen };
}

const newOrder = ({ id: userId, account }: Player, offerId: number, scene: number): Order => ({
  ...{ userId, offerId, scene, isPaid: false },
  word: randomBytes(16).toString("hex"),
  chance: chanceOf(account, offerId),
});

const offerIn = ({ chance, offerId }: Order): Offer | undefined => chance ?? findOffer(offerId);

/** What was not paid can't be paid any more. A paid order stays what it is. */
export function dropOrder(player: Player, orderId: string, store: Store) {
  if (!forget(player, orderId)) return;
  ordersIn(store).delete(orderId);
  player.save();
}

/**
 * The money is there: the goods go into the account, however often that is told. Says whether the order is paid; if
 * not, there is no such order any more, and nobody owes anything.
 */
export function payOrder(orderId: string, word: string, { players, store }: Services): boolean {
  const order = ordersIn(store).get(orderId);
  if (order?.word !== word) return false;
  if (order.isPaid) return true;
  const player = players.get(order.userId);
  const offer = offerIn(order);
  if (!player || !offer) return false;

  forget(player, orderId);
  ordersIn(store).set(orderId, { ...order, isPaid: true });
  if (order.chance) takeChance(player, order.chance);
  for (const limit of offer.limits ?? []) useUp(player.account, limit, player.clock.now());
  dropSoldOrders(player, order, store);
  deliver(player, offer, order.scene);
  return true;
}

/** What the player can't buy again is not sold to him by his other orders either. */
function dropSoldOrders(player: Player, sold: Order, store: Store) {
  const orders = ordersIn(store);
  for (const orderId of [...unpaid.of(player.account).unpaid]) {
    const order = orders.get(orderId);
    const offer = order && offerIn(order);
    if (!offer) continue;
    const isSold = order.chance ? order.offerId === sold.offerId : isSoldOut(player, offer);
    if (isSold) dropOrder(player, orderId, store);
  }
}

function deliver(player: Player, offer: Offer, chargeSceneID: number) {
  const [first, ...others] = offer.goods;
  const extra = extraOf(player.account, offer.id, 1, offer);
  enterPurchase(player, offer.id, 1);
  const goods = first ? [amountOf(first.magicInfo.magicID, first.count + extra), ...others] : [];
  enterPayment(player, offer.fen);
  exchange(player, free, goods, {
    eventSubType: EMagicEventSubType.eCharge,
    chargeSceneID,
    exParam: String(offer.fen),
  });
  if (offer.clothes) exchange(player, free, offer.clothes);
}

/** Says whether the order was the player's, and unpaid. */
function forget({ account }: Player, orderId: string): boolean {
  const open = unpaid.of(account);
  const index = open.unpaid.indexOf(orderId);
  if (index >= 0) open.unpaid.splice(index, 1);
  return index >= 0;
}
