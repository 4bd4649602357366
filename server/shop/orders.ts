import { randomBytes } from "node:crypto";
import { EMagicEventSubType } from "../../src/wire/items";
import { accountPart } from "../accounts/accountPart";
import { DAY_MS } from "../days";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { keepWith } from "../goods/holdings";
import { sendLetter } from "../players/mailBox";
import type { Player } from "../players/Player";
import { enterPayment } from "../players/vip";
import type { Services } from "../Services";
import type { Store } from "../store/Store";
import { enterPurchase, extraOf, timesBought } from "./bought";
import { chanceOf, takeChance } from "./chances";
import { returnLetter } from "./content";
import { useUp } from "./limits";
import type { Offer } from "./Offer";
import { findOffer } from "./offers";
import { isSoldOut, whyNot } from "./whyNot";

export interface Order {
  userId: number;
  offerId: number;
  fen: number;
  /** When it was placed. */
  at: number;
  /** Where the purchase was begun; the goods come with it. */
  scene: number;
  /** Whoever knows it has the player's money, as long as payments are only tests. */
  word: string;
  /** What was promised to this player alone. */
  chance?: Offer;
  isPaid: boolean;
  /** It couldn't be delivered once it was paid: the player gets his money back from the operator. */
  isToReturn?: boolean;
}

/** So long a payment may be on its way. */
const KEPT_DAYS = 31;
/** Nobody changes his mind so often; only a program does. */
const MOST_UNPAID = 300;

export const ordersIn = (store: Store) => store.records<Order>("orders");
const unpaid = accountPart("orders", () => ({ unpaid: [] as string[] }));

/** The player's word for the order names it: asked for again, it is the same one. Nothing when it is for nothing. */
export function placeOrder(player: Player, offerId: number, uuid: string, scene: number, store: Store) {
  const orders = ordersIn(store);
  const orderId = `${player.id}-${uuid}`;
  const known = orders.get(orderId);
  if (known) return { orderId, ...known };

  const chance = chanceOf(player.account, offerId);
  const offer = chance ?? findOffer(offerId);
  forgetOld(player, store);
  const open = unpaid.of(player.account).unpaid;
  if (!offer || whyNot(player, offer) || open.length >= MOST_UNPAID) return undefined;

  const order: Order = {
    ...{ userId: player.id, offerId, fen: offer.fen, at: player.clock.now(), scene, chance, isPaid: false },
    word: randomBytes(16).toString("hex"),
  };
  orders.set(orderId, order);
  open.push(orderId);
  player.save();
  return { orderId, ...order };
}

function forgetOld({ account, clock }: Player, store: Store) {
  const orders = ordersIn(store);
  const open = unpaid.of(account);
  const isOld = (orderId: string) => (orders.get(orderId)?.at ?? 0) < clock.now() - KEPT_DAYS * DAY_MS;
  for (const orderId of open.unpaid.filter(isOld)) orders.delete(orderId);
  open.unpaid = open.unpaid.filter((orderId) => orders.get(orderId));
}

/**
 * The money is there: the goods go into the account, once, however often and late that is told. What the player can't
 * have any more is kept for the operator, who owes him the money.
 */
export function payOrder(orderId: string, order: Order, { players, store }: Services) {
  if (order.isPaid) return;
  const player = players.get(order.userId);
  const offer = order.chance ?? findOffer(order.offerId);
  const isToReturn = !player || !offer || isSold(player, offer, order);
  ordersIn(store).set(orderId, { ...order, isPaid: true, isToReturn });
  if (player) forget(player, orderId);
  if (!isToReturn) return deliver(player, offer, order);
  console.error(`Order ${orderId} is paid and can't be delivered: return ${order.fen} fen`);
  if (player) sendLetter(player, returnLetter(order.fen));
}

const isSold = (player: Player, offer: Offer, { chance }: Order) =>
  chance ? timesBought(player.account, chance.id) > 0 : isSoldOut(player, offer);

function forget(player: Player, orderId: string) {
  const open = unpaid.of(player.account);
  open.unpaid = open.unpaid.filter((each) => each !== orderId);
  player.save();
}

function deliver(player: Player, offer: Offer, { chance, scene: chargeSceneID }: Order) {
  if (chance) takeChance(player, chance);
  for (const limit of offer.limits ?? []) useUp(player.account, limit, player.clock.now());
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
  if (!first || !offer.clothes) return;
  exchange(player, free, offer.clothes);
  keepWith(player.account, first.magicInfo.magicID, offer.clothes);
  player.save();
}
