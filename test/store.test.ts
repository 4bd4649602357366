import { expect } from "vitest";
import { test } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, PLAYER } from "./seat";

test("a player gets what he pays for, once, and turns diamonds into gold", {
  timeout: 240_000,
}, async ({ page, server }) => {
  const owned = () => {
    const { gold, diamonds } = server.accounts.get(PLAYER)!;
    return [gold, diamonds];
  };
  const chooseDiamonds = async () => {
    await tap(page, "btn_store");
    await tap(page, "Store/tabs/tab#2");
    await tap(page, "btn_use_rmb#2");
    await see(page, "PaymentSheet");
  };

  await enterHall(page);
  await chooseDiamonds();
  await page.reload();
  await chooseDiamonds();
  await tap(page, "PaymentSheet/btn_cancel");
  await seeOff(page, "PaymentSheet");
  expect(owned()).toEqual([20_000, 100]);
  await tap(page, "btn_use_rmb#2");
  await tap(page, "btn_pay");
  await tap(page, "AwardResult/btn_ok");
  expect(owned()).toEqual([20_000, 190]);

  await tap(page, "Store/tabs/tab#1");
  await tap(page, "Store/btn_exchange");
  await tap(page, "DiamondExchange/btn_exchange");
  await tap(page, "CommonDialog1/btn_right");
  await tap(page, "AwardResult/btn_ok");
  expect(owned()).toEqual([30_000, 180]);
});
