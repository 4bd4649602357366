import { show } from "../http/drawings";
import { type Page, text } from "../http/page";
import { findOffer, pictures } from "./offers";
import { payOrder } from "./orders";

export const shopPages: Page[] = [
  [
    /^\/tessel\/sys\/gd\/(?:chargeinfo|gamemagic)\/((?:icons|goods)_[\w-]+\.png)$/,
    ([name = ""]) => {
      const art = pictures.get(name);
      return show(art ? { art } : undefined);
    },
  ],

  /** The large picture of an offer. */
  [
    /^\/tessel\/sys\/gd\/chargeinfo\/ci_(\d+)_img_1\.png$/,
    ([id]) => {
      const { backdrop, art = "icons/gift" } = findOffer(Number(id)) ?? {};
      return show(backdrop ?? { art });
    },
  ],

  /** Here a payment service tells that it has the money for an order: "1" says that the order is paid. */
  [
    /^\/vnbox\/gd_paid\.jsp$/,
    (_, { query, request, services }) => {
      if (request.method !== "POST") return undefined;
      const isPaid = payOrder(query.get("order") ?? "", query.get("word") ?? "", services);
      return text(isPaid ? "1" : "0");
    },
  ],
];
