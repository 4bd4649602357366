/*
 * Plays leaving for the platform and coming back, with a faked date, to see when the share prompt
 * accepts that the player has shared.
 */
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { WX_SHARE } from "../../common/offers/askToShare";
import * as sdk from "../../core/phone/platformSdk";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { clock, game } from "../../engine";

test("who was away long enough has shared, and is asked no more", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const { layer } = await newPopLayer();
  const platform = { isClickShare: false };
  vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
  vi.spyOn(sdk, "platformSdk").mockReturnValue(platform as never);
  const toast = vi.spyOn(layer, "showToast").mockResolvedValue();
  const closeCallback = vi.fn();
  const prompt = (await layer.open({ path: WX_SHARE }, { closeCallback }))!;
  // The sign is up just while the game is being hidden, so the prompt has to read it then and not
  // on return.
  const leaveFor = (seconds: number) => {
    platform.isClickShare = true;
    game.emit("hidden");
    platform.isClickShare = false;
    vi.setSystemTime(Date.now() + 1000 * seconds);
    game.emit("shown");
  };
  // A return without a departure counts as a failure too.
  game.emit("shown");
  // 2000 ms is short of the 2500 needed, which makes the second toast.
  leaveFor(2);
  expect(toast.mock.calls).toEqual([["分享失败！"], ["分享失败！"]]);
  // 3000 ms is enough, so the prompt closes and calls back once.
  leaveFor(3);
  clock.advance(1);
  expect([toast.mock.calls.length, prompt.isValid, closeCallback.mock.calls.length]).toEqual([2, false, 1]);
});
