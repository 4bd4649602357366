import type { RespChargeOrderInfo } from "../../src/wire/messages";

type Bill = Pick<RespChargeOrderInfo, "orderId" | "orderData">;

/** Tells the server that an order is paid, as a payment service would; "1" says that it is. */
export async function payAt(address: string, { orderId, orderData }: Bill): Promise<string> {
  const query = new URLSearchParams({ order: orderId, word: orderData });
  const reply = await fetch(`${address}vnbox/gd_paid.jsp?${query}`, { method: "POST" });
  return reply.text();
}
