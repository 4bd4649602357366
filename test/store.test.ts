/*
 * Follows one account through a loss, the help for it, a purchase and an exchange of diamonds,
 * comparing the server's balance after each step. Reloads and a cancelled payment lie in between,
 * to show that only a completed payment is credited.
 */
import { expect } from "vitest";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, loseDeal, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true });

test("a player who has lost his gold is helped, gets what he pays for, once, and plays on", {
  timeout: 300_000,
}, async ({ page, server }) => {
  const account = () => server.accounts.get(PLAYER)!;
  await enterHall(page);
  // Set on the server alone; the reload lets the client learn of it.
  account().gold = 1100;
  await page.reload();
  await tap(page, "btn_quickstart");
  await loseDeal(server);
  const left = account().gold;
  expect(left).toBeLessThan(1000);
  // Gold is counted from what the loss has left, diamonds in full.
  const owned = () => {
    const { gold, diamonds } = account();
    return [gold - left, diamonds];
  };
  await tap(page, "AwardResult/btn_close_take");
  await seeOff(page, "AwardResult");
  expect(owned()).toEqual([2000, 100]);
  await tap(page, "GameResult/btn_back");
  await tap(page, "btnMenu");
  await tap(page, "btn_exit");

  const chooseDiamonds = async () => {
    await tap(page, "btn_store");
    await tap(page, "Store/tabs/tab#2");
    await tap(page, "btn_use_rmb#2");
    await see(page, "PaymentSheet");
  };
  await page.reload();
  await chooseDiamonds();
  // Leaves with the payment still open. Neither this nor the cancelling below may change the
  // balance.
  await page.reload();
  await chooseDiamonds();
  await tap(page, "PaymentSheet/btn_cancel");
  await seeOff(page, "PaymentSheet");
  expect(owned()).toEqual([2000, 100]);
  await tap(page, "btn_use_rmb#2");
  await tap(page, "btn_pay");
  await tap(page, "AwardResult/btn_ok");
  // The purchase adds 90 diamonds to the 100.
  expect(owned()).toEqual([2000, 190]);

  await tap(page, "VipGradeUp/btn_close");
  await tap(page, "Store/tabs/tab#1");
  await tap(page, "Store/btn_exchange");
  await tap(page, "DiamondExchange/btn_exchange");
  await tap(page, "CommonDialog1/btn_right");
  await tap(page, "AwardResult/btn_ok");
  // Ten diamonds have become 10,000 gold: 190 - 10 = 180 and 2000 + 10,000 = 12,000.
  expect(owned()).toEqual([12_000, 180]);

  await page.reload();
  await tap(page, "btn_quickstart");
  await findTable(server);
  await see(page, "btnMenu");
});
