import { json, type Page, text } from "../http/page";
import { readBody } from "../http/readBody";
import { wechat } from "../players/wechat";
import type { Services } from "../Services";
import { later } from "../store/Later";
import { ordersIn, payOrder } from "./orders";

/** In fen, more than anything costs. */
const BALANCE = 1_000_000;
/** Of what tells of a payment. */
const MOST_BYTES = 4096;

interface Payment {
  /** 1 when the order is paid. */
  pay_ok: number;
  bill_no: string;
  /** The player's, which only he and the platform know. */
  oid: string;
}

/**
 * The mini game asks the operator's web service what its platform keeps for a player, and has it pay his orders. In the
 * test mode these stand in for it, and nobody pays.
 */
export const balancePages: Page[] = [
  [
    /^\/vnbox\/gd_getbalance\.jsp$/,
    (_, { services }) => (services.testMode ? json({ balance: BALANCE }) : undefined),
  ],
  [
    /^\/vnbox\/gd_payok\.jsp$/,
    (_, { request, services }) => {
      if (!services.testMode) return undefined;
      return later(read(request), (payment) => text(isKnown(payment, services) ? "1" : "0"));
    },
  ],
];

/** Says whether the service knows now what became of the payment. */
function isKnown({ pay_ok, bill_no = "", oid }: Partial<Payment>, services: Services): boolean {
  if (!pay_ok) return true;
  const order = ordersIn(services.store).get(bill_no);
  const player = order && services.players.get(order.userId);
  if (!player || !oid || wechat.of(player.account).openid !== oid) return false;
  payOrder(bill_no, order, services);
  return true;
}

async function read(request: AsyncIterable<Uint8Array>): Promise<Partial<Payment>> {
  const written = await readBody(request, MOST_BYTES);
  try {
    return Object(JSON.parse(`${written}`));
  } catch {
    return {};
  }
}
