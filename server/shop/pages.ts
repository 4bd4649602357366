import { type Page, text } from "../http/page";
import { payOrder } from "./orders";

/** Here a payment service tells that it has the money for an order: "1" says that the order is paid. */
export const shopPages: Page[] = [
  [
    /^\/vnbox\/gd_paid\.jsp$/,
    (_, { query, request, services }) => {
      if (request.method !== "POST") return undefined;
      const isPaid = payOrder(query.get("order") ?? "", query.get("word") ?? "", services);
      return text(isPaid ? "1" : "0");
    },
  ],
];
