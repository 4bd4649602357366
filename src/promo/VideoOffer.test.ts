/*
 * Plays the offers for a video through their dialogs on a new pop layer, with the video player,
 * the award request and the reports replaced by mocks. A test opens a dialog, presses a button and
 * uses `tell` to send the news a video would send; `claims` and `details` then show what was asked
 * of the server. `awardComes` plays the server's answer. `dialog` and `session` are shared, so a
 * dialog has to be opened before a button is pressed.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { AdMgr } from "../common/videos/AdMgr";
import type { VideoNews } from "../common/videos/Video";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { hear } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { clock, Label, type Node, press } from "../engine";
import { EAdAwardType, EBonusListType } from "../wire/bonuses";
import {
  GameZoneInfoSchema,
  RespChargeMenuItemListSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../wire/messages";
import { EDepositeReqType } from "../wire/shop";
import { VideoOffer } from "./VideoOffer";

const { Ad, Charge, Guandan, Magic } = EventDefs;

const offer = create(RspOtherBonusListSchema, {
  reqType: EBonusListType.eNoGoldVideoAdGift,
  item: [{ magicData: 3000 }],
});

let dialog: Node;
let session: Awaited<ReturnType<typeof newPopLayer>>;
const videoAdAwardReq = vi.fn();
let showVideo: MockInstance<typeof AdMgr.showVideoAd>;
/**
 * Calls the listener that was handed over with the latest video, as the third argument. Where no
 * video was asked for, it does nothing.
 */
const tell = (news: VideoNews) => showVideo.mock.lastCall?.[2]?.(news);

async function open() {
  dialog = (await session.layer.open(PrefabConf.Hall.videoad_lose, offer))!;
  clock.advance(0.5);
}

beforeEach(async () => {
  showVideo = vi.spyOn(AdMgr, "showVideoAd").mockImplementation(() => {});
  session = await newPopLayer();
  Object.assign(kl.NET, {
    OTHERMSG_PROXY: { videoAdAwardReq },
    DEPOSITE_PROXY: { buyMagicChargeReq: vi.fn() },
  });
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
});

const details = () =>
  videoAdAwardReq.mock.calls.map(([award, { afterAd, adIdx }]) => [award, afterAd, adIdx]);

/** The offer waits for it, and then goes. */
async function awardComes() {
  EventMgr.emit(Magic.magic_notify, create(UseMagicNotifySchema, { eventType: 1 }));
  await vi.waitFor(() => expect(dialog.get(VideoOffer)).toBeUndefined());
  clock.advance(0.5);
}

const take = () => press(dialog.find("body/btn_take")!);
const claims = () => videoAdAwardReq.mock.calls.map(([award, { transmit }]) => [award, transmit]);

test("the gold is claimed once, after the offer's own video", async () => {
  await open();
  take();
  expect([showVideo.mock.lastCall?.[1], claims()]).toEqual(["lose", []]);
  // This event names the same unit but doesn't come from the offer's own video, so it mustn't pay;
  // neither may a video that is broken off.
  EventMgr.emit(Ad.videoad_finished, "lose");
  tell(Ad.videoad_canceled);
  expect(claims()).toEqual([]);
  tell(Ad.videoad_finished);
  // The second finish finds `isTaken` set, so one claim stands.
  tell(Ad.videoad_finished);
  expect(claims()).toEqual([[EAdAwardType.eNotEnoughAddWithAd, ""]]);
  await awardComes();
  expect(dialog.isValid).toBe(false);
});

test("a card that is bought here brings the gold too, and one that is held spares the video", async () => {
  await open();
  // Buying the card pays at once, without a video, and marks the claim with a transmit of its own.
  EventMgr.emit(Magic.buy_video_ad_card_merge_result);
  vi.spyOn(session.USER_DATA, "isAdCardValid").mockReturnValue(true);
  await open();
  // With a valid card, both the card beside the offer and the icon on the button are gone.
  expect([dialog.find("body/card"), dialog.find("body/btn_take/txt/icon")?.active]).toEqual([
    undefined,
    false,
  ]);
  take();
  expect([showVideo.mock.calls.length, claims().map(([, transmit]) => transmit)]).toEqual([
    0,
    ["TransmitAdCardChargeSUCC", ""],
  ]);
});

test("the card is still offered when another list comes before its own", async () => {
  await open();
  const body = dialog.child("body")!;
  const { width } = body;
  // Inside this test the name hides the imported `hear`. It sends a menu list and gives back
  // whether the body has shrunk and how visible the card is.
  const hear = (reqType: number) => {
    const menuItemList = [{ money: 600, magicInfo: { expire: 7 } }];
    EventMgr.emit(Charge.charge_menu_list, create(RespChargeMenuItemListSchema, { reqType, menuItemList }));
    return [body.width < width, body.child("card")?.opacity];
  };
  // The mall's list leaves the body folded and the card unseen. The card must still be there,
  // though, for the next list restores the width and full opacity, 255.
  expect(hear(EDepositeReqType.eMallMenu)).toEqual([true, 0]);
  expect(hear(EDepositeReqType.eBuyItemMenu)).toEqual([false, 255]);
});

test("a closed offer can be had from the result, and waits for who can't go on without it", async () => {
  const heard: string[] = [];
  const stop = hear({
    [Guandan.lose_gold_not_see_ad]: () => heard.push("lost"),
    [Guandan.win_gold_not_see_ad]: () => heard.push("won"),
  });
  const won = create(RspOtherBonusListSchema, { reqType: EBonusListType.eWinVideoAdGold });
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  for (const each of [offer, won]) session.GAME_DATA.saveGamePopInfo(each);
  await open();
  press(dialog.find("body/btn_close")!);
  dialog = (await session.layer.open(PrefabConf.Hall.videoad_win, won))!;
  clock.advance(0.5);
  press(dialog.find("body/btn_close")!);
  // Closing tells the result in both cases and claims nothing. The lost offer stays in the queue,
  // while `decline` takes the won one out.
  expect([heard, claims(), session.GAME_DATA.getGamePopInfoQueue()]).toEqual([["lost", "won"], [], [offer]]);
  stop();
});

test("a video that ends during the next deal pays for the last one, and takes no offer of the new one", async () => {
  const { GAME_DATA } = session;
  GAME_DATA.zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 4 });
  await open();
  take();
  // The dialog noted zone 4 when it was made; the change to 5 mustn't move the claim.
  GAME_DATA.zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 5 });
  // The reqType is the same but the object is another: `stands` compares identity, so `forget` is
  // skipped and the new deal's offer survives.
  GAME_DATA.overBonusInfo = create(RspOtherBonusListSchema, { reqType: offer.reqType });
  tell(Ad.videoad_finished);
  expect(videoAdAwardReq.mock.lastCall?.[1]).toMatchObject({ strParam1: "4" });
  expect(GAME_DATA.overBonusInfo).toBeDefined();
});

test("a direct gift is the player's as it is, or several times over after a video", async () => {
  const gift = create(RspOtherBonusListSchema, {
    reqType: EBonusListType.eWinDirectGold,
    item: [{ magicData: 2000 }],
    param: "3",
  });
  for (const [button, claim] of [
    ["btn_direct", [EAdAwardType.eWinDirectGold, undefined, undefined]],
    ["btn_take", [EAdAwardType.eWinDirectGold, true, undefined]],
  ] as const) {
    dialog = (await session.layer.open(PrefabConf.Hall.videoad_win, gift))!;
    clock.advance(0.5);
    expect(dialog.find("body/btn_close")?.active).toBe(false);
    press(dialog.find(`body/${button}`)!);
    // After btn_direct the claim has been made already and the news adds nothing; after btn_take
    // it is what brings the claim.
    tell(Ad.videoad_finished);
    expect(details()).toEqual([claim]);
    // Cleared so that the second round sees its own claim alone.
    videoAdAwardReq.mockReset();
    await awardComes();
  }
});

test("a surprise waits for its own video, and says which one it was", async () => {
  const bonusInfo = create(RspOtherBonusListSchema, {
    reqType: EBonusListType.eLoseIncentiveFundAd,
    item: [{ magicData: 2000 }, { magicData: 1, name: "记牌器" }],
    param: "7",
  });
  dialog = (await session.layer.open(PrefabConf.Hall.video_lose_incentivefund, { bonusInfo, isWin: false }))!;
  clock.advance(0.5);
  expect(dialog.find("body/goods")?.children).toHaveLength(2);
  // A finish announced through the event manager isn't this dialog's own video, so nothing is
  // claimed yet.
  EventMgr.emit(Ad.videoad_finished, "lose");
  expect(details()).toEqual([]);
  press(dialog.find("body/btn_take")!);
  tell(Ad.videoad_finished);
  // The last value is the offer's param, "7", read as a number by `claimFor`.
  expect(details()).toEqual([[EAdAwardType.eLoseIncentiveFundAd, undefined, 7]]);
});

test.each([
  ["btn_take_broken", undefined, EAdAwardType.eBankrupt2],
  ["btn_take", Ad.videoad_finished, EAdAwardType.eBankruptDouble2],
])("help is taken once, by %s", async (button, news, award) => {
  const { eBrokenDoubleVideoAd: reqType } = EBonusListType;
  const bonusInfo = create(RspOtherBonusListSchema, { reqType, param: "2", keepCount: 1, prospect: 3 });
  const zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 4 });
  const entry = PrefabConf.Public.CommonDialog_videoad_dialog;
  dialog = (await session.layer.open(entry, { bonusInfo, zoneInfo }))!;
  clock.advance(0.5);
  // keepCount 1 and prospect 3 become the 1/3 in the text.
  expect(dialog.find("body/tip")?.get(Label)?.text).toBe("看视频可领双倍破产补助~（还可领取1/3)");
  press(dialog.find(`body/${button}`)!);
  // The first row has no news: its button claims without a video.
  if (news) tell(news);
  expect(videoAdAwardReq.mock.calls).toEqual([[award, { strParam1: "4" }]]);
  clock.advance(0.5);
  // This dialog closes without `awardComes`, unlike the offers above.
  expect(dialog.isValid).toBe(false);
});
