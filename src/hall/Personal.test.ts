/*
 * Opens the personal file in a real popup layer, where the requests are spied on and the server's
 * answers are emitted as events. The tests follow the file through the age of its data, the
 * writing and checking of a nickname, the mini game's profile button and the choice of a picture.
 * Each starts from a new layer and a player whose data is up to date.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { PhoneTool } from "../core/phone/PhoneTool";
import * as sdk from "../core/phone/platformSdk";
import { SystemMgr } from "../core/phone/SystemMgr";
import { EditBox, RichText } from "../engine";
import { UserProxy } from "../net/UserProxy";
import { platform } from "../platform";
import { headOf } from "../wire/envelope";
import { EditUserInfoMsgSchema, GeneralMsgSchema, GuandanUserInfoSchema } from "../wire/messages";
import { Personal } from "./Personal";
import { changeHead } from "./Personal.head";

const { Global, User } = EventDefs;
const ME = 7;

let session: Awaited<ReturnType<typeof newPopLayer>>;
let requests: UserProxy;

/**
 * The second argument adds to the top level or replaces it, as with the checking flags.
 */
const fileOf = (userID: number, fields = {}) =>
  create(GuandanUserInfoSchema, { userInfo: { userID, nickname: "老李" }, ...fields });

beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(session.USER_DATA, { userID: ME, nickname: "老李", userInfo: fileOf(ME) });
  // Makes the data as young as can be, so opening his own file asks for nothing.
  session.USER_DATA.refreshUserInfoTime = session.COMMON_DATA.nowTime;
  requests = new UserProxy();
  // The spies let the real methods run and only record the calls.
  for (const name of ["guandanUserInfoReq", "updateUserInfoReq"] as const) vi.spyOn(requests, name);
  Object.assign(kl.NET, { USER_PROXY: requests });
});

async function openFile() {
  const node = await session.layer.open(PrefabConf.Hall.personal_file, ME);
  return node!.get(Personal)!;
}

/** The player taps the pencil and writes. */
function write(file: Personal, name: string) {
  file.clickBtnEditNickname();
  const edit = file.part("record/nickname/edit", EditBox);
  edit.type(name);
  // Return and the loss of focus can both end the writing; the name must still be asked about
  // once.
  edit.pressReturn();
  edit.blur();
}

const question = () => session.layer.findPopNodeByName("CommonDialog1");

test("the player's own file is asked for again only when it is old", async () => {
  await openFile();
  expect(requests.guandanUserInfoReq).not.toHaveBeenCalled();
  session.USER_DATA.refreshUserInfoTime -= 181_000;
  const file = await openFile();
  expect(requests.guandanUserInfoReq).toHaveBeenCalledOnce();
  // Old data is not shown while the new is on its way.
  expect(file.at("record").active).toBe(false);
  EventMgr.emit(User.user_info_guandan, fileOf(ME));
  expect(file.at("record").active).toBe(true);
});

// The space is trimmed to nothing, and the last name is the one he has.
test.each(["", " ", "老李"])("the name %j asks nothing", async (name) => {
  const file = await openFile();
  write(file, name);
  // Gives a dialog time to load, or its absence would prove nothing.
  await vi.dynamicImportSettled();
  expect(question()).toBeUndefined();
  expect(file.at("record/nickname/btn_editname").active).toBe(true);
});

test("a name is asked about once, as it was written, and its refusal is told", async () => {
  const dialogs = vi.spyOn(session.layer, "showCommonDialog1");
  const toast = vi.spyOn(session.layer, "showToast").mockResolvedValue();
  write(await openFile(), "<b>官方");
  const dialog = await vi.waitFor(() => question()!.inChildren(RichText)[0]!);
  expect(dialogs).toHaveBeenCalledOnce();
  expect(dialog.text).toContain("&lt;b>官方");
  dialogs.mock.lastCall?.[0].rightCallback?.();
  expect(requests.updateUserInfoReq).toHaveBeenCalledWith("<b>官方");
  const refusal = { requestMsgType: headOf(EditUserInfoMsgSchema), result: 1, reason: "换一个" };
  EventMgr.emit(Global.general_msg, create(GeneralMsgSchema, refusal));
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith("换一个"));
});

test("the mini game's platform gives its name and picture by a button that lies over no other screen", async () => {
  // Holds the listener of each button that now lies on the screen; the function given back takes
  // it out, so the size counts the buttons.
  const buttons = new Set<(user: { nickName: string }) => void>();
  const layProfileButton = (_: unknown, heard: (user: { nickName: string }) => void) => {
    buttons.add(heard);
    return () => buttons.delete(heard);
  };
  vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
  vi.spyOn(sdk, "platformSdk").mockReturnValue({ layProfileButton } as never);
  Object.assign(kl.NET, { CA_PROXY: { reportTencentHeadImg: vi.fn() } });
  const file = await openFile();
  for (const heard of buttons) heard({ nickName: "一二三四五六七八九十 🀄🀄🀄" });
  // The ten characters, the space and one tile are kept and the other two tiles cut. No question
  // is asked before this request.
  expect(requests.updateUserInfoReq).toHaveBeenCalledWith("一二三四五六七八九十 🀄");

  const dialog = await session.layer.showCommonDialog1({});
  // A dialog over the file takes the button away, and closing it lays the button again.
  expect(buttons.size).toBe(0);
  dialog?.destroy();
  expect(buttons.size).toBe(1);
  file.clickBtnClose();
  expect(buttons.size).toBe(0);
});

test("under review nothing can be changed, and whoever writes is not disturbed", async () => {
  const file = await openFile();
  const shown = (path: string) => file.at(path).active;
  file.clickBtnEditNickname();
  EventMgr.emit(User.user_info_guandan, fileOf(ME, { nicknameChecking: true, iconChecking: true }));
  // This file belongs to another player and has no checking flags; had it been taken over, the
  // pencil could be back at the end.
  EventMgr.emit(User.user_info_guandan, fileOf(8));
  expect(shown("record/nickname/edit")).toBe(true);
  // The text is unchanged, so this closes the edit box without a question and shows the name from
  // the latest data.
  file.part("record/nickname/edit", EditBox).blur();
  expect(["record/nickname/btn_editname", "who/buttons/btn_change_head"].map(shown)).toEqual([false, false]);
});

test("a player hears that his picture can't be read, and nothing when he picks none", async () => {
  const toast = vi.spyOn(session.layer, "showToast").mockResolvedValue();
  vi.spyOn(console, "error").mockReturnValue();
  Object.assign(kl, { PHONE_TOOL: new PhoneTool() });
  // Here undefined means a player who picked nothing, and the rejection below a picture that can't
  // be read.
  const pickPicture = vi.spyOn(platform.phone, "pickPicture").mockResolvedValue(undefined);
  changeHead(await openFile());
  await vi.dynamicImportSettled();
  expect(toast).not.toHaveBeenCalled();
  pickPicture.mockRejectedValue(new Error("no picture"));
  changeHead(await openFile());
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith("头像上传失败,请重试"));
});
