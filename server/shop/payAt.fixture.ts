import type { RespChargeOrderInfo } from "../../src/wire/messages";

type Bill = Pick<RespChargeOrderInfo, "orderId" | "orderData">;

/** Tells the server that an order is paid: as the page's stand-in does, or as a payment service with its secret. */
export async function payAt(address: string, { orderId, orderData }: Bill, secret?: string): Promise<string> {
  const query = new URLSearchParams(secret ? { order: orderId } : { order: orderId, word: orderData });
  const headers: HeadersInit = secret ? { authorization: `Bearer ${secret}` } : {};
  const reply = await fetch(`${address}vnbox/gd_paid.jsp?${query}`, { method: "POST", headers });
  return reply.text();
}
