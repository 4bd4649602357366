/*
 * Tests the mall screen and the exchange of a single item against a real pop-up layer with faked
 * requests. Server answers are played in with `receive`, and time moves by `clock.advance`. The
 * helpers `open` and `exchangeIt` bring a screen to the point where a test begins. Each test
 * starts with a new session in which the player owns 500 points, exactly the price of the usual
 * item.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { receive, sent } from "../../../test/unit/receive";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, Label, type Node, press, Sprite } from "../../engine";
import { MagicProxy } from "../../net/MagicProxy";
import { EMagicFid, EMagicIssueType, EMagicReqType, EMagicType } from "../../wire/items";
import {
  MagicCountInfoSchema,
  type MagicInfo,
  MagicStoreDeptSchema,
  RespBuyMagicSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
  type StoreMagicItem,
  StoreMagicItemSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { EStoreType } from "../../wire/shop";

const { exchange, exchange_confirm } = PrefabConf.Hall;
const storeType = EStoreType.eST_Point;

type Shelf = MessageInitShape<typeof RespStoreMagicListSchema>;
type Facts = "storeMagicID" | "storeMagicName" | "hot" | "userDaylimitStatus" | "totalCount" | "stockCount";
type Item = ReturnType<typeof deck>;

const points: Pick<MagicInfo, "magicID" | "fid" | "magicName"> = {
  magicID: EMagicFid.eFid_POINT,
  fid: EMagicFid.eFid_POINT,
  magicName: "积分",
};
/**
 * An item that can be had: it costs 500 points and has no limit, stock count or clothes that could
 * stand against it. Tests override just the fields they are about.
 */
const deck = (fields: Partial<Pick<StoreMagicItem, Facts>> = {}) => ({
  storeMagicID: 5,
  storeID: storeType,
  magicInfo: { magicID: 5002, magicName: "扑克" },
  exchMagicInfo: { count: 500, magicInfo: points },
  ...fields,
});

/**
 * For a set, `isOwned` goes by `userDaylimitStatus`, not by the bag, so 1 means that the player
 * has it.
 */
const ownSet = {
  ...deck({ userDaylimitStatus: 1 }),
  magicInfo: { magicID: 7, fid: EMagicFid.eFid_SJT, magicName: "三件套" },
};

let session: Awaited<ReturnType<typeof newPopLayer>>;
const requests = { magicInfoReq: vi.fn(), deptMagicListReq: vi.fn(), buyMagicReq: vi.fn() };

beforeEach(async () => {
  session = await newPopLayer();
  EventMgr.clearAll();
  for (const request of Object.values(requests)) request.mockReturnValue(sent);
  // A real proxy whose three requests are replaced: nothing is sent, and the calls can be counted.
  Object.assign(kl.NET, { MAGIC_PROXY: Object.assign(new MagicProxy(), requests) });
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  own(500);
});

/**
 * Puts a single stack of points in the bag, with the same ids as the currency that items are paid
 * with.
 */
const own = (magicCount: number) =>
  session.USER_DATA.putUserMagicList([{ ...points, userMagicID: 1, magicCount, status: 0 } as never]);

/**
 * Plays in a department's list with one usual item and a daily limit of 5; `fields` come last and
 * win.
 */
const sendShelf = (deptId: number, fields: Shelf = {}) =>
  receive(RespStoreMagicListSchema, { storeType, deptId, dayBuyLimit: 5, magicItem: [deck()], ...fields });

describe("the mall", () => {
  // Department 1 has the parts 2 and 3, department 4 has none. Both shapes are needed, as a
  // department with parts opens at one of them.
  const dept = [
    { deptID: 1, deptName: "积分", subDept: [2, 3].map((deptID) => ({ deptID, parentDeptID: 1 })) },
    { deptID: 4, deptName: "碎片" },
  ];
  // The departments whose lists were asked for, in order, repeats included.
  const asked = () => requests.deptMagicListReq.mock.calls.map(([id]) => id);
  // Folded rows still exist but are inactive, so they have to be filtered out.
  const shownParts = (mall: Node) =>
    mall.inChildren(Sprite).filter(({ node }) => node.name === "btn_part" && node.active);

  async function open(fid?: number) {
    const mall = (await session.layer.open(exchange, { fid }))!;
    receive(RespMagicStoreDeptListSchema, { dept });
    // The screen asks for its first list only after the departments have come. Exactly one call is
    // expected, so a test that opens twice must clear the mock in between.
    await vi.waitFor(() => expect(asked()).toHaveLength(1));
    clock.advance(0.1);
    return mall;
  }

  test("opens where the player's currency counts", async () => {
    await open();
    expect(requests.magicInfoReq).toHaveBeenCalledWith(EMagicReqType.eStoreDeptList, storeType);
    // Without a wish the mall opens at part 2, the first one of department 1, and not at 1 itself.
    expect(asked()).toEqual([2]);
    requests.deptMagicListReq.mockClear();
    await open(EMagicFid.eFid_PIECE);
    expect(asked()).toEqual([4]);
  });

  test("keeps in mind at which part of a department the player was, and folds it up", async () => {
    const mall = await open();
    const [first, second] = mall.inChildren(Sprite).filter(({ node }) => node.name === "btn_dept");
    const tap = (node: Node) => {
      press(node);
      clock.advance(0.1);
    };
    tap(shownParts(mall)[1]!.node);
    tap(second!.node);
    expect(shownParts(mall)).toHaveLength(0);
    tap(first!.node);
    // Opening asks for 2 and the taps for 3 and 4; going back to department 1 asks for 3 again,
    // the part last looked at, and not for 2.
    expect(asked()).toEqual([2, 3, 4, 3]);
    expect(shownParts(mall)).toHaveLength(2);
    tap(first!.node);
    // A second tap on the same department folds its rows and asks for nothing, so the count stays
    // at 4.
    expect([shownParts(mall).length, asked().length]).toEqual([0, 4]);
  });

  test("asks anew when a day begins, whose limit is another", async () => {
    const mall = await open();
    sendShelf(2, { buyCount: 5 });
    // Moves the server's time on by one day, 86,400,000 ms; the short advance after it lets the
    // screen notice.
    session.COMMON_DATA.theDifTime += 86_400_000;
    clock.advance(0.2);
    expect([mall.isValid, asked()]).toEqual([true, [2, 2]]);
  });

  test("takes along what it has told of the gift for the first visit", async () => {
    // The mall is opened first and the banner over it, so that leaving the mall has something to
    // take along.
    const mall = await open();
    const msg = create(UseMagicNotifySchema, {
      issueType: EMagicIssueType.eVisitModuleFirstMIT,
      content: "欢迎",
    });
    const magics = [create(MagicCountInfoSchema, { count: 200, magicInfo: points })];
    const banner = await session.layer.onShowAwardResultDialog({ magics, msg });
    expect(banner?.isValid).toBe(true);
    press(mall.find("topBar/btn_back")!);
    expect(banner?.isValid).toBe(false);
  });

  test("shows only the department that the player looks at, without what is sold elsewhere", async () => {
    const mall = await open();
    // A list for a department that isn't shown; its limit of 9 must not reach the screen.
    sendShelf(4, { dayBuyLimit: 9 });
    const hidden = deck({ storeMagicID: 6, hot: 3 });
    // Seven bought against a limit of 5 would leave -2; the text is expected to stop at 0.
    sendShelf(2, { buyCount: 7, magicItem: [deck({ storeMagicName: "扑克" }), hidden] });
    clock.advance(0.1);
    const texts = mall
      .inChildren(Label)
      .filter(({ node }) => node.activeInHierarchy)
      .map(({ text }) => text);
    expect(texts).toContain("每日上限可兑换0/5个商品");
    expect(texts.filter((text) => text === "扑克")).toHaveLength(1);
  });
});

describe("something of the mall", () => {
  const storeDept = create(MagicStoreDeptSchema, { deptID: 2, parentDeptID: 1 });

  // Goes as far as the press on the exchange button. List and departments are played in before the
  // screen opens, because the checks read the list from the records and the way to earn more comes
  // from the parent department. Afterwards it waits for the dialog, whose code is imported on
  // demand.
  async function exchangeIt(item: Item, shelf: Shelf = {}) {
    sendShelf(2, { magicItem: [item], ...shelf });
    // Only the parent, department 1, carries an `actionURL`; the item's own department 2 has none.
    receive(RespMagicStoreDeptListSchema, { dept: [{ deptID: 1, actionURL: '{"type":"matchList"}' }] });
    const storeMagic = create(StoreMagicItemSchema, item);
    const screen = (await session.layer.open(exchange_confirm, { storeMagic, storeDept }))!;
    clock.advance(0.1);
    press(screen.find("body/info/btn_exchange")!);
    await vi.dynamicImportSettled();
    clock.advance(0.5);
    return screen;
  }
  const dialog = () => session.layer.getCurPopNode()!;

  // One case for each check in `obstacleTo`, in its order. The owned set also has
  // `userDaylimitStatus` 1, so it proves that owning is checked before the item's own limit. The
  // first case is blocked by 5 bought of 5, the last by 0 left of 20.
  test.each<[why: string, item: Item, shelf: Shelf, text: string]>([
    ["the day's limit", deck(), { buyCount: 5 }, "今天已达到兑换上限了，请明天再来~"],
    ["its own limit", deck({ userDaylimitStatus: 1 }), {}, "超出日限不能购买~"],
    ["the same set of clothes in the bag", ownSet, {}, "您已经拥有这件装扮了~"],
    ["an empty shelf", deck({ totalCount: 20, stockCount: 0 }), {}, "库存剩余量不足~"],
  ])("can't be had against %s", async (_, item, shelf, text) => {
    const showCommonDialog1 = vi.spyOn(session.layer, "showCommonDialog1");
    await exchangeIt(item, shelf);
    expect(showCommonDialog1.mock.lastCall?.[0]).toMatchObject({ contentText: text });
    expect(requests.buyMagicReq).not.toHaveBeenCalled();
  });

  // Points need a counter of their own beside gold and diamonds, which makes 3. Gold already has
  // its button in the bank, so a further counter would show it twice.
  test.each<[currency: string, fid: number, counters: number]>([
    ["points", EMagicFid.eFid_POINT, 3],
    ["gold, which all screens count", EMagicFid.eFid_Gold, 2],
  ])("shows once what the player has of its currency: %s", async (_, fid, counters) => {
    const magicInfo = { magicID: fid, fid, magicName: "" };
    const screen = await exchangeIt({ ...deck(), exchMagicInfo: { count: 500, magicInfo } });
    const shown = ["currency", "bank/btn_gold", "bank/btn_diamond"].filter(
      (name) => screen.find(`topBar/${name}`)?.activeInHierarchy,
    );
    expect(shown).toHaveLength(counters);
  });

  test("leads who has too little to where he earns more", async () => {
    // One point less than the price; with the 500 of the other tests the exchange goes on.
    own(499);
    const jumps = vi.fn();
    EventMgr.on(EventDefs.Global.module_jump, jumps);
    await exchangeIt(deck());
    press(dialog().find("body/btn_get")!);
    // The parent's `actionURL` must arrive as it is, and once.
    expect(jumps.mock.calls).toEqual([['{"type":"matchList"}']]);
  });

  // Result 1 alone closes the screen. The 5 stands for any result without words of its own, which
  // gets the general failure text.
  test.each<[result: number, toast: string, isOver: boolean]>([
    [1, '兑换"扑克"成功！', true],
    [2, "积分不足", false],
    [3, "超出当日兑换上限", false],
    [4, "兑换太过频繁", false],
    [5, '兑换"扑克"失败！', false],
  ])("is exchanged once the player means it: %i is %s", async (result, toast, isOver) => {
    const showToast = vi.spyOn(session.layer, "showToast");
    const screen = await exchangeIt(deck());
    press(dialog().find("body/btn_right")!);
    // The item's id, its store and the amount, which is 1 for each exchange.
    expect(requests.buyMagicReq.mock.calls).toEqual([[5, storeType, 1]]);
    receive(RespBuyMagicSchema, { storeMagicID: 5, storeID: storeType, result });
    await vi.waitFor(() => expect(showToast.mock.lastCall?.[0]).toBe(toast));
    expect(screen.isValid).toBe(!isOver);
    // The list is asked for again after failures too, since `trade` does so before it looks at the
    // result.
    expect(requests.deptMagicListReq).toHaveBeenCalledWith(2);
  });

  // The session is new for each test, so `undefined` means that nothing was stored, not that
  // something was removed.
  test.each([
    ["real goods", EMagicType.eMaterial, 9],
    ["nothing else", EMagicType.eCommon, undefined],
  ])("is kept for customer service: %s", async (_, magicType, kept) => {
    const screen = await exchangeIt({
      ...deck(),
      magicInfo: { magicID: 5002, magicName: "", magicType },
    } as Item);
    press(dialog().find("body/btn_right")!);
    receive(RespBuyMagicSchema, { storeMagicID: 5, storeID: storeType, result: 1, userMagicId: 9 });
    // `trade` stores the id before it calls `onDone`, so once the screen has closed the value is
    // final.
    await vi.waitFor(() => expect(screen.isValid).toBe(false));
    expect(session.USER_DATA.buyUserMagicId).toBe(kept);
  });
});
