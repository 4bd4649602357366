/*
 * Drives the settings dialog through a real pop layer, with sound reports, vibration, pictures and
 * logout replaced by stubs. Each test calls `open`, which builds a new layer and sets the stubs
 * before the dialog reads them. The tests then press nodes found by path and compare what was
 * stored, reported or sent. Paths and Chinese labels must therefore match the prefab.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { NetAddress } from "../core/NetAddress";
import { PrefabConf } from "../core/PrefabConf";
import { DUDAV } from "../core/phone/DUDAV";
import { SystemMgr } from "../core/phone/SystemMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { getLocalAccount, saveLocalAccount } from "../core/utils/account";
import { Button, clock, Label, press, Sprite } from "../engine";
import { UserProxy } from "../net/UserProxy";
import { platform } from "../platform";
import { EUserInfoReqType } from "../wire/accounts";
import { ESPConfig } from "../wire/app";
import { headOf } from "../wire/envelope";
import { GeneralMsgSchema, ReqUserInfoSchema } from "../wire/messages";
import { Setting } from "./Setting";

const SETTINGS = "Setting.setting_data";
/**
 * With nothing stored yet this parses to an empty object instead of failing.
 */
const stored = () => JSON.parse(LocalStorageMgr.getItem(SETTINGS, "{}"));

/**
 * `from` picks the panel: 1 opens the hall's, 2 the table's. `prepare` runs after the common stubs
 * and before the dialog opens, because `Setting` reads the platform and the configuration while it
 * opens.
 */
async function open(from: number, prepare = () => {}) {
  const { layer } = await newPopLayer();
  const report = vi.fn();
  const vibrate = vi.fn();
  const logoutReq = vi.fn();
  const USER_PROXY = new UserProxy();
  const logoffAccountReq = vi.spyOn(USER_PROXY, "logoffAccountReq");
  Object.assign(kl, { REPORT_MGR: { report }, PHONE_TOOL: { vibrate } });
  Object.assign(kl.NET, { CA_PROXY: { logoutReq }, USER_PROXY });
  // The second cloth is no png or jpg, so the dialog lists only the indexes 0 and 2.
  const cloths = [1, 2, 3].map((id) => ({ id, name: "", type: id === 2 ? "spine" : "png", path: "" }));
  vi.spyOn(MultiCategoryResourceManager.instance, "getResourcesByCategory").mockReturnValue(cloths);
  vi.spyOn(MultiCategoryResourceManager.instance, "getPictureUrl").mockResolvedValue("cloth.png");
  // Answering true keeps each cloth in the list, though no picture is really set.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  prepare();
  const node = (await layer.open(PrefabConf.Hall.setting_node, { from }))!;
  clock.advance(0.4);
  return { node, layer, report, vibrate, logoutReq, logoffAccountReq };
}

test("a switch works and is stored at once", async () => {
  const { node, report, vibrate } = await open(1);
  const flip = (name: string) => press(node.find(`body/hall/normal/${name}/btn`)!);
  flip("bg_music");
  flip("bg_vibrate");
  expect(stored()).toMatchObject({ isMusicOpen: false, isSoundOpen: true, isVibrateOpen: false });
  // Switching vibration off must not shake the phone; only switching it on does, as the count
  // below shows.
  expect([kl.AUDIO_MGR.canPlayMusic, vibrate.mock.calls]).toEqual([false, []]);
  flip("bg_vibrate");
  flip("bg_sound");
  flip("bg_sound");
  expect(vibrate.mock.calls).toEqual([[true]]);
  // The first number is 2 for off and 1 for on, the second is where the dialog was opened from.
  // Vibration is not reported.
  expect(report.mock.calls).toEqual([
    ["guandan.game.music.event", [2, 1]],
    ["guandan.game.sound.event", [2, 1]],
    ["guandan.game.sound.event", [1, 1]],
  ]);
});

test("at the table the player chooses his suits and his cloth", async () => {
  const { node, report } = await open(2);
  const panel = node.find("body/game/sv_setting/view/content")!;
  const cloths = panel.find("bg_desk/list/view/content")!.children;
  // The order is the second suit set, then the two cloths shown, with indexes 0 and 2.
  const ticked = () =>
    [panel.find("card_suit/card_suit2")!, ...cloths].map((item) => item.child("flag_on")!.active);
  expect(ticked()).toEqual([false, true, false]);
  press(panel.find("card_suit/card_suit2")!);
  press(cloths[1]!);
  // The cloth is already ticked by now, so this second tap must neither emit nor report again.
  press(cloths[1]!);
  expect(ticked()).toEqual([true, false, true]);
  // The second cloth on screen is stored as 2, not 1, since the skipped one keeps its number. Its
  // report below counts from one and so says 3.
  expect(stored()).toMatchObject({ cardSuitIdx: 1, bgIdx: 2 });
  expect(report.mock.calls).toEqual([
    ["guandan.game.cardsuit.select", [2, 2]],
    ["guandan.game.deskbg.select", [3, 2]],
  ]);
});

test("no cloth looks like another one until its own picture has come", async () => {
  const { node } = await open(2);
  const cloths = node.find("body/game/sv_setting/view/content/bg_desk/list/view/content")!.children;
  // The stub loads nothing, so any picture found here would come from the template itself.
  expect(cloths.map((cloth) => cloth.child("icon")!.get(Sprite)!.picture)).toEqual([undefined, undefined]);
});

test("the themed edition has one cloth", async () => {
  const { node } = await open(2, () => {
    // Has to be set before opening, since `showLooks` decides then whether the cloths are shown.
    kl.CONFIG.SP = ESPConfig.eNoctar_WeiXin;
  });
  expect(node.find("body/game/sv_setting/view/content/bg_desk")?.active).toBe(false);
});

// The entry needs both an installed app and an address; the second and third case each lack one of
// them.
test.for([
  [true, "https://game.test/sdk", true],
  [true, "", false],
  [false, "https://game.test/sdk", false],
] as const)("installed: %s, page on outside SDKs: %s", async ([isNative, page, leadsThere]) => {
  const openUrl = vi.spyOn(platform, "openUrl").mockReturnValue();
  const { node } = await open(1, () => {
    vi.spyOn(SystemMgr, "isNative", "get").mockReturnValue(isNative);
    vi.spyOn(NetAddress.instance, "THIRD_SDK_LIST_URL", "get").mockReturnValue(page);
  });
  const button = node.find("body/hall/第三方信息共享清单")!;
  expect(button.active).toBe(leadsThere);
  if (leadsThere) press(button);
  expect(openUrl.mock.calls).toEqual(leadsThere ? [[page]] : []);
});

test("whoever wants to leave the game is asked once", async () => {
  const { node, layer, logoutReq } = await open(1);
  const exitApp = vi.spyOn(DUDAV, "exitApp").mockReturnValue();
  const questions = () => layer.node.children.filter(({ name }) => name === "dialog_exit_app_name");
  node.get(Setting)!.clickBtnExitGame();
  await vi.waitFor(() => expect(questions()).toHaveLength(1));
  // A second request has to replace the first question, not stack on it. The dialogs open
  // asynchronously, so the test waits for the old one to go and then for exactly one to stand.
  const [first] = questions();
  node.get(Setting)!.clickBtnExitGame();
  await vi.waitFor(() => expect(questions()).not.toContain(first));
  await vi.waitFor(() => expect(questions()).toHaveLength(1));
  // Asking alone logs nobody out; only the confirm button pressed below does.
  expect(logoutReq).not.toHaveBeenCalled();
  press(
    questions()[0]!
      .inChildren(Button)
      .find(({ node }) => node.find("txt")?.get(Label)?.text === "确定")!.node,
  );
  expect([logoutReq.mock.calls.length, exitApp.mock.calls.length]).toEqual([1, 1]);
});

test("an account is closed only by a player who has read what that means, and given up when it is", async () => {
  const { node, layer, logoffAccountReq } = await open(1);
  const exitApp = vi.spyOn(DUDAV, "exitApp").mockReturnValue();
  const ask = vi.spyOn(layer, "showBigTextDialog").mockResolvedValue(undefined);
  const requestSubjectData = vi.fn<typeof kl.WAP_TOOLS.requestSubjectData>();
  // May come after opening, because `Setting` looks up `WAP_TOOLS` only when the button is
  // pressed.
  Object.assign(kl, { WAP_TOOLS: { requestSubjectData } });
  press(node.find("body/hall/buttons/btn_logoff_account")!);
  expect(ask).not.toHaveBeenCalled();
  // Plays the server by calling the callback that was handed over. Until then no dialog may
  // appear.
  requestSubjectData.mock.calls[0]![1]("All is lost.");
  const { contentText, rightCallback } = ask.mock.calls[0]![0];
  // Reading the text sends no request yet; that takes `rightCallback`.
  expect([contentText, logoffAccountReq.mock.calls.length]).toEqual(["All is lost.", 0]);
  const endSession = vi.fn();
  Object.assign(kl.NET, { endSession });
  const toast = vi.spyOn(layer, "showToast").mockResolvedValue(undefined);
  saveLocalAccount(1, "secret");
  // Confirms first, so that `closeAccount` is already waiting when the answer is emitted. The
  // message type and the reason type tie the answer to that request.
  const end = async (result: number, reason: string) => {
    rightCallback!();
    const about = { requestMsgType: headOf(ReqUserInfoSchema), reasonType: EUserInfoReqType.eLogoffAccount };
    EventMgr.emit(EventDefs.Global.general_msg, create(GeneralMsgSchema, { ...about, result, reason }));
    await vi.waitFor(() => expect(toast).toHaveBeenCalled());
    const [said] = toast.mock.lastCall!;
    // Without this the next round's wait would pass at once on the old toast. `endSession` is not
    // cleared, so its count runs on over both rounds.
    toast.mockClear();
    return [said, getLocalAccount()[0], endSession.mock.calls.length];
  };
  // A result other than 0 is a refusal: the reason is shown, and account and session stay.
  expect(await end(1, "系统繁忙")).toEqual(["系统繁忙", "1", 0]);
  expect(await end(0, "")).toEqual(["账号已注销", "", 1]);
  expect(exitApp).not.toHaveBeenCalled();
  // The app leaves 1000 ms after the toast, so 1.1 seconds are just enough.
  clock.advance(1.1);
  expect(exitApp).toHaveBeenCalledOnce();
});
