/*
 * Follows one player through a month card, its clothes, an order from the mall and a game with the
 * card's recorder. The taps go through the browser, while the account is read straight from the
 * server in the same process. The steps build on each other: the points given at first pay for the
 * order, and the card brings the recorder used at the end.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { amountOf, free } from "../server/goods/catalogue";
import { exchange } from "../server/goods/exchange";
import { isClothing, outfitOf } from "../server/players/outfit";
import { EMagicFid } from "../src/wire/items";
import { test as app } from "./app";
import { see, tap } from "./eyes/hand";
import { enterHall, findTable, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true });

const DECK = 5002;
const { eFid_Gd_JPQ_CNT: RECORDER, eFid_Gd_JPQ_DUR: LASTING_RECORDER, eFid_POINT: POINTS } = EMagicFid;
const HOME = { userName: "王小江", mobile: "13812345678", addr: "江苏省淮安市清江浦区健康西路100号" };

async function write(page: Page, field: string, text: string) {
  // The tap has to come first, as the keyboard types into whatever has the focus.
  await tap(page, `AddressEnter/${field}/edit`);
  await page.keyboard.type(text);
}

test("a player buys a month card, puts on what it brings, orders from the mall to his address, and plays with the card's recorder", {
  timeout: 300_000,
}, async ({ page, server }) => {
  await enterHall(page);
  const player = server.players.get(PLAYER)!;
  const { account } = player;
  exchange(player, free, [amountOf(POINTS, 800)]);
  await page.reload();
  // Looks the piece up anew at each call, so that counts are those of the moment.
  const pieceOf = (item: number) => account.items.find((piece) => piece.item === item);

  const { gold } = account;
  await tap(page, "btn_vip_month");
  await tap(page, "MonthCard/btn_buy");
  await tap(page, "PaymentSheet/btn_pay");
  await tap(page, "AwardResult/btn_ok");
  await tap(page, "AwardResult/btn_up_dress");
  await tap(page, "VipGradeUp/btn_close");
  await tap(page, "MonthCard/btn_close");
  // `gold` is a number copied before the purchase, so it doesn't move with the account.
  expect(account.gold).toBe(gold + 100_000);
  // Polled, since no screen awaited here tells when the clothes are on.
  await expect.poll(() => Object.values(outfitOf(account)).every(Boolean)).toBe(true);

  await tap(page, "btn_exchange");
  await tap(page, "CommonDialogBigtext/btn_right");
  await tap(page, "exchange_item#2");
  await tap(page, "ExchangeConfirm/btn_exchange");
  await tap(page, "CommonDialog1/btn_right");
  await tap(page, "AwardResult/btn_take_real");
  await tap(page, "nd_gameBox/btn_use");
  await write(page, "nd_username", HOME.userName);
  await write(page, "nd_phonenum", HOME.mobile);
  await write(page, "nd_address", HOME.addr);
  await tap(page, "AddressEnter/btn_right");
  await tap(page, "AddressCheck/btn_right");
  await see(page, "flag_used");
  expect(JSON.parse(pieceOf(DECK)!.form!)).toEqual(HOME);
  // Of 800 points 200 are left, so the order took 600, and took them once.
  expect(pieceOf(POINTS)?.count).toBe(200);

  const recorders = pieceOf(RECORDER)?.count;
  const goods = account.items.filter(({ item }) => !isClothing(item));
  // The bag is taken to list goods without clothing, counted from 1: the piece at index 0 is
  // goods_item#1.
  await tap(page, `goods_item#${1 + goods.indexOf(pieceOf(LASTING_RECORDER)!)}`);
  await tap(page, "nd_gameBox/btn_use");
  await findTable(server);
  await see(page, "card_record/ndPanel1");
  // While the lasting recorder runs, playing uses up none of the counted ones.
  expect(pieceOf(RECORDER)?.count).toBe(recorders);
});
