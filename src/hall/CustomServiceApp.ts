/*
 * Sends a player's question and shows what was asked before. The tabs drive everything: choosing
 * one goes through setMenuShow, which resets both panels and, for the history, asks the server.
 * The list itself arrives as an event and is drawn by showHistory, while askForHistory only
 * watches whether an answer came.
 */
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { formatDate } from "../core/utils/dates";
import { Tabs } from "../core/widgets/Tabs";
import { Button, EditBox, Label, ScrollView } from "../engine";
import { EReportCSQuestionType } from "../wire/help";
import type { RspCSQuestionListMsg } from "../wire/messages";

const { User } = EventDefs;

/**
 * Each panel value is also the name of a node under body, which setMenuShow relies on.
 */
const MENU = [
  { text: "问题反馈", panel: "feedback" },
  { text: "历史问题", panel: "history" },
] as const;
type Menu = (typeof MENU)[number];

/** Where a player asks customer service, and finds what he has asked before. */
export class CustomServiceApp extends PopDialogComponent {
  override onLoad() {
    this.tabs.show(MENU, (menu) => this.setMenuShow(menu));
    this.tabs.choose(MENU[0]);
  }

  override onEnable() {
    listen(this, { [User.report_cs_question_msg_list]: (list) => this.showHistory(list) });
  }

  async clickBtnSend() {
    // Trimmed before the checks, so a title of blanks counts as missing.
    const [title, desc] = [this.title.text.trim(), this.desc.text.trim()];
    if (!title) return kl.POPLAYER_MGR?.showToast("请输入问题标题");
    if (!desc) return kl.POPLAYER_MGR?.showToast("请输入问题内容");
    const button = this.part("body/feedback/btn_send", Button);
    // Locked before the request leaves, so that a second tap can't send the question twice.
    button.interactable = false;
    const { answer } = await ask({
      send: () => kl.NET.USER_PROXY.reportCSRuestionMsgReq(EReportCSQuestionType.eAsk, title, desc),
    });
    if (answer) {
      kl.POPLAYER_MGR?.showToast("问题已发送，我们会在第一时间查看");
      // The button stays locked after a success, since the dialog closes. After a failure it is
      // released, unless the dialog has gone in the meantime.
      this.close();
    } else if (this.isValid) button.interactable = true;
    return undefined;
  }

  private get tabs() {
    return this.part("body/tabs", Tabs<Menu>);
  }

  private get title() {
    return this.part("body/feedback/title", EditBox);
  }

  private get desc() {
    return this.part("body/feedback/desc", EditBox);
  }

  private get history() {
    return this.part("body/history/list", ScrollView);
  }

  private setMenuShow({ panel: chosen }: Menu) {
    for (const { panel } of MENU) this.at(`body/${panel}`).active = panel === chosen;
    // Every change of tab empties the form, so a draft doesn't survive a look at the history.
    for (const field of [this.title, this.desc]) field.text = "";
    this.history.content.removeAllChildren();
    // Hidden until a list has come, as nothing is known yet about whether there are entries.
    this.at("body/history/empty").active = false;
    if (chosen === "history") this.askForHistory();
  }

  /** When nothing comes the player is back at the form, and may try again. */
  private async askForHistory() {
    const { answer } = await ask({
      send: () => kl.NET.USER_PROXY.reportCSRuestionMsgReq(EReportCSQuestionType.eList),
      answer: User.report_cs_question_msg_list,
    });
    // Going back to the form sends no request, so a failure can't start a loop.
    if (!answer && this.isValid) this.tabs.choose(MENU[0]);
  }

  private showHistory({ qList }: RspCSQuestionListMsg) {
    const { content } = this.history;
    // A list may come more than once while the tab is open. Each one replaces the rows of the one
    // before.
    content.removeAllChildren();
    for (const { createTime, subject, content: text } of qList) {
      const item = content.addChild(this.template("item"));
      item.child("title")!.get(Label)!.text = formatDate(createTime, "yyyy.MM.dd HH:mm");
      item.child("desc")!.get(Label)!.text = `问题：${subject}\n内容：${text}`;
    }
    this.history.scrollToTop();
    this.at("body/history/empty").active = qList.length === 0;
  }
}
