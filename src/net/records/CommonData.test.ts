/*
 * Checks the records for shop, zones, clock and video offers without a server. Each test gets a
 * new session, fills its records with messages built by hand and looks at what they return, or at
 * the calls made to the session's mocked pop-up layer and requests.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { ERoomType } from "../../core/TypeDefs";
import { calendar } from "../../core/utils/dates";
import { EBonusListType } from "../../wire/bonuses";
import {
  GameZoneInfoSchema,
  RespChargeMenuItemListSchema,
  RespStoreMagicListSchema,
  RspOtherBonusListSchema,
} from "../../wire/messages";
import { EStoreType } from "../../wire/shop";

let session: ReturnType<typeof newSession>;

beforeEach(() => {
  // A new session for each test keeps stored lists and recorded calls from leaking into the next.
  session = newSession();
});

function fillStore(storeType: EStoreType, items: { count: number; hot?: number; price?: number }[]) {
  // Ids count from 1 in the order given. Items are neither hot nor priced unless the test says so.
  const magicItem = items.map(({ count, hot = 0, price = 0 }, i) => ({
    storeMagicID: i + 1,
    magicCount: count,
    hot,
    exchMagicInfo: { count: price },
  }));
  session.COMMON_DATA.saveStoreMagicList(create(RespStoreMagicListSchema, { storeType, magicItem }));
}

function fillMall(...cash: number[]) {
  // One number serves as price, id and name, so an expected `menuItemID` of 2 means the offer of
  // 2.
  const menuItemList = cash.map((diamonds) => ({
    cash: diamonds,
    menuItemID: diamonds,
    goodsName: `${diamonds}钻`,
  }));
  session.COMMON_DATA.mallMenuInfo = create(RespChargeMenuItemListSchema, { menuItemList });
}

test("the server's clock runs on with the device's", () => {
  // Only `Date` is faked; timers go on as usual.
  vi.useFakeTimers({ now: 1000, toFake: ["Date"] });
  const { COMMON_DATA } = session;
  COMMON_DATA.nowTime = calendar.parse("2026-03-01 23:59:59")!;
  expect([COMMON_DATA.serverTimeFormatDate, COMMON_DATA.weekDay]).toEqual(["2026-03-01", 7]);
  // One second on the device carries the server's time from 23:59:59 over midnight, and from
  // Sunday, 7, to Monday, 1.
  vi.setSystemTime(2000);
  expect([COMMON_DATA.serverTimeFormatDate, COMMON_DATA.weekDay]).toEqual(["2026-03-02", 1]);
});

test("the last zone comes back as it was stored, and a broken one as none", () => {
  const { COMMON_DATA } = session;
  COMMON_DATA.saveLastZoneInfo({ playType: 2, zoneAdaptID: 31 });
  // The stored key is spelled `playTpe`, unlike the argument's `playType`, and comes back that
  // way. Values already on a device depend on this spelling.
  expect(LocalStorageMgr.getItem("User.last_play_zone_info")).toBe('{"playTpe":2,"zoneAdaptID":31}');
  expect(COMMON_DATA.getLastZoneInfo()).toEqual({ playTpe: 2, zoneAdaptID: 31 });
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Broken JSON, JSON that is no object, and a field of the wrong type.
  for (const broken of ["{", "null", '{"playTpe":"2"}']) {
    LocalStorageMgr.setItem("User.last_play_zone_info", broken);
    expect(COMMON_DATA.getLastZoneInfo()).toBeUndefined();
  }
});

test("offers make up for a shortfall with as little as possible", () => {
  const { COMMON_DATA } = session;
  fillStore(EStoreType.eST_Gold, [{ count: 1 }, { count: 10 }, { count: 3 }, { count: 6, hot: 3 }]);
  const offered = (shortfall: number, hot = false) =>
    COMMON_DATA.getSuitableStoreMagic(shortfall, EStoreType.eST_Gold, hot)?.magicCount;
  // For 5 the choice is 10, as 1 and 3 are too small and 6 is a hot offer. For 50 nothing is
  // enough, so the largest, 10, is taken. Among the hot ones 6 covers 5.
  expect([offered(5), offered(50), offered(5, true)]).toEqual([10, 10, 6]);
  expect(COMMON_DATA.getSuitableStoreMagic(1, EStoreType.eST_Ticket)).toBeUndefined();

  fillStore(EStoreType.eST_Gold, [
    { count: 1, hot: 3, price: 100000 },
    { count: 2, hot: 3, price: 30000 },
  ]);
  // For 60000 the offer priced at 30000 is taken, not the one at 100000.
  expect(COMMON_DATA.getStoreMagicItemFastCrg(60000, EStoreType.eST_Gold)?.magicCount).toBe(2);
});

test("a ticket is bought with diamonds, or with money for the missing ones", () => {
  const { COMMON_DATA, USER_DATA, popLayer, requests } = session;
  COMMON_DATA.goBuyTicket();
  expect(popLayer.showToast).toHaveBeenCalledWith("暂无门票");

  fillStore(EStoreType.eST_Ticket, [{ count: 1, price: 5 }]);
  USER_DATA.diamond = 3;
  COMMON_DATA.goBuyTicket();
  // Two diamonds are missing, but there is no mall list yet from which to offer them, so no dialog
  // appears.
  expect(popLayer.showCommonDialog1).not.toHaveBeenCalled();

  fillMall(60, 1, 2);
  COMMON_DATA.goBuyTicket();
  const [charge] = popLayer.showCommonDialog1.mock.calls[0]!;
  // 5 - 3 = 2 are missing. Of 60, 1 and 2 the smallest that is enough is 2, whatever the order of
  // the list.
  expect(charge.contentText).toBe("钻石不足，是否购买2钻？\n5钻石=1张门票");
  charge.rightCallback();
  const [offer, options] = requests.buy.mock.lastCall!;
  expect(offer.menuItemID).toBe(2);
  expect(options).toMatchObject({ type: 1, bankID: 1001, scene: 103, serviceScene: 5103 });

  // Now the diamonds suffice, so the dialog offers the ticket itself, and a text handed in
  // replaces only the first line.
  USER_DATA.diamond = 5;
  COMMON_DATA.goBuyTicket({ contentText: "去吗" });
  const [purchase] = popLayer.showCommonDialog1.mock.calls[1]!;
  expect([purchase.contentText, purchase.rightBtnText]).toEqual(["去吗\n5钻石=1张门票", "购买"]);
  purchase.rightCallback();
  expect(requests.buyMagicReq).toHaveBeenCalledOnce();
});

test("zones say below which gold a player is bankrupt", () => {
  const { HALL_DATA } = session;
  // Holds before any zone is known, and the zones saved below do not change it.
  expect(HALL_DATA.getBankruptcyValue(ERoomType.eTuanTuan)).toBe(1000);
  for (const fortuneMin of [0, 2000, 500]) {
    // The minimum serves as the zone's id as well, which lets the last check look a zone up by
    // 2000.
    HALL_DATA.saveGameZoneInfo(
      create(GameZoneInfoSchema, { playType: 1, fortuneMin, zoneAdaptID: fortuneMin }),
    );
  }
  // The zone with 0 is passed over, and of 2000 and 500 the lower counts, though it came last.
  expect(
    [ERoomType.eClassicRoom, ERoomType.eNoShuffle, ERoomType.eTuanTuan].map((type) =>
      HALL_DATA.getBankruptcyValue(type),
    ),
  ).toEqual([500, 500, 1000]);
  expect(HALL_DATA.findGameZoneInfo(ERoomType.eClassicRoom, 2000)?.fortuneMin).toBe(2000);
});

test("video offers are kept by their kind, game-end ones only while there are video ads", () => {
  const { HALL_DATA } = session;
  const list = (reqType: number) => create(RspOtherBonusListSchema, { reqType });
  for (const kind of [EBonusListType.eLoseVideoAd, EBonusListType.eHallVideoAd, EBonusListType.eSign]) {
    HALL_DATA.saveVideoAdInfo(list(kind));
  }
  // The session has no video ads, so the list for a lost game is dropped, while the hall's is kept
  // and the sign-in list that follows does not replace it.
  expect(HALL_DATA.overBonusInfo).toBeUndefined();
  expect(HALL_DATA.hallVideoBonusInfo?.reqType).toBe(EBonusListType.eHallVideoAd);
});
