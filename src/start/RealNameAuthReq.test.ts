/*
 * Plays the identity form from login to verdict against a test server. Each case opens the form
 * through the notice, fills in both inputs and presses the button, then looks at the toasts and at
 * whether the button can be pressed again. The server's refusals stand for a request that fails
 * and for a check that fails, which the form treats differently.
 */
import { describe, expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { pass, test, until } from "../../test/unit/online";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { Button, clock, EditBox, press } from "../engine";
import { NetMgr } from "../net/NetMgr";
import { RealNameAuthMsgSchema } from "../wire/messages";

/** Logs in and goes on to the form. */
async function openForm() {
  const toasts: string[] = [];
  EventMgr.on(EventDefs.Global.show_toast, (text) => toasts.push(text));
  const open = (name: string) => until(() => kl.POPLAYER_MGR?.findPopNodeByName(name));
  await renewPopLayer();
  NetMgr.instance.startNetWork();
  const notice = await open("RealNameNotify");
  clock.advance(0.5);
  press(notice.find("body/btn_confirm")!);
  const form = await open("RealNameAuthReq");
  clock.advance(0.5);
  const send = form.find("body/btn_confirm")!;
  const submit = (name: string, number: string) => {
    form.find("body/nd_input/nd_username/edit")!.get(EditBox)!.text = name;
    form.find("body/nd_input/nd_code/edit")!.get(EditBox)!.text = number;
    // Emptied in place, because the tests hold this same array; after each submit it has only the
    // messages of that attempt.
    toasts.length = 0;
    press(send);
  };
  // canSend is a function, so that it reads the button at the moment of the call.
  return { toasts, submit, canSend: () => send.get(Button)!.interactable, form };
}

const CHILD = "11010120200101001X";
/**
 * The small x at the end has to pass as well as the capital one above.
 */
const ADULT = "11010119900307803x";

describe("where players have to say who they are", () => {
  test.override({ options: { asksIdentity: true } });

  test("only a likely name and number are sent", async ({ net: _ }) => {
    const { toasts, submit, canSend } = await openForm();
    submit("张", ADULT);
    expect(toasts).toEqual(["请输入正确的姓名"]);
    submit("张三", ADULT.slice(1));
    expect(toasts).toEqual(["请输入正确的身份证号码"]);
    // Same first 17 digits as ADULT, but they call for an X at the end, so only the check digit is
    // wrong.
    submit("张三", "110101199003078031");
    expect([toasts, canSend()]).toEqual([["请输入正确的身份证号码"], true]);
  });

  test("a refused request is no success: the player reads why and may try again", async ({
    server,
    net: _,
  }) => {
    const { toasts, submit, canSend, form } = await openForm();
    server.refusals.add(RealNameAuthMsgSchema, refused("系统繁忙"));
    submit("张三", ADULT);
    // The button is locked before the request goes out, so a second press can't send it twice.
    expect(canSend()).toBe(false);
    await until(() => toasts.length);
    // Even without a delay the button is freed by a scheduled call, so the clock has to move
    // first.
    clock.advance(0.1);
    expect([toasts, canSend(), form.isValid]).toEqual([["系统繁忙"], true, true]);
  });

  test("a failed check keeps the form, and the player from trying at once", async ({ server, net: _ }) => {
    const { toasts, submit, canSend } = await openForm();
    // With result 0 the form goes by the state, here the one that asks for the data again.
    server.refusals.add(RealNameAuthMsgSchema, { result: 0, reason: "", reasonType: 2 });
    submit("张三", ADULT);
    await until(() => toasts.length);
    // 9 seconds fall short of the form's 10, and 2 more go past them.
    await pass(9);
    expect([toasts, canSend()]).toEqual([["认证失败，请确认身份信息无误后重新认证！"], false]);
    await pass(2);
    expect(canSend()).toBe(true);
  });

  test("a minor has no way on", async ({ net }) => {
    const { submit, canSend } = await openForm();
    submit("张三", CHILD);
    await until(() => kl.POPLAYER_MGR?.findPopNodeByName("NetErrorDialog"));
    expect([canSend(), net.isWanted]).toEqual([false, false]);
  });

  test("an adult goes on to the hall", async ({ net: _ }) => {
    const loadScene = vi.spyOn(kl, "loadScene").mockResolvedValue();
    const { submit, form } = await openForm();
    submit("张三", ADULT);
    await until(() => loadScene.mock.calls.length);
    await pass(1);
    expect(form.isValid).toBe(false);
  });
});
