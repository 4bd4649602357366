/*
 * Opens the shop's special offers in the client, with lists computed by the server's own shop code
 * in the same process. A request of the shop proxy goes to answerTo, which asks listFor for the
 * player's offers and hands the message to the proxy's usual response handler. One account and one
 * clock variable stand behind it all, so what a step buys or sets remains for the steps after it.
 */
import { create } from "@bufbuild/protobuf";
import { emptyAccount } from "../../server/accounts/Account";
import type { Accounts } from "../../server/accounts/Accounts";
import type { Clock } from "../../server/Clock";
import { cardRecords } from "../../server/players/cards";
import { Player } from "../../server/players/Player";
import { useUp } from "../../server/shop/limits";
import { listFor } from "../../server/shop/lists";
import { occasions } from "../../server/shop/occasions/occasions";
import { menuItem } from "../../server/shop/offers";
import { zoneInfo, zones } from "../../server/zones/content";
import { edition } from "../../src/core/kit";
import { kl } from "../../src/core/kl";
import { MultiCategoryResourceManager } from "../../src/core/MultiCategoryResourceManager";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EPopUpScene } from "../../src/core/TypeDefs";
import { Component, node, scenes, screen, sprite } from "../../src/engine";
import type { DepositeProxy } from "../../src/shop/DepositeProxy";
import type { ChargeMoneyInfo } from "../../src/shop/OfferRequests";
import { SURPRISE_GIFT } from "../../src/shop/prefabs";
import {
  GameZoneInfoSchema,
  RespChargeMenuItemListSchema,
  UserPrivilegeCardsSchema,
} from "../../src/wire/messages";
import { EDepositeReqType } from "../../src/wire/shop";
import { answered } from "../unit/receive";
import { showAlone, startGame } from "./startGame";

class Background extends Component {}

const { Hall } = PrefabConf;
const Type = EDepositeReqType;

await startGame("hall/background");
await MultiCategoryResourceManager.instance.loadCategoryConfig("head");
scenes.show(
  screen(Background, node("hall", [sprite("bg", edition().backdrop, { fill: true, fit: "cover" })])),
);

/** Looks at the server's own shop, without a line between. */
const account = { ...emptyAccount(), gold: 128_650 };
/**
 * Read through the closure in the player's clock, so assigning it moves the time for the player at
 * once.
 */
let now = Date.now();
/**
 * Just the two members given here: lend hands out the same account each time, and changed does
 * nothing, so nothing is saved.
 */
const accounts = { changed() {}, lend: () => account } as unknown as Accounts;
const player = new Player(account, accounts, { now: () => now } as Clock);
const proxy = kl.NET.DEPOSITE_PROXY as DepositeProxy;
// Must be replaced before a dialog opens, or its request would go the usual way instead of to
// answerTo.
proxy.chargeMoneyInfoReq = answered((request) => proxy.onChargeMenuListRsp(answerTo(request)));

function answerTo({ type, transmit = "", param3 = 0 }: Partial<ChargeMoneyInfo>) {
  const { offers, param } = listFor(player, { type: type ?? 0, transmit, menuID: 0, param1: 0, param3 });
  const menuItemList = offers.map((offer) => menuItem(player, offer));
  return create(RespChargeMenuItemListSchema, { reqType: type, transmit, param, menuItemList });
}

/** The player has bought these of an occasion, by their places. */
function buy(kind: number, ...places: number[]) {
  // An occasion is found by the kind of its first offer; a kind that matches none throws here.
  const { offers } = occasions.find((each) => each.offers[0]?.kind === kind)!;
  // Places count from 0, so buy(kind, 3) uses up the limits of the fourth offer. A place without
  // an offer, or an offer without limits, is passed over.
  for (const limit of places.flatMap((place) => offers[place]?.limits ?? [])) useUp(account, limit, now);
}

const { USER_DATA } = kl.DATACENTER;
Object.assign(USER_DATA, { userID: 20_861_357, iconID: 3 });
const layer = kl.POPLAYER_MGR!;
/**
 * The first zone in list order that asks for more than a million, so the result depends on how
 * zones is sorted.
 */
const HIGHEST = zones.find(({ least }) => least > 1_000_000)!;

const openFirst = async (reqType: number) => {
  // Registered 20 hours before the current time, which makes the account less than a day old. Both
  // requests go out before the dialog opens, whichever of the two offers is shown.
  account.registered = now - 20 * 3_600_000;
  proxy.firstRechargeBigGiftPackageReq();
  proxy.surpriseGiftPackageChargeReq();
  await layer.open(Hall.firstRechargeBigGiftPackage, { reqType });
};

function openSeason(day: string) {
  // A date without a time is read as midnight UTC. The clock is set first, because the offers are
  // worked out from it.
  now = new Date(day).getTime();
  return layer.open(Hall.duanwu, {});
}

const shows: Record<string, () => unknown> = {
  first: () => openFirst(Type.eFirstRechargeBigGiftPackage),
  surprise: () => openFirst(Type.eSurpriseGiftPackage),
  daily: () => layer.open(Hall.four_charge, { reqType: Type.eChargeDailySup }),
  windfall: () => layer.open(Hall.four_charge, { reqType: Type.eChargeGodSup }),
  windfallSold() {
    buy(Type.eChargeGodSup, 3);
    return layer.open(Hall.four_charge, { reqType: Type.eChargeGodSup });
  },
  short: () =>
    layer.open(Hall.four_charge, {
      from: EPopUpScene.eGameEnd,
      zoneInfo: create(GameZoneInfoSchema, zoneInfo(HIGHEST)),
      menuItemList: answerTo({ type: Type.eFastChargeList, param3: HIGHEST.id }),
    }),
  upgrade() {
    // The client's card records are derived from the server's player, so both sides agree on the
    // cards he holds.
    USER_DATA.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, cardRecords(player)));
    return layer.open(Hall.upgrade_charge_a, { reqType: Type.eChargeDailySup2 });
  },
  upgradePair() {
    USER_DATA.activateMonthCard();
    return layer.open(Hall.upgrade_charge_a, { reqType: Type.eChargeGodSup2 });
  },
  weekly() {
    buy(Type.eLimitedTimeDiscount, 1);
    return layer.open(Hall.limited_time_discount, {});
  },
  // Both seasons open the same dialog; the date alone makes the difference.
  spring: () => openSeason("2027-01-10"),
  dragonBoat: () => openSeason("2027-06-10"),
  dressUp() {
    buy(Type.eDressUp4, 2);
    return layer.open(Hall.dress_up4, {});
  },
  surpriseAlone: () => layer.showPopup({ path: SURPRISE_GIFT }),
};

showAlone(shows);
