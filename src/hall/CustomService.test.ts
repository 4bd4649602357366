/*
 * Checks the WeChat mini game's way into a customer service conversation. Platform, SDK and server
 * proxy are replaced by mocks, so the test itself decides how the conversation ends.
 */
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { SdkBaseFactory } from "../core/phone/SdkFactory";
import { SystemMgr } from "../core/phone/SystemMgr";
import { clock, press } from "../engine";
import { EUserInfoReqType } from "../wire/accounts";

test("the mini game leads to a conversation, and tells the server only of one that opens", async () => {
  const { layer } = await newPopLayer();
  const openCustomerServiceConversation = vi.fn();
  const userInfoReq = vi.fn();
  const toast = vi.spyOn(layer, "showToast").mockResolvedValue(undefined);
  vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
  vi.spyOn(SdkBaseFactory, "getInstance").mockReturnValue({ openCustomerServiceConversation } as never);
  Object.assign(kl.NET, { USER_PROXY: { userInfoReq } });

  const dialog = (await layer.open(PrefabConf.Hall.custom_service))!;
  clock.advance(0.5);
  press(dialog.find("body/nd_wechat/btn_cs")!);
  // The mock never calls back by itself. Taking both callbacks from its last call lets the test
  // play a failure and then a success.
  const [session, onOpen, onFail] = openCustomerServiceConversation.mock.lastCall!;
  onFail();
  // After the failure the toast has been shown and the server has heard nothing.
  expect([session, toast.mock.lastCall, userInfoReq.mock.calls]).toEqual(["cs", ["当前平台不支持", 1], []]);
  onOpen();
  expect(userInfoReq).toHaveBeenCalledExactlyOnceWith(EUserInfoReqType.eWechatService);
});
