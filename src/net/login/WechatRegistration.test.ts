import { afterAll, expect, vi } from "vitest";
import { startWechatService } from "../../../server/login/wechatService.fixture";
import { logIn, newStart, test as online } from "../../../test/unit/online";
import { standInForWx } from "../../../test/unit/standInForWx";
import { ConfigDef } from "../../core/ConfigDef";
import { kl } from "../../core/kl";
import "../../core/phone/wechat/WechatSDK";

/**
 * One service serves the whole file, and the server learns of it through `options` below.
 */
const wechat = await startWechatService();
afterAll(wechat.close);

const test = online.extend("options", { wechat });

const userInfo = {
  nickName: "小王子",
  gender: 2,
  province: "江苏",
  city: "淮安",
  avatarUrl: "https://a/b.png",
};

test("a new player of the mini game comes to the hall under his WeChat name, and later as the same", async ({
  server,
  net: _,
}) => {
  const { wx } = standInForWx();
  vi.spyOn(ConfigDef.prototype, "wechatConfig", "get").mockReturnValue({ appId: "wx1" } as never);
  vi.spyOn(console, "info").mockReturnValue();
  let logins = 0;
  // Each login yields a new code, "ada-1" and then "ada-2", while the open id stays "ada".
  wx.login!.mockImplementation(({ success }) => success({ code: `ada-${++logins}` }));
  wx.getSetting!.mockImplementation(({ success }) => success({ authSetting: { "scope.userInfo": true } }));
  wx.getUserInfo!.mockImplementation(({ success }) => success({ userInfo, iv: "iv", encryptedData: "data" }));
  wx.getEnterOptionsSync!.mockReturnValue({ query: {} });

  await newStart();
  expect(await logIn()).toBe("HallScene");
  const { userID, nickname, wxOpenID, session_key } = kl.DATACENTER.USER_DATA;
  expect([nickname, wxOpenID, session_key]).toEqual(["小王子", "ada", "key of ada-1"]);
  expect(server.accounts.get(userID)?.nickname).toBe("小王子");

  await newStart();
  vi.mocked(kl.loadScene).mockClear();
  expect(await logIn()).toBe("HallScene");
  // One call after two logins: the second start did not ask for the profile again.
  expect([kl.DATACENTER.USER_DATA.userID, wx.getUserInfo!.mock.calls.length]).toEqual([userID, 1]);
  // Neither login codes nor session keys may show up in the log.
  const log = vi.mocked(console.info).mock.calls.flat().join("\n");
  expect(log).not.toMatch(/ada-\d|key of/);
});
