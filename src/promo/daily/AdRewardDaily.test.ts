/*
 * Checks the daily video dialog from the outside: it is opened through the real pop-up layer with
 * a prepared bonus list, pressed or sent events, and judged by its labels, by whether it is still
 * open and by the requests that reach the mocked proxies. open() prepares the hall data before the
 * dialog is created, because the dialog reads them while it fills itself. awardComes() plays the
 * server's part by emitting the notice that closes the dialog.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { AdMgr } from "../../common/videos/AdMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopUpScene } from "../../core/TypeDefs";
import { clock, Label, press } from "../../engine";
import { EAdAwardType } from "../../wire/bonuses";
import { EMagicEventSubType, EMagicFid, EMagicIssueType } from "../../wire/items";
import { RspOtherBonusListSchema, UseMagicNotifySchema } from "../../wire/messages";

const { eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Gd_JPQ_DUR } = EMagicFid;
const { eLogin, eUserClick } = EPopUpScene;

let session: Awaited<ReturnType<typeof newPopLayer>>;
const videoAdAwardReq = vi.fn();
const hallVideoAdListReq = vi.fn();
/**
 * No video runs in the tests; the recorded calls tell whether one was asked for.
 */
const showVideo = vi.spyOn(AdMgr, "showVideoAd").mockImplementation(() => {});

// A fresh layer for each test, with the proxies put in place before a dialog opens and reports or
// claims.
beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(kl.NET, {
    OTHERMSG_PROXY: { videoAdAwardReq, hallVideoAdListReq },
    DEPOSITE_PROXY: { buyMagicChargeReq: vi.fn() },
  });
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
});

async function open(keepCount: number, from: EPopUpScene = eUserClick) {
  session.HALL_DATA.hallVideoBonusInfo = create(RspOtherBonusListSchema, {
    keepCount,
    item: [
      { fId: eFid_Gold, magicData: 2000 },
      { fId: eFid_Gd_JPQ_CNT, magicData: 2 },
      { fId: eFid_Gd_JPQ_DUR, magicData: 1 },
    ],
  });
  const dialog = (await session.layer.open(PrefabConf.Hall.ad_reward_daily, { from }))!;
  clock.advance(0.5);
  const text = (path: string) => dialog.find(path)?.get(Label)?.text;
  // The layer is asked by name, so isOpen() also works once the dialog is gone.
  return { dialog, text, isOpen: () => !!session.layer.findPopNodeByName("AdRewardDaily") };
}

/**
 * Both issueType and eventSubType have to match what AdRewardDaily listens for, or the dialog
 * stays open.
 */
const awardComes = () =>
  EventMgr.emit(
    EventDefs.Magic.magic_notify,
    create(UseMagicNotifySchema, {
      eventType: 1,
      issueType: EMagicIssueType.eAdLobby,
      eventSubType: EMagicEventSubType.eWatchAd,
    }),
  );

test("what a video brings is shown, and nothing more once today's are used up", async () => {
  const { text } = await open(2);
  // The two recorder items are added up, 2 + 1, and shown as x3; gold has no sign before its
  // count.
  expect([text("body/goods/gold/award/lb_cnt"), text("body/goods/recorder/award/lb_cnt")]).toEqual([
    "2000",
    "x3",
  ]);
  const used = await open(0);
  expect([used.text("body/btn_take/txt"), used.dialog.find("body/card")]).toEqual(["今日已领完", undefined]);
  // The button can still be pressed when today's are used up, but neither a video nor a claim may
  // follow.
  press(used.dialog.find("body/btn_take")!);
  expect([showVideo.mock.calls, videoAdAwardReq.mock.calls]).toEqual([[], []]);
});

// The request goes out on the press, yet the dialog waits for the notice before it closes.
test("who holds an ad card claims at once, and the dialog goes when the award comes", async () => {
  vi.spyOn(session.USER_DATA, "isAdCardValid").mockReturnValue(true);
  const { dialog, isOpen } = await open(2);
  press(dialog.find("body/btn_take")!);
  expect([showVideo.mock.calls.length, videoAdAwardReq.mock.calls[0]?.[0], isOpen()]).toEqual([
    0,
    EAdAwardType.eHallAd,
    true,
  ]);
  awardComes();
  expect(isOpen()).toBe(false);
  await vi.waitFor(() => expect(hallVideoAdListReq).toHaveBeenCalled());
});

test.each([
  ["a player who has opened it himself", eUserClick, false],
  ["the login", eLogin, true],
])("a card that is bought brings the award too; opened by %s", async (_, from, stays) => {
  // The claim goes out once in both cases. Opened by the login, the dialog outlives the purchase
  // and goes with the award.
  const { isOpen } = await open(2, from);
  EventMgr.emit(EventDefs.Magic.buy_video_ad_card_merge_result);
  expect([videoAdAwardReq.mock.calls.length, isOpen()]).toEqual([1, stays]);
  awardComes();
  expect(isOpen()).toBe(false);
});
