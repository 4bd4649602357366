/*
 * Checks when purchases are off and when customer service takes one over, with the mini game on
 * iOS as the starting platform. All tests share one fake SDK, so its payment flag is put back
 * after each.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { usePlatform } from "../../platform";
import { SdkBaseFactory } from "../phone/SdkFactory";
import { goIosCharge, isNoChargeFunction } from "./charging";

const sdk = { isSupportMidasPayment: false, openCustomerServiceConversation: vi.fn(), init: vi.fn() };
let session: ReturnType<typeof newSession>;
let restore: () => void;

beforeEach(() => {
  // Kept so that a test can leave the mini game halfway through.
  restore = usePlatform({ kind: "minigame", system: { name: "iOS", version: "17", isMobile: true } });
  vi.spyOn(SdkBaseFactory, "getInstance").mockReturnValue(sdk as never);
  session = newSession();
});
afterEach(() => {
  sdk.isSupportMidasPayment = false;
});

test("the mini game may not charge on iOS until the server says so", () => {
  expect([isNoChargeFunction(), goIosCharge(7)]).toEqual([true, false]);
  session.USER_DATA.hasIosRechargeOpened = 1;
  expect([isNoChargeFunction(), goIosCharge(7, 5103)]).toEqual([false, true]);
  // The scene is part of the text only when it isn't 0.
  expect(sdk.openCustomerServiceConversation.mock.calls[0]?.[0]).toBe("menuId=7&sp=10130001&sceneId=5103");
  expect(session.popLayer.hideLoadingLayer).toHaveBeenCalledOnce();
});

test("where the platform takes payments, or elsewhere, the caller pays by himself", () => {
  session.USER_DATA.hasIosRechargeOpened = 1;
  sdk.isSupportMidasPayment = true;
  // False here means that nothing was taken over, though charging is allowed.
  expect(goIosCharge(7)).toBe(false);
  restore();
  expect([isNoChargeFunction(), goIosCharge(7)]).toEqual([false, false]);
});
