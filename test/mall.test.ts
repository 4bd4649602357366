import type { Page } from "playwright-core";
import { expect } from "vitest";
import { amountOf, free } from "../server/goods/catalogue";
import { exchange } from "../server/goods/exchange";
import { outfitOf } from "../server/players/outfit";
import { EMagicFid } from "../src/wire/enums";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true });

const [DECK, FRAME] = [5002, 1003];
const HOME = { userName: "王小江", mobile: "13812345678", addr: "江苏省淮安市清江浦区健康西路100号" };

async function write(page: Page, field: string, text: string) {
  await tap(page, `AddressEnter/${field}/edit`);
  await page.keyboard.type(text);
}

test("a player orders from the mall to his address, puts on a frame, and uses his card recorder at the table", {
  timeout: 300_000,
}, async ({ page, server }) => {
  await enterHall(page);
  const player = server.players.get(PLAYER)!;
  exchange(player, free, [amountOf(EMagicFid.eFid_POINT, 800), amountOf(FRAME, 1)]);
  await page.reload();
  const pieceOf = (item: number) => player.account.items.find((piece) => piece.item === item);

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
  expect(pieceOf(EMagicFid.eFid_POINT)?.count).toBe(200);

  await tap(page, "GoodsBox/tabs/tab#2");
  await tap(page, "dress_item/btn_use");
  await see(page, "dress_item/btn_unload");
  expect(outfitOf(player.account).headID).toBe(FRAME);

  await tap(page, "GoodsBox/tabs/tab#1");
  await tap(page, "goods_item#1");
  await tap(page, "nd_gameBox/btn_use");
  const { sitters } = await findTable(server);
  await seeOff(page, "GoodsBox");
  const hasRecorder = () => sitters.some((sitter) => sitter.player === player && sitter.records);
  await expect.poll(hasRecorder, { timeout: 40_000 }).toBe(true);
  expect(pieceOf(EMagicFid.eFid_Gd_JPQ_CNT)?.count).toBe(2);
});
