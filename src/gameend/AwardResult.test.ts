/*
 * Opens the award dialog through a fresh pop-up layer and plays the player's part: it lets the
 * clock run, presses buttons by their path and looks at what comes out. The spy called report
 * hears the closing event, whose argument is the award itself. Time passes through clock.advance,
 * and buttons can be pressed once the reveal after half a second is over.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { AdMgr } from "../common/videos/AdMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { SdkBaseFactory } from "../core/phone/SdkFactory";
import { SystemMgr } from "../core/phone/SystemMgr";
import type { PopLayerMgr } from "../core/popups/PopLayerMgr";
import { Toast } from "../core/popups/Toast";
import { AwardItem } from "../core/widgets/AwardItem";
import { clock, Label, press, touch } from "../engine";
import { overlap } from "../engine/space";
import { fitStage } from "../engine/stage";
import { EAdAwardType, EBonusReqType } from "../wire/bonuses";
import { EMagicEventSubType, EMagicFid, EMagicIssueType, EMagicType } from "../wire/items";
import { MagicCountInfoSchema, UseMagicNotifySchema } from "../wire/messages";

const closed = EventDefs.Dialog.close_award_result_dialog;

let layer: PopLayerMgr;
const report = vi.fn();
beforeEach(async () => {
  ({ layer } = await newPopLayer());
  // The listener goes after the first closing event, so it holds the award that was closed first.
  EventMgr.once(closed, report);
});

/**
 * Two lots of gold, 3000 and 5, with a message whose issueType decides the tip above them.
 */
const award = (issueType: number) => ({
  magics: [3000, 5].map((count) =>
    create(MagicCountInfoSchema, { count, magicInfo: { fid: EMagicFid.eFid_Gold, magicName: "金币" } }),
  ),
  msg: create(UseMagicNotifySchema, { issueType }),
});

test("an award shows its items, and tells once that it was taken", async () => {
  const given = award(EMagicIssueType.eActivityMIT);
  const dialog = await layer.showAwardResult(given);
  // One second covers the 0.5 until the reveal and the 0.25 in which items and buttons spring up.
  clock.advance(1);
  const items = dialog!.inChildren(AwardItem).map((item) => item.part("award/lb_cnt", Label).text);
  expect([items, dialog!.find("body/lb_tips")?.get(Label)?.text]).toEqual([
    ["x3000", "x5"],
    "完成活动任务，奖励",
  ]);
  press(dialog!.find("body/btnContainer/btn_ok")!);
  expect(report.mock.calls).toEqual([[given]]);
});

test("an award is doubled by its own video, not by another of the same place", async () => {
  const videoAdAwardReq = vi.fn();
  Object.assign(kl, { NET: { OTHERMSG_PROXY: { videoAdAwardReq } }, REPORT_MGR: { report: vi.fn() } });
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  // The video never really plays, so the test itself decides below when it has finished.
  const showVideo = vi.spyOn(AdMgr, "showVideoAd").mockImplementation(() => {});
  const { eSignMIT } = EMagicIssueType;
  // The subtype is a lucky draw and not a calendar sign-in, so the choice falls to bonusReqType,
  // which names the wheel.
  const msg = create(UseMagicNotifySchema, {
    issueType: eSignMIT,
    eventSubType: EMagicEventSubType.eLuckDraw,
  });
  const dialog = await layer.showAwardResult({
    ...award(eSignMIT),
    msg,
    bonusReqType: EBonusReqType.eTurnWheel,
  });
  clock.advance(1);
  press(dialog!.find("body/btnContainer/btn_video_double")!);
  // A finished video that is merely announced by the name of its place must not bring the award.
  EventMgr.emit(EventDefs.Ad.videoad_finished, "bigWheel");
  expect(videoAdAwardReq).not.toHaveBeenCalled();
  // The third argument of showVideoAd is the callback of this very video, and calling it is what
  // claims the award.
  showVideo.mock.lastCall?.[2]?.(EventDefs.Ad.videoad_finished);
  expect(videoAdAwardReq.mock.calls.map(([kind]) => kind)).toEqual([EAdAwardType.eBigWheel]);
});

test("customer service hears of the goods on show, not of others that were bought before", async () => {
  const openCustomerServiceConversation = vi.fn();
  vi.spyOn(SdkBaseFactory, "getInstance").mockReturnValue({ openCustomerServiceConversation } as never);
  vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
  const cup = create(MagicCountInfoSchema, { count: 1, magicInfo: { magicType: EMagicType.eMaterial } });
  kl.DATACENTER.USER_DATA.buyUserMagicId = 7;
  // The first round closes the dialog with btn_ok, whose end clears the 7 kept from an earlier
  // purchase. The second round asks for the goods and must therefore send 0.
  for (const button of ["btn_ok", "btn_take_real"]) {
    const dialog = await layer.showAwardResult({ ...award(EMagicIssueType.eActivityMIT), magics: [cup] });
    clock.advance(1);
    press(dialog!.find(`body/btnContainer/${button}`)!);
  }
  expect(openCustomerServiceConversation.mock.lastCall?.[0]).toContain("userMagicID=0");
});

test("an award tells that it is over, whoever has closed it", async () => {
  const given = award(EMagicIssueType.eCWLBMoneyMIT);
  // Destroyed before the reveal and without a button, the dialog still has to report, which works
  // because the event is sent from onDestroy.
  (await layer.showAwardResult(given))!.destroy();
  expect(report.mock.calls).toEqual([[given]]);
});

test("what has just been said covers neither an award's title nor its goods", async () => {
  const dialog = await layer.showAwardResult(award(EMagicIssueType.eActivityMIT));
  await layer.showToast('兑换"记牌器"成功！');
  clock.advance(1);
  const toast = layer.node.inChildren(Toast)[0]!.at("bg").worldBox;
  const covered = ["title", "lb_tips", "list"].filter((name) => {
    const { width, height } = overlap(dialog!.find(`body/${name}`)!.worldBox, toast);
    // Boxes that merely touch have an overlap without area and don't count as covered.
    return width * height > 0;
  });
  expect(covered).toEqual([]);
});

test("a tap anywhere around clothes closes them, also on a narrow screen", async () => {
  fitStage({ width: 1000, height: 750 });
  const magicInfo = { magicType: EMagicType.eDressUp };
  await layer.showAwardResult({ magics: [create(MagicCountInfoSchema, { count: 1, magicInfo })] });
  clock.advance(1);
  // The corner lies away from the clothes, so the tap has to reach a close button that fills the
  // screen.
  touch.down(10, 10);
  touch.up();
  expect(report).toHaveBeenCalledOnce();
});
