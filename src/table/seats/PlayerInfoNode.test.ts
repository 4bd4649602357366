/*
 * Opens the panel on a laid table and checks what it tells, offers and sends. `tapHead` prepares
 * the gold, the flowers owned, the store and the record of the seat, taps once and hands back the
 * table along with some helpers. A tap opens the panel or closes an open one, so a test that wants
 * it filled anew taps twice. Time passes through `clock.advance`, so animations end when a test
 * says so.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { clock, Label, press } from "../../engine";
import { fitStage } from "../../engine/stage";
import { EMagicFid } from "../../wire/items";
import {
  GDBuddyRoomPlayerSchema,
  GuandanUserInfoSchema,
  RespStoreMagicListSchema,
  RspGDBuddyRoomInfoSchema,
  UserMagicInfoSchema,
} from "../../wire/messages";
import { EStoreType } from "../../wire/shop";
import { arrivals, layTable } from "../desk/desk.fixture";

const { eFid_Gold, eFid_Gd_Flower, eFid_Gd_FlowerX10, eFid_Gd_Egg, eFid_Gd_QCL, eFid_Gd_Ticket } = EMagicFid;
const storeType = EStoreType.eST_Magic;
/**
 * The player at this screen is 101, so this is somebody else.
 */
const SECOND = 102;

/** Singles and packs of ten take turns in the store. */
const goods = [
  { fid: eFid_Gd_Flower, price: 2000 },
  { fid: eFid_Gd_FlowerX10, price: 20_000 },
  { fid: eFid_Gd_Egg, price: 0 },
  { fid: eFid_Gd_Ticket, price: 5 },
  { fid: eFid_Gd_QCL, price: 1 },
].map(({ fid, price }, index) => ({
  storeMagicID: index + 1,
  storeID: storeType,
  showOrder: index + 1,
  magicInfo: { fid, magicID: fid },
  exchMagicInfo: { count: price, magicInfo: { fid: eFid_Gold } },
}));

/** The player has tapped a head in a room that asks for 4000. */
async function tapHead(userId: number, { gold = 100_000, flowers = 0, roomPlayer = {} } = {}) {
  const table = await layTable({ gameZoneInfo: { fortuneMin: 4000, zoneWin: 2, playType: 1 } });
  const { COMMON_DATA, USER_DATA, desk, layer } = table;
  USER_DATA.gold = gold;
  USER_DATA.userMagicInfoList = [create(UserMagicInfoSchema, { fid: eFid_Gd_Flower, magicCount: flowers })];
  COMMON_DATA.saveStoreMagicList(create(RespStoreMagicListSchema, { storeType, magicItem: goods }));
  const seat = desk.getPlayerByUserId(userId)!;
  seat.roomPlayer = create(GDBuddyRoomPlayerSchema, roomPlayer);
  const record = create(GuandanUserInfoSchema, { rank1: 3, play: 9, victories: 0.666, grade: 7 });
  // The new record covers the figures of the seat, but the inner `userInfo`, with ID and nickname,
  // is put back, for the record was made without one.
  Object.assign(seat.userData!.userInfo!, { ...record, userInfo: seat.userData!.userInfo!.userInfo });
  const panel = () => layer.findPopNodeByName("PlayerInfoNode");
  const tap = async () => {
    seat.showPlayerInfoNode();
    await arrivals();
    // Longer than the 0.3 seconds in which `toClose` lets the panel vanish, so the next look finds
    // it gone.
    clock.advance(0.4);
  };
  await tap();
  const textOf = (name: string) => panel()?.find(`body/about/${name}`)?.get(Label)?.text;
  const choose = (row: string, index: number) => {
    press(panel()!.find(`body/${row}`)!.children[index]!);
    clock.advance(0.1);
  };
  return { ...table, panel, tap, textOf, choose };
}

test("a tap on a head tells who that is, another one closes the panel", async () => {
  const { panel, tap, textOf } = await tapHead(SECOND);
  expect(["lb_id", "record/lb_rank1", "record/lb_winrate", "record/lb_play"].map(textOf)).toEqual([
    "102",
    "3次",
    "67%",
    "9局",
  ]);
  await tap();
  expect(panel()).toBeUndefined();
});

test("a panel goes when the head beside it moves with the window", async () => {
  const { panel } = await tapHead(SECOND);
  // The panel goes by `clickBlank`, without an animation, so no time has to pass.
  fitStage({ width: 4, height: 3 });
  expect(panel()).toBeUndefined();
});

test("a robot of a friends' room tells nothing of itself", async () => {
  const { textOf } = await tapHead(SECOND, { roomPlayer: { userType: 3 } });
  expect(["lb_id", "record/lb_rank1", "record/lb_winrate"].map(textOf)).toEqual(["********", "0次", "0%"]);
});

test("things are thrown at others, not at oneself", async () => {
  const { panel } = await tapHead(SECOND);
  const rows = ["singles", "tens"].map((row) => panel()!.find(`body/${row}`)!.children.length);
  // Five goods are in the store, yet four are offered: one belongs to neither row.
  expect(rows).toEqual([3, 1]);
  const own = await tapHead(101);
  expect(own.panel()!.find("body/singles")!.children).toHaveLength(0);
});

test("what the player has is used, all else bought", async () => {
  // No gold, but one flower of his own: it can be thrown, as nothing has to be paid.
  const owned = await tapHead(SECOND, { flowers: 1, gold: 0 });
  owned.choose("singles", 0);
  expect(owned.sent.useInteracMagicReq).toHaveBeenCalledWith({
    magicId: eFid_Gd_Flower,
    fid: eFid_Gd_Flower,
    toUserId: SECOND,
    playId: 7,
    roomNo: 0,
  });
  expect(owned.panel()).toBeUndefined();

  const free = await tapHead(SECOND, { gold: 0 });
  free.choose("singles", 1);
  // The egg costs 0, so an empty purse will do. The 3 is its `storeMagicID`, its place in `goods`
  // counted from 1.
  expect(free.sent.buyMagicReq).toHaveBeenCalledWith(3, storeType, 1, {
    playId: 7,
    targetUserId: SECOND,
    roomId: 0,
  });
});

// A flower costs 2000, and more than twice the 4000 asked for must remain: 10,000 leaves 8000 and
// is refused, 10,001 leaves 8001 and will do.
test.for([
  ["keeps twice what the room asks for", 10_000, 0, 0, "金币不足，无法使用"],
  ["can spare one coin more", 10_001, 0, 1, undefined],
  ["is no VIP", 100_000, 2, 0, "请通过VIP获得"],
] as const)("a player who %s", async ([, gold, index, bought, reason]) => {
  const { choose, sent, toast } = await tapHead(SECOND, { gold });
  choose("singles", index);
  expect(sent.buyMagicReq).toHaveBeenCalledTimes(bought);
  expect(toast.mock.lastCall?.[0]).toBe(reason);
});

test("the master of a room sends others away, but not in the middle of a deal", async () => {
  const { GAME_DATA, panel, tap, sent, start, toast } = await tapHead(SECOND);
  const kick = () => panel()!.find("body/about/btn_kick")!;
  expect(kick().active).toBe(false);
  // Closes the panel, so that the next tap opens it with the room known; the button is switched on
  // or off while the panel is filled.
  await tap();
  GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomNo: 123456, masterId: 101 });
  await tap();
  press(kick());
  expect(toast).toHaveBeenLastCalledWith("游戏中无法踢人，请本局结束后操作");
  clock.advance(0.4);
  start.status = 9;
  await tap();
  press(kick());
  // One call in all: the first press brought just the toast.
  expect(sent.roomActionReq.mock.calls).toEqual([[12, 123456, "102"]]);
});
