/*
 * Plays a player's whole visit to customer service against the test server: blank input, a
 * refusal, a question that arrives, and the history that lists it. Toasts serve as the visible
 * result of each attempt to send.
 */
import { expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { logIn, pass, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { Button, EditBox, Label, press, ScrollView } from "../engine";
import { ReportCSQuestionMsgSchema } from "../wire/messages";

test("a player asks, tries again when he has to, and finds his question", async ({ net: _, server }) => {
  await logIn();
  await renewPopLayer();
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
  const open = async () => {
    const dialog = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.custom_service_app))!;
    await pass(0.5);
    const body = dialog.child("body")!;
    const field = (name: string) => body.find(`feedback/${name}`)!.get(EditBox)!;
    const send = body.find("feedback/btn_send")!;
    // Fills in the form and taps twice, as an impatient player would. The single entry expected at
    // the end shows that the second tap sent no second question.
    const write = async (title: string, desc: string) => {
      field("title").type(title);
      field("desc").type(desc);
      press(send);
      press(send);
      const [text] = await until(() => toast.mock.lastCall);
      // Cleared so that the next attempt can't take this text for its own.
      toast.mockClear();
      return text;
    };
    return { dialog, body, field, send: send.get(Button)!, write };
  };

  const { dialog, field, send, write } = await open();
  expect(await write("  ", "卡住了")).toBe("请输入问题标题");
  expect(await write("出牌", " ")).toBe("请输入问题内容");
  server.refusals.add(ReportCSQuestionMsgSchema, refused("系统繁忙"));
  expect(await write("出牌", "卡住了")).toBe("系统繁忙");
  // After a refusal the text is still there and the button works again, so the player can simply
  // retry.
  expect([field("title").text, send.interactable, dialog.isValid]).toEqual(["出牌", true, true]);
  expect(await write("出牌", "<b>卡住了")).toBe("问题已发送，我们会在第一时间查看");

  const { body } = await open();
  const goToHistory = () => press(body.find("tabs")!.children[1]!);
  server.refusals.add(ReportCSQuestionMsgSchema, refused("系统繁忙"));
  goToHistory();
  // The refused history request leads back to the form, which is why the tab has to be pressed a
  // second time.
  await until(() => body.child("feedback")!.active);
  goToHistory();
  const asked = body.find("history/list")!.get(ScrollView)!.content.children;
  await until(() => asked.length);
  kl.NET.USER_PROXY.reportCSRuestionMsgReq(1);
  await pass(1);
  // One entry after a further request means that rows don't pile up, and the markup a player typed
  // appears as plain characters.
  expect(asked.map((item) => item.child("desc")!.get(Label)!.text)).toEqual(["问题：出牌\n内容：<b>卡住了"]);
});
