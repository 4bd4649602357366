/*
 * Feeds jump records as JSON text to a ModuleJump and checks where the player ends up. Before each
 * test the popup layer's methods, sharing and two events are wired to push an entry onto `places`,
 * so that one array shows what was opened and with which data. The exchange jump also needs
 * answers from the points mall, which a stub gives by emitting the events that the real requests
 * wait for.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { answered } from "../../../test/unit/receive";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import type { ScreenEntry } from "../../core/Screens";
import { ERoomType, StoreMenuType } from "../../core/TypeDefs";
import { node, owned, scenes } from "../../engine";
import { EHallMiddleIconType } from "../../wire/hall";
import { EMagicFid } from "../../wire/items";
import type { JumpRecord } from "../../wire/jumps";
import {
  ChargeMenuItemInfoSchema,
  GameZoneInfoSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
} from "../../wire/messages";
import { ModuleJump } from "./ModuleJump";

const { Global, Lobby, Magic } = EventDefs;
/**
 * The one department that the stubbed mall lists. The exchange record with deptID 99 misses it and
 * ends in the toast.
 */
const DEPT = 7;
const { eBombSeq, eClassicRoom } = ERoomType;

let session: ReturnType<typeof newSession>;
/** Where the player has been led. */
let places: unknown[][];
let jump: ModuleJump;

beforeEach(() => {
  session = newSession();
  places = [];
  // `void` drops the new length that push returns, so the stubs give back nothing.
  const lead = (...place: unknown[]) => void places.push(place);
  const store = (type: string) => () => lead("store", type);
  Object.assign(kl.POPLAYER_MGR!, {
    // Only the last part of the path is kept, so a row can say "gamezone_list". A screen opened
    // without data is recorded with undefined, as happy_summer is.
    open: ({ path }: ScreenEntry, data?: unknown) => lead(path.split("/").at(-1), data),
    showToast: (text: string) => lead("toast", text),
    showGoldStore: store(StoreMenuType.GOLD),
    showDiamondStore: store(StoreMenuType.DIAMOND),
    showGiftStore: store(StoreMenuType.GIFT),
  });
  // `mall` is declared further down, but this hook runs only after the whole module has been
  // evaluated.
  Object.assign(kl.NET, { MAGIC_PROXY: mall });
  Object.assign(kl.CONFIG, { USE_PAY: true });
  // The share jump hands this result on as its own, so it must be true for the row to pass.
  vi.spyOn(DUDAV, "shareAppMessage").mockImplementation(() => {
    lead("share");
    return true;
  });
  // The startGame record for eBombSeq finds this zone, while the one for play type 2 finds none.
  // The player's gold doesn't matter here, since HallMgr falls back to the first zone of a type
  // when none suits.
  const zone = { zoneAdaptID: 51, playType: eBombSeq, zoneWin: 2 };
  session.HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, zone));
  const root = owned(ModuleJump, node("hall_content"));
  // The component subscribes to module_jump in onEnable, so it has to be in a shown scene before a
  // test can reach it by that event.
  scenes.show(root);
  jump = root.get(ModuleJump)!;
  hear({
    [Global.activity_goto_playtype_list]: ({ type, typeInfo }) => lead("icon", type, typeInfo.playType),
    [Lobby.click_game_zone]: (found) => lead("zone", found?.zoneAdaptID),
  });
});

/** A points mall with one department, which has something to wear for gold. */
const mall = {
  magicInfoReq: answered(() =>
    EventMgr.emit(Magic.store_dept_list, create(RespMagicStoreDeptListSchema, { dept: [{ deptID: DEPT }] })),
  ),
  deptMagicListReq: answered((deptId: number) => {
    const gold = { magicInfo: { fid: EMagicFid.eFid_Gold } };
    const dress = { fid: EMagicFid.eFid_SJT };
    // The first item is the same dress but has no gold price, so it is passed over and the
    // exchange row expects storeMagicID 2.
    const magicItem = [
      { storeMagicID: 1, magicInfo: dress },
      { storeMagicID: 2, magicInfo: dress, exchMagicInfo: gold },
    ];
    EventMgr.emit(Magic.store_magic_list, create(RespStoreMagicListSchema, { deptId, magicItem }));
  }),
};

// Each row pairs a record with the single entry it should leave in `places`.
test.each<[JumpRecord, unknown[]]>([
  [{ type: "share" }, ["share"]],
  [{ type: "gameZoneList" }, ["gamezone_list", eClassicRoom]],
  [{ type: "gameZoneList", playType: eBombSeq }, ["gamezone_list", eBombSeq]],
  [{ type: "playList", iconType: EHallMiddleIconType.eClassicIcon, playType: 2 }, ["icon", 3, 2]],
  [{ type: "signUp", matchId: 4 }, ["im_zone", { type: "matchList", matchId: 4, matchZoneID: 0 }]],
  [{ type: "matchList", matchId: 5 }, ["im_zone", { type: "matchList", matchId: 5 }]],
  [
    { type: "activityList", activityType: 6 },
    ["activity", { jumpData: { type: "activityList", activityType: 6 } }],
  ],
  [{ type: "happySummer" }, ["happy_summer", undefined]],
  [{ type: "shopping", shopType: "gold" }, ["store", StoreMenuType.GOLD]],
  [{ type: "shopping", shopType: "diamond" }, ["store", StoreMenuType.DIAMOND]],
  [{ type: "shopping", shopType: "gift" }, ["store", StoreMenuType.GIFT]],
  [
    { type: "exchange", storeID: 1, deptID: DEPT },
    [
      "exchange_dressup",
      expect.objectContaining({ storeMagic: expect.objectContaining({ storeMagicID: 2 }) }),
    ],
  ],
  [{ type: "exchange", storeID: 1, deptID: 99 }, ["toast", "商品已下架，去看看别的吧"]],
  [{ type: "startGame", playType: eBombSeq }, ["zone", 51]],
  [{ type: "springGift" }, ["duanwu", {}]],
  [{ type: "kovVipZone" }, ["kov_vip_zone", {}]],
  [{ type: "vipZone" }, ["vipinfo_list", {}]],
])("%j leads where it says", async (record, place) => {
  expect(jump.handlerJump(JSON.stringify(record))).toBe(true);
  // The exchange jump answers true before the mall has replied, hence the wait. Comparing with the
  // whole array also shows that the player was led to one place only.
  await vi.waitFor(() => expect(places).toEqual([place]));
});

// Broken text, a record without a type, names that plain objects inherit, an exchange with a zero
// id, and a play type that has no zone.
test.each([
  "",
  "{}}",
  "{}",
  '{"type":"constructor"}',
  '{"type":"shopping","shopType":"toString"}',
  '{"type":"exchange","storeID":0,"deptID":7}',
  '{"type":"startGame","playType":2}',
])("%j leads nowhere", async (text) => {
  expect(jump.handlerJump(text)).toBe(false);
  // Lets pending dynamic imports finish, so that a late lead would still be caught.
  await vi.dynamicImportSettled();
  expect(places).toEqual([]);
});

test("a match that was followed is remembered for its list", () => {
  // Goes through the event rather than handlerJump, and so covers the subscription too.
  EventMgr.emit(Global.module_jump, '{"type":"signUp","matchId":4}');
  expect(session.USER_DATA.enterParam.launchMatchId).toBe(4);
});

// Without payment the offers don't count. With it, an empty list means bought, and a list with an
// entry opens the screen, which the undefined toast stands for.
test.each([
  ["敬请期待", { USE_PAY: false }, undefined],
  ["您已经购买过了哦~", { USE_PAY: true }, []],
  [undefined, { USE_PAY: true }, [create(ChargeMenuItemInfoSchema)]],
])("the season's gift says %s", (toast, config, offers) => {
  Object.assign(kl.CONFIG, config);
  session.COMMON_DATA.chargeActivityMenuList = offers;
  jump.handlerJump('{"type":"springGift"}');
  // No wait is needed, because this jump does its work before handlerJump returns.
  expect(places).toEqual([toast ? ["toast", toast] : ["duanwu", {}]]);
});
