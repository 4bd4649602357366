/*
 * Sends notices of items to the proxy as the server would, and checks three things: what the
 * player then owns, which events go out and in what order, and which requests follow. `newsOf`
 * does the sending and returns the events' names. The spies on EventMgr and the proxy let calls
 * through, so counting, listeners and dialogs' events work together as in the game. Several tests
 * send notices in a row, because an earlier one can change what a later one shows.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, type MockInstance, test, vi } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EMagicEventSubType, EMagicFid, EMagicIssueType, EMagicType } from "../wire/items";
import {
  type MagicCountInfoSchema,
  RespLoginMsgSchema,
  type StoreMagicItem,
  UseMagicNotifySchema,
  UserPrivilegeCardsSchema,
} from "../wire/messages";
import { EChargeSceneID } from "../wire/shop";
import { takeLoginAnswer } from "./login/takeLoginAnswer";
import { MagicProxy } from "./MagicProxy";

type Notice = Omit<MessageInitShape<typeof UseMagicNotifySchema>, "$typeName">;
type Item = MessageInitShape<typeof MagicCountInfoSchema>;

const { fast_charge_exchangeParam, ticket_charge_exchangeParam } = StorageKeys.Global;
const { eFid_AD_Card, eFid_Diamond, eFid_Gold, eFid_Gd_Ticket, eFid_MONTH_Card, eFid_YEAR_Card } = EMagicFid;

let session: ReturnType<typeof newSession>;
let magicInfoReq: MockInstance;
let buyMagicReq: MockInstance;
let emit: MockInstance<typeof EventMgr.emit>;

beforeEach(() => {
  session = newSession();
  const proxy = new MagicProxy();
  // Code that goes through `kl.NET` must meet the same proxy that the spies below watch.
  Object.assign(kl.NET, { MAGIC_PROXY: proxy });
  magicInfoReq = vi.spyOn(proxy, "magicInfoReq");
  buyMagicReq = vi.spyOn(proxy, "buyMagicReq");
  emit = vi.spyOn(EventMgr, "emit");
});

const item = (fid: number, count = 1, magicType = 0): Item => ({ magicInfo: { fid, magicType }, count });

/** What the game tells of a notice, in order. */
function newsOf(notice: Notice) {
  // Forgets the events of earlier notices, so that one test can ask for news several times.
  emit.mockClear();
  // Unless the notice says otherwise, 500 gold came. Its own fields stand last and win.
  receive(UseMagicNotifySchema, { eventType: 1, info: item(eFid_Gold, 500), ...notice });
  // The first event is the message on its way to the proxy. It is no news and is left out.
  const [, ...news] = emit.mock.calls.map(([key]) => key);
  return news;
}

describe("items that came", () => {
  test("are counted before anybody hears of them", () => {
    session.USER_DATA.gold = 1000;
    let seen = 0;
    // Takes the gold at the moment of the event: 1000 and the 500 that came must already be 1500.
    EventMgr.on("Magic.magic_notify", () => {
      seen = session.USER_DATA.gold;
    });
    expect(newsOf({})).toEqual(["User.update_gold", "Magic.magic_notify", "Dialog.show_award_result_dialog"]);
    expect(seen).toBe(1500);
  });

  test("in a pack count without the pack, and the list of items is asked for once", () => {
    const subInfo = [item(eFid_Gd_Ticket, 2), item(EMagicFid.eFid_POINT, 30), item(eFid_Diamond, 5)];
    const news = newsOf({ info: item(1, 1, EMagicType.ePACK), subInfo });
    // Two of the three items change a count, the tickets and the points; the diamonds go to a
    // number of their own. Gold stays 0, because the pack takes the place of the default 500.
    expect(news.filter((key) => key === "Magic.magic_count_change")).toHaveLength(2);
    expect(session.USER_DATA).toMatchObject({ gold: 0, diamond: 5, hasNewMagic: true, hasNewPoint: true });
    expect(magicInfoReq).toHaveBeenCalledOnce();
    expect(emit.mock.lastCall).toMatchObject(["Dialog.show_award_result_dialog", { magics: subInfo }]);
    // A pack with nothing in it is still told of, but there is nothing for a dialog to show.
    expect(newsOf({ info: item(1, 1, EMagicType.ePACK) })).toEqual(["Magic.magic_notify"]);
  });
});

test("items that went leave no debts and no dialog", () => {
  session.USER_DATA.diamond = 100;
  // 300 go from 100, and the rest is held at 0 instead of falling to -200.
  const news = newsOf({ eventType: 2, info: item(eFid_Diamond, 300) });
  expect([session.USER_DATA.diamond, news]).toEqual([0, ["User.update_diamond", "Magic.magic_notify"]]);
});

const Issue = EMagicIssueType;
const Sub = EMagicEventSubType;
const DIALOG = "Dialog.show_award_result_dialog";

// Each row gives what follows `Magic.magic_notify`, and an empty list means that no screen opens.
// Type and subtype count together: won gold is silent with an ad card's award but has its dialog
// after a video, and a task's award loses its dialog when a times card brings it.
test.each<[string, Notice, string[]]>([
  ["help for want of gold", { issueType: Issue.eLackMoney2MIT, eventSubType: Sub.eBroken }, []],
  ["a turn of the wheel", { issueType: 1009, eventSubType: Sub.eAdCardAward }, []],
  ["a times card's award", { issueType: Issue.eTaskMIT, eventSubType: Sub.eTimesCard }, []],
  ["won gold", { issueType: Issue.eWinMoneyMIT, eventSubType: Sub.eAdCardAward }, []],
  ["won gold after a video", { issueType: Issue.eWinMoneyMIT, eventSubType: Sub.eWatchAd }, [DIALOG]],
  ["a match's award", { issueType: Issue.eInstMatchMIT }, []],
  ["a new player's gift", { issueType: Issue.eNewUserMIT }, ["Dialog.show_newuser_gift"]],
  ["a new grade", { issueType: Issue.eGradeUpMIT, eventId: 3 }, ["Dialog.show_grade_up_award"]],
  ["a task's award", { issueType: Issue.eTaskMIT }, ["User.share_task_award", DIALOG]],
  ["an ad card", { info: item(eFid_AD_Card) }, ["Magic.buy_video_ad_card"]],
  ["a month card", { info: item(eFid_MONTH_Card) }, [DIALOG, "Charge.charge_month_card_succ"]],
])("of %s the right screen tells", (_, notice, expected) => {
  const news = newsOf(notice);
  // Cuts off the events of the counting, which differ from item to item and are tested above.
  expect(news.slice(news.indexOf("Magic.magic_notify") + 1)).toEqual(expected);
});

test("a card and its award of the day count as soon as they come, whatever the player looks at", () => {
  const { USER_DATA } = session;
  // Both cards are known but not yet valid. The notice must make the year card valid by itself,
  // without a new list of cards, and leave the month card alone.
  USER_DATA.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, { monthCard: {}, yearCard: {} }));
  expect(newsOf({ info: item(eFid_YEAR_Card) })).toContain("Charge.charge_month_card_succ");
  // The day's award is recognised by its subtype; the gold that comes with it is just the default.
  newsOf({ eventSubType: Sub.eYearCardDailyAward });
  expect([USER_DATA.isMonthCardValid(), USER_DATA.isYearCardValid()]).toEqual([false, true]);
  expect(USER_DATA.getCardInfo("yearCard")?.dailyRecept).toBe(true);
});

test("what a friend's coming brings doesn't cover the cards of a deal", () => {
  const info = { magicInfo: { fid: eFid_Gold, magicName: "金币" }, count: 3000 };
  const notice = { issueType: Issue.eShareMIT, info };
  // While the deal runs, a toast takes the dialog's place; once it is over the dialog comes back.
  // The single toast checked below stems from the first round.
  for (const isOver of [false, true]) {
    session.GAME_DATA.startData = { isOver } as never;
    expect(newsOf(notice).includes(DIALOG)).toBe(isOver);
  }
  expect(session.popLayer.showToast.mock.calls).toEqual([["好友来了，获得3000金币"]]);
});

test("the award of a registration waits for its player, and counters leave its gold out", () => {
  const { USER_DATA } = session;
  const info = item(eFid_Gold, 2000);
  const news = newsOf({ info, issueType: Issue.eNewUserMIT, eventSubType: Sub.eRegisterAward });
  // Gold is told of twice: when it is counted, and again after the award is set aside. Counters
  // show `shownGold`, which is then 2000 - 2000 = 0.
  expect(news).toEqual(["User.update_gold", "Magic.magic_notify", "User.update_gold"]);
  const waiting = { gold: 2000, shownGold: 0, registerAward: { times: 1 } };
  expect(USER_DATA).toMatchObject(waiting);
  const { userID } = USER_DATA;
  // Another player logs in and has no award waiting, so nothing is held back from the gold shown.
  // When the first one returns, his award must be found again, so it has to be kept by player.
  takeLoginAnswer(create(RespLoginMsgSchema, { userId: userID + 1 }));
  expect(USER_DATA).toMatchObject({ shownGold: 2000, registerAward: undefined });
  takeLoginAnswer(create(RespLoginMsgSchema, { userId: userID }));
  expect(USER_DATA).toMatchObject(waiting);
});

describe("a purchase", () => {
  const { eFastCharge, eMallDiamond } = EChargeSceneID;
  const diamonds = item(eFid_Diamond, 60);

  test("is no longer waited for", () => {
    LocalStorageMgr.setItem(fast_charge_exchangeParam, "1");
    LocalStorageMgr.setItem(ticket_charge_exchangeParam, "1");
    newsOf({ info: diamonds, chargeSceneID: eFastCharge });
    // The quick charge clears its own mark; the one for tickets must stay.
    const left = [fast_charge_exchangeParam, ticket_charge_exchangeParam].map((key) =>
      LocalStorageMgr.getItem(key),
    );
    expect(left).toEqual([undefined, "1"]);
  });

  test("of diamonds buys what they were wanted for", () => {
    const storeItem = { storeMagicID: 7, storeID: 2, exchMagicInfo: diamonds } as StoreMagicItem;
    // The player wanted an item for 60 diamonds, so the 60 that come are enough for it.
    session.USER_DATA.userStoreExchangeData = { storeItem, diamondCnt: 60, chargeMenu: {} as never };
    // Diamonds from another scene than the mall are shown like any award and leave the wish open.
    expect(newsOf({ info: diamonds, chargeSceneID: eFastCharge })).toContain(DIALOG);
    expect(buyMagicReq).not.toHaveBeenCalled();
    // From the mall they are spent on the wish at once, without a dialog. That uses the wish up:
    // the same notice on the next line shows the dialog and buys nothing more.
    expect(newsOf({ info: diamonds, chargeSceneID: eMallDiamond })).not.toContain(DIALOG);
    expect(newsOf({ info: diamonds, chargeSceneID: eMallDiamond })).toContain(DIALOG);
    expect(buyMagicReq.mock.calls).toEqual([[7, 2, 1]]);
    // Now 6000 are needed. Four notices of 60 make 240 at the most, so nothing is bought and the
    // dialog shows what came.
    session.USER_DATA.userStoreExchangeData = { storeItem, diamondCnt: 6000, chargeMenu: {} as never };
    expect(newsOf({ info: diamonds, chargeSceneID: eMallDiamond })).toContain(DIALOG);
    expect(buyMagicReq).toHaveBeenCalledOnce();
  });

  test("with an ad card shows both", () => {
    // The card alone opens no dialog. It waits for the diamonds, whose `transmit` text ties them
    // to it, and the one dialog then lists the card first.
    newsOf({ info: item(eFid_AD_Card) });
    newsOf({ info: diamonds, transmit: "TransmitAdCardChargeSUCC" });
    expect(emit.mock.lastCall).toMatchObject([DIALOG, { magics: [item(eFid_AD_Card), diamonds] }]);
  });
});
