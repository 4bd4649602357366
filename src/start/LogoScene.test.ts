/*
 * Runs whole starts of the game, from FirstScene through the logo scene to the hall, and taps what
 * a player would tap. The cases bend one thing or another: a missing consent, a storage that fails
 * or stays silent, a scene that can't be loaded, a host that refuses, a slow line. Except where
 * consent is removed or can't be kept, a start needs no tap on the consent dialog.
 */
import { describe, expect, onTestFinished, vi } from "vitest";
import { dialog } from "../../test/unit/dialog";
import { newStart, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { ProtectedStorageMgr } from "../core/storage/ProtectedStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { getLocalAccount } from "../core/utils/account";
import { bundles, clock, Label, Node, press, scenes } from "../engine";
import { platform, usePlatform } from "../platform";
import { remembering } from "../platform/remembering";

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
    // Declining leaves the start button; pressing that without the tick opens the dialog again,
    // and only agreeing goes on.
    await tap("YybPravicy/body/btn_left");
    await tap("title/start/btn_login");
    await tap("YybPravicy/body/btn_right");
    await until(() => scenes.current === "HallScene");
    const { nickname } = kl.DATACENTER.USER_DATA;
    expect(nickname).toMatch(/^\p{Script=Han}{5}$/u);
    await until(() => scenes.root.inChildren(Label).some(({ text }) => text === nickname));
  });

  test("of a player whose device keeps nothing ends in the hall, and he stays who he is", async ({ net }) => {
    vi.spyOn(console, "error").mockReturnValue();
    const deny = () => {
      throw new Error("denied");
    };
    const storage = remembering(() => ({ getItem: deny, setItem: deny, removeItem: deny, clear: deny }));
    usePlatform({ storage });
    await scenes.load("FirstScene");
    // Nothing can be read from the device, so the consent dialog comes.
    await tap("YybPravicy/body/btn_right");
    await until(() => scenes.current === "HallScene");
    const { userID } = kl.DATACENTER.USER_DATA;
    kl.NET.endSession();
    await scenes.load("LogoScene");
    // No tap this time: consent and account must be found again within the running game.
    await until(() => net.isConnected && scenes.current === "HallScene");
    expect(kl.DATACENTER.USER_DATA.userID).toBe(userID);
  });

  test("without an answer from the protected storage says so, and leaves him his account", async ({
    net: _,
  }) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    const { userID } = kl.DATACENTER.USER_DATA;
    // A promise that never settles: neither an answer nor an error.
    const get = vi.fn(() => new Promise<undefined>(() => {}));
    const leave = usePlatform({ secrets: { ...platform.secrets, get } });
    onTestFinished(() => {
      leave();
      // Loads once more from the storage put back, so that the next test does not inherit the
      // silent one.
      ProtectedStorageMgr.load();
    });
    ProtectedStorageMgr.load();
    await newStart();
    await scenes.load("FirstScene");
    expect(await dialog("NetErrorDialog")).toMatchObject({ text: expect.stringContaining("账号") });
    expect(getLocalAccount()[0]).toBe(String(userID));
  });

  test("that lacks a part of the game says so, and offers another", async ({ net: _ }) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "LogoScene");
    // Only now, with the logo scene there, is the next load the hall's. It fails once; the
    // dialog's button then reaches the real one.
    vi.spyOn(scenes, "load").mockResolvedValueOnce(false);
    await dialog("NoSceneDialog");
    // As who goes to a page from some news does.
    kl.POPLAYER_MGR?.removeAllPopNode();
    await tap("NoSceneDialog/body/btn_right");
    await until(() => scenes.current === "HallScene");
  });

  test("that the host does not allow yet can be tried again", async ({ net: _ }) => {
    // The refusal brings back the start button. As consent is kept, the tap goes straight to
    // asking the host again, which then answers for itself.
    vi.spyOn(kl.PHONE_TOOL, "checkBootPermission").mockImplementationOnce((answer) => answer("false"));
    await scenes.load("FirstScene");
    await tap("title/start/btn_login");
    await until(() => scenes.current === "HallScene");
  });

  test("has a slow line bring the hall before the table's cloth, and a new player's gift", async ({
    net: _,
  }) => {
    let arrive = () => {};
    let giveGift = (_: () => Node) => {};
    // Asking for the layout hands its end to giveGift, so the test decides when the gift has come.
    const gift = () => new Promise<() => Node>((done) => (giveGift = done));
    bundles.register("gifts", { prefabs: { gift } });
    vi.spyOn(scenes, "preload").mockReturnValue(
      new Promise((done) => {
        arrive = done;
      }),
    );
    const prepare = vi.spyOn(MultiCategoryResourceManager.instance, "prepare").mockResolvedValue();
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    expect(prepare).not.toHaveBeenCalled();
    // Not awaited: the layout has to be still on its way when the hall arrives.
    (await bundles.load("gifts")).load("gift");
    arrive();
    // Gives waiting code several turns and seconds to go on too early: the hall is there, so only
    // the missing gift holds the cloth back.
    for (let i = 0; i < 3; i++) {
      await new Promise((done) => setTimeout(done));
      clock.advance(1);
    }
    expect(prepare).not.toHaveBeenCalled();
    giveGift(() => new Node("gift"));
    await until(() => prepare.mock.calls.length);
  });

  test("of a known player finds him again", async ({ net: _ }) => {
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    const { userID } = kl.DATACENTER.USER_DATA;
    await newStart();
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene");
    expect(kl.DATACENTER.USER_DATA.userID).toBe(userID);
  });
});
