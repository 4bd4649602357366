import type { IncomingMessage } from "node:http";
import { digestOf, isPassword } from "../accounts/passwords";
import { show } from "../http/drawings";
import { type Page, text } from "../http/page";
import type { Services } from "../Services";
import { findOffer, pictures } from "./offers";
import { ordersIn, payOrder } from "./orders";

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

  /** Here a payment service tells that it has the money for an order: "1" says that this is known. */
  [
    /^\/vnbox\/gd_paid\.jsp$/,
    (_, { query, request, services }) => {
      if (request.method !== "POST") return undefined;
      const orderId = query.get("order") ?? "";
      const order = ordersIn(services.store).get(orderId);
      const isService = isPaymentService(request, services);
      if (isService && !order) console.error(`Order ${JSON.stringify(orderId)} is paid, and nobody knows it`);
      const isPaid = isService || (services.testMode && isSameWord(query.get("word") ?? "", order?.word));
      if (!order || !isPaid) return text("0");
      payOrder(orderId, order, services);
      return text("1");
    },
  ],
];

const isPaymentService = ({ headers }: IncomingMessage, { paymentSecret }: Services) =>
  isSameWord(headers.authorization?.replace(/^Bearer /, "") ?? "", paymentSecret);

/** Tells nothing by the time that it takes. Without a word to compare with, none is right. */
const isSameWord = (given: string, word = "") => word !== "" && isPassword(given, digestOf(word));
