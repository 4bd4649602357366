import { describe, expect, vi } from "vitest";
import { newStart, test, until } from "../../test/online";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/LocalStorageMgr";
import { StorageKeys } from "../core/StorageKeys";
import { clock, Label, press, scenes } from "../engine";

const CONSENT = StorageKeys.Global.privacy_policy_agree;

/** A button of the scene or of a dialog, once it is there and stands still. */
async function tap(path: string) {
  const node = await until(() => scenes.root.find(path) ?? kl.POPLAYER_MGR?.node.find(path));
  clock.advance(0.5);
  press(node);
}

describe("the start", () => {
  test("of a new player asks for consent, and ends in the hall", async ({ net: _ }) => {
    LocalStorageMgr.removeItem(CONSENT);
    await scenes.load("FirstScene");
    await tap("YybPravicy/body/btn_left");
    await tap("page/start/btn_login");
    await tap("YybPravicy/body/btn_right");
    await until(() => scenes.current === "HallScene");
    const { nickname } = kl.DATACENTER.USER_DATA;
    expect(nickname).toMatch(/^\p{Script=Han}{5}$/u);
    await until(() => scenes.root.inChildren(Label).some(({ text }) => text === nickname));
  });

  test("that lacks a part of the game says so, and offers another", async ({ net: _ }) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "LogoScene");
    vi.spyOn(scenes, "load").mockResolvedValueOnce(false);
    await tap("CommonDialog1/body/btn_right");
    await until(() => scenes.current === "HallScene");
  });

  test("of a known player finds him again", async ({ net: _ }) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    const { userID } = kl.DATACENTER.USER_DATA;
    newStart();
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    expect(kl.DATACENTER.USER_DATA.userID).toBe(userID);
  });
});
