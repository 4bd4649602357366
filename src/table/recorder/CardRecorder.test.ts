/*
 * Tests the recorder and its button on a laid table: what a month card unlocks, what the button
 * tells of the items held, and what a press on it does. Only the date is faked; the engine's time
 * moves by clock.advance, so a test that lets time pass has to move both.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { wholePack } from "../../../test/unit/deal";
import { EPlayerPos } from "../../cards/GameEnums";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { formatDate } from "../../core/utils/dates";
import { clock, Label, press } from "../../engine";
import { cards } from "../../rules/cards.fixture";
import { EMagicFid } from "../../wire/items";
import { GuandanPlayCardSchema, UserMagicInfoSchema, UserPrivilegeCardsSchema } from "../../wire/messages";
import { layTable } from "../desk/desk.fixture";

/**
 * Recorders of the first sort are told by their number, those of the second by the time they still
 * last.
 */
const { eFid_Gd_JPQ_CNT, eFid_Gd_JPQ_DUR } = EMagicFid;

beforeEach(() => {
  // Timers stay real, so that waiting for the table is not held up.
  vi.useFakeTimers({ now: new Date(2027, 0, 1), toFake: ["Date"] });
});

/** A deal at level 7 in which the recorder works. */
async function recordDeal() {
  const table = await layTable({ level: 7, recordCard: 1, ...wholePack(7) });
  const { desk, start } = table;
  // The hand has to be set before readyGame, since the recorder takes it off its counts there.
  start.myUserData.card = Uint8Array.from(cards("rj rj 7H 7S KD"));
  desk.readyGame(start);
  return { ...table, recorder: desk.cardRecorder };
}

// The cards are played while the page is still locked, which shows that they are recorded all the
// same and appear as soon as the card is bought.
test("a month card unlocks the other players' cards and the straight flushes at once", async () => {
  const { recorder, USER_DATA } = await recordDeal();
  const shown = (...paths: string[]) => paths.map((path) => recorder.at(path).active);
  const monthCard = { hasCard: false, expTime: 0 };
  USER_DATA.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, { monthCard }));
  const playSrcCard = Uint8Array.from(cards("KS KS 7H"));
  recorder.onPlayCard(create(GuandanPlayCardSchema, { playSrcCard }), EPlayerPos.eLeftPlayer);
  expect(shown("ndPanel1/flush_bomb/icon_lock", "ndPanel1/flush_bomb/suit")).toEqual([true, false]);
  press(recorder.at("ndPanel1/btn_panel2"));
  expect(shown("ndPanel1", "ndPanel2/null", "ndPanel2/player")).toEqual([false, true, false]);

  USER_DATA.activateMonthCard();
  // The recorder is told by this event; the changed user data alone would not make it draw again.
  EventMgr.emit(EventDefs.Charge.charge_month_card_succ);
  expect(shown("ndPanel2/null", "ndPanel2/player")).toEqual([false, true]);
  expect(recorder.at("ndPanel2/player/player_prev/cards").children).toHaveLength(3);
  press(recorder.at("ndPanel2/btn_panel1"));
  // Suit 4 is spades. Both kings are gone, but lower runs such as 2 to 6 are still unseen, so it
  // is lit.
  expect(shown("ndPanel1/flush_bomb/icon_lock", "ndPanel1/flush_bomb/suit/suit4/light")).toEqual([
    false,
    true,
  ]);
});

/**
 * The time is counted from the date at the moment of the call. The items in the table below are
 * made before beforeEach fakes the date, so only their number may matter.
 */
const item = (fid: number, magicCount: number, hours = 0) => {
  const expireTime = formatDate(Date.now() + hours * 3_600_000);
  return create(UserMagicInfoSchema, { userMagicID: 5, fid, magicCount, expireTime });
};

// One digit is written at size 20; from 100 on the text is cut to 99+ at size 14.
test.each([
  ["3 recorders", item(eFid_Gd_JPQ_CNT, 3), "3", 20],
  ["more than can be written", item(eFid_Gd_JPQ_CNT, 120), "99+", 14],
])("the button tells of %s", async (_, held, text, fontSize) => {
  const { desk, start, USER_DATA } = await layTable();
  USER_DATA.userMagicInfoList = [held];
  desk.readyGame(start);
  const count = desk.part("bottomNode/nd_btns/card_record_icon/icon/reddot/lb_cnt", Label);
  expect([count.text, count.fontSize]).toEqual([text, fontSize]);
});

test("the button tells how long a recorder lasts, and opens and closes it, even if it runs out in the deal", async () => {
  const { desk, start, USER_DATA } = await layTable();
  USER_DATA.userMagicInfoList = [item(eFid_Gd_JPQ_DUR, 1, 25)];
  desk.hideMatchingLayer();
  desk.readyGame(start);
  const icon = desk.at("bottomNode/nd_btns/card_record_icon");
  expect(icon.find("timer/lbTimer")!.get(Label)!.text).toBe("1天1时过期");
  const isOpen = () => desk.at("card_record").active;
  const seen = [isOpen()];
  // The first press closes the recorder and the second opens it. The last comes after the 25 hours
  // have run out and still closes it, because the button asks whether a recorder is in use in this
  // deal, not whether the item still lasts.
  for (const hours of [0, 0, 26]) {
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    clock.advance(0.2);
    press(icon.child("icon")!);
    seen.push(isOpen());
  }
  expect(seen).toEqual([true, false, true, false]);
});

// A deal is on but no recorder is in use, so the press goes on to look for an item, finds none and
// ends with the toast.
test("without a recorder the button tells where there are some", async () => {
  const { desk, start, sent, toast } = await layTable();
  desk.hideMatchingLayer();
  desk.readyGame(start);
  press(desk.at("bottomNode/nd_btns/card_record_icon/icon"));
  expect(toast).toHaveBeenCalledExactlyOnceWith("暂无记牌器，可在大厅“每日必领”获得！");
  expect(sent.useMagicReq).not.toHaveBeenCalled();
});
