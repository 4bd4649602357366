/*
 * Buys the month card, clears away the awards that follow, takes what the card gives for today,
 * and turns to the year card. The windows come up one after another, so a stop first confirms or
 * closes what the last one brought. The stops after the purchase rest on it.
 */
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall } from "../seat";
import type { Stop } from "./Stop";

/** The month card from the hall, and the year card behind it. */
export const stops: Stop[] = [
  {
    name: "month",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_vip_month");
      await see(page, "MonthCard/btn_buy");
    },
  },
  {
    name: "bought",
    async go(page) {
      await tap(page, "MonthCard/btn_buy");
      await tap(page, "PaymentSheet/btn_pay");
      await see(page, "AwardResult/btn_ok");
    },
  },
  {
    name: "clothes",
    async go(page) {
      // Confirming the first award brings up another, with a button for dressing.
      await tap(page, "AwardResult/btn_ok");
      await see(page, "AwardResult/btn_up_dress");
    },
  },
  {
    name: "today",
    async go(page) {
      await tap(page, "AwardResult/btn_close");
      // Waits until the award is off, so that the next tap meets the window that is left.
      await seeOff(page, "AwardResult");
      await tap(page, "VipGradeUp/btn_close");
      await see(page, "MonthCard/btn_receive");
    },
  },
  {
    name: "taken",
    async go(page) {
      await tap(page, "MonthCard/btn_receive");
      await tap(page, "AwardResult/btn_ok");
      await see(page, "MonthCard/btn_received");
    },
  },
  {
    name: "year",
    async go(page) {
      await tap(page, "MonthCard/btn_other");
      await see(page, "MonthCard/btn_buy");
    },
  },
];
