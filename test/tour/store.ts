/*
 * Visits the store's shelves and the diamond exchange, and buys something through the payment
 * sheet. Only the first stop enters the hall; the others build on the dialogs left open. The
 * purchase also raises the VIP grade, so its two dialogs must be closed before the next shelf can
 * be reached.
 */
import type { Page } from "playwright-core";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall } from "../seat";
import type { Stop } from "./Stop";

/**
 * Gives back a function of the page, which is why the stops call it twice over, as in
 * `showShelf(2)(page)`.
 */
const showShelf = (number: number) => (page: Page) => tap(page, `Store/tabs/tab#${number}`);

/** The store's shelves, the exchange, and the way to the payment. */
export const stops: Stop[] = [
  {
    name: "gold",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_store");
      await see(page, "store_item");
    },
  },
  {
    name: "exchange",
    async go(page) {
      await tap(page, "Store/btn_exchange");
      await see(page, "DiamondExchange");
    },
  },
  {
    name: "diamonds",
    async go(page) {
      await tap(page, "DiamondExchange/btn_close");
      await showShelf(2)(page);
    },
  },
  {
    name: "payment",
    async go(page) {
      await tap(page, "btn_use_rmb#2");
      await see(page, "PaymentSheet");
    },
  },
  {
    name: "bought",
    async go(page) {
      await tap(page, "btn_pay");
      await see(page, "AwardResult");
    },
  },
  {
    name: "gifts",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      await tap(page, "VipGradeUp/btn_close");
      // The dialog lies over the store, so the tab is tapped only once it has gone.
      await seeOff(page, "VipGradeUp");
      await showShelf(3)(page);
    },
  },
  {
    name: "gift",
    async go(page) {
      await tap(page, "btn_use_rmb#3");
      await see(page, "StoreItemGift");
    },
  },
];
