/*
 * Leads through the bag in one visit: emptied, filled, an address written, checked and sent, then
 * the things to wear, and at last a great count of one item. Goods are changed on the server, in
 * the account or through `give`, and the bag is then opened anew. The stops build on the window
 * and the goods that earlier ones left, so their order matters.
 */
import type { Page } from "playwright-core";
import { isReal, items } from "../../server/goods/catalogue";
import { isClothing } from "../../server/players/outfit";
import { EMagicFid, EMagicType } from "../../src/wire/items";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, give, PLAYER } from "../seat";
import type { Stop } from "./Stop";

const DECK = 5002;
const MANY = 300;

async function openBag(page: Page) {
  await tap(page, "btn_box");
  await see(page, "GoodsBox");
}

/**
 * For goods that were given while the bag stood open: it is left and entered again before the next
 * look.
 */
async function openAgain(page: Page) {
  await tap(page, "GoodsBox/btn_back");
  await openBag(page);
}

/**
 * The tap comes first, since the keyboard writes into whatever has the focus.
 */
async function write(page: Page, field: string, text: string) {
  await tap(page, `AddressEnter/${field}/edit`);
  await page.keyboard.type(text);
}

/** The bag: empty, as it usually is, and overfull; and the way of real goods to their address. */
export const stops: Stop[] = [
  {
    name: "empty",
    async go(page, server) {
      await enterHall(page);
      // The list is replaced before the bag is opened, so nothing that the account held so far is
      // shown.
      server.accounts.get(PLAYER)!.items = [];
      await openBag(page);
      await see(page, "nd_gameBox/list/empty");
    },
  },
  {
    name: "noClothes",
    async go(page) {
      await tap(page, "GoodsBox/tabs/tab#2");
      await see(page, "nd_dressBox/list/empty");
    },
  },
  {
    name: "items",
    async go(page, server) {
      give(server, { [EMagicFid.eFid_POINT]: 128_000, [DECK]: 1 });
      const { eCommon, eDressUp } = EMagicType;
      const others = items.filter(({ type }) => type === eCommon || type === eDressUp);
      // One of each real thing and each piece of clothing, twelve of whatever else is left: a
      // common item that is neither comes to `[id, 12]`.
      give(server, Object.fromEntries(others.map(({ id }) => [id, isReal(id) || isClothing(id) ? 1 : 12])));
      await openAgain(page);
      await see(page, "nd_gameBox/detail");
    },
  },
  { name: "ticket", go: (page) => tap(page, "goods_item#5") },
  {
    name: "address",
    async go(page) {
      await tap(page, "goods_item#1");
      await tap(page, "nd_gameBox/detail/btn_use");
      await see(page, "AddressEnter");
    },
  },
  {
    name: "written",
    async go(page) {
      await write(page, "nd_username", "阿不都热依木·买买提");
      await write(page, "nd_phonenum", "13812345678");
      await write(page, "nd_address", "江苏省淮安市清江浦区健康西路100号翡翠花园小区18幢2单元1203室");
    },
  },
  {
    name: "checked",
    async go(page) {
      await tap(page, "AddressEnter/btn_right");
      await see(page, "AddressCheck");
    },
  },
  {
    name: "sent",
    async go(page) {
      await tap(page, "AddressCheck/btn_right");
      await see(page, "flag_used");
    },
  },
  {
    name: "settled",
    async go(page) {
      // The button that led to the empty form in `address` now leads straight to the check,
      // because an address has been sent in between.
      await tap(page, "nd_gameBox/detail/btn_use");
      await see(page, "AddressCheck");
    },
  },
  {
    name: "frames",
    async go(page) {
      await tap(page, "AddressCheck/btn_close");
      // The check has to be gone before the tabs of the window behind it are tapped.
      await seeOff(page, "AddressCheck");
      await tap(page, "GoodsBox/tabs/tab#2");
      await tap(page, "dress_item/btn_use#2");
      // The button for taking a thing off is the sign that the second one has been put on.
      await see(page, "btn_unload");
    },
  },
  { name: "bubbles", go: (page) => tap(page, "kinds/tab#2") },
  { name: "clocks", go: (page) => tap(page, "kinds/tab#3") },
  {
    name: "cards",
    async go(page) {
      await tap(page, "kinds/tab#4");
      await see(page, "preview");
    },
  },
  {
    name: "many",
    async go(page, server) {
      give(server, { [DECK]: MANY });
      await openAgain(page);
      await see(page, "goods_item#6");
    },
  },
];
