import { PagedList } from "../common/lists/PagedList";
import { ask, replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopComponent } from "../core/PopComponent";
import { AwardItem } from "../core/widgets/AwardItem";
import { Label, ScrollView } from "../engine";
import { EMsgboxMsgHead } from "../wire/heads";
import { EMsgBoxReqType } from "../wire/kinds";
import type { MagicCountInfo, RespUserMsgList } from "../wire/messages";
import { showArticle } from "./article";
import { EmailMenuItem } from "./EmailMenuItem";
import { dropMail, EMailStatus, getKeptMail, isTakeable, keepMail, type MailInfo } from "./keptMail";

const { Magic, Msgbox } = EventDefs;
const { eUnReadMsgList, eMsgAck, eMsgAttachment, eMsgAttachmentBatch, eDeleteMsg } = EMsgBoxReqType;

const MOST_NEW = 50;
/** After something was taken or deleted the list is asked for again. */
const RENEW_SECONDS = 0.5;
/** Below a text that has the sheet to itself. */
const TEXT_FOOT = 10;
/** What has been taken. */
const FAINT = 140;

/** The mail box: new letters as the server lists them, then those that the player has read on this device. */
export class Email extends PopComponent {
  private mailInfoList: readonly MailInfo[] = [];
  private currentCheckedMsgId = "-0";
  private isAsking = false;

  /** Of a letter with something in it; others have more room. */
  private textHeight = 0;

  override onLoad() {
    this.textHeight = this.text.node.height;
    this.list.rows.fill = (row, mail) => {
      const item = row.get(EmailMenuItem)!;
      item.choose = (chosen) => this.onEmailMenuChecked(chosen);
      item.updateItem(mail, mail === this.checked);
    };
  }

  override onEnable() {
    listen(this, {
      [Msgbox.unread_mail_list]: (list) => this.onUnReadMailList(list),
      [Magic.magic_notify]: () => this.onUserMagicNotify(),
    });
  }

  override start() {
    this.list.open(this.unReadMsgReq);
  }

  clickBtnClose() {
    this.node.destroy();
  }

  clickBtnReceive() {
    const { checked } = this;
    if (checked) this.take([checked], eMsgAttachment, checked.msg.msgID);
  }

  clickBtnReceiveAll() {
    this.take(this.mailInfoList.filter(isTakeable), eMsgAttachmentBatch);
  }

  async clickBtnDelete() {
    const { checked } = this;
    if (checked && (await this.act(eDeleteMsg, checked.msg.msgID))) dropMail(checked);
  }

  private get list() {
    return this.part("menu_list", PagedList<MailInfo>);
  }

  private get text() {
    return this.part("sheet/sv_content", ScrollView);
  }

  private get checked() {
    return this.mailInfoList.find(({ msg }) => msg.msgID === this.currentCheckedMsgId);
  }

  private readonly unReadMsgReq = async () => {
    await replyTo({
      head: EMsgboxMsgHead.eUserMsgBoxAction,
      type: eUnReadMsgList,
      send: () => kl.NET.MSGBOX_PROXY.msgBoxActionReq(eUnReadMsgList, "", MOST_NEW),
      answer: Msgbox.unread_mail_list,
    });
    return undefined;
  };

  private onUnReadMailList({ userMsgList }: RespUserMsgList) {
    const listed = new Set(userMsgList.map(({ msgID }) => msgID));
    const read = getKeptMail().filter(({ msg }) => !listed.has(msg.msgID));
    this.mailInfoList = [...userMsgList.map((msg) => ({ status: EMailStatus.eNew, msg })), ...read];
    EventMgr.emit(Msgbox.unread_notify, userMsgList.length);
    this.list.show(this.mailInfoList);
    const shown = this.checked ?? this.mailInfoList[0];
    for (const pane of ["leftNode", "sheet"]) this.at(pane).active = !!shown;
    if (shown) this.onEmailMenuChecked(shown);
  }

  /** What has come may have been in this letter. */
  private onUserMagicNotify() {
    this.at("sheet/goods/btn_receive").active = false;
    this.renew();
  }

  private renew() {
    this.scheduleOnce(this.unReadMsgReq, RENEW_SECONDS);
  }

  private onEmailMenuChecked(mail: MailInfo) {
    const isOther = mail !== this.checked;
    this.currentCheckedMsgId = mail.msg.msgID;
    if (mail.status === EMailStatus.eNew && !isTakeable(mail)) this.read(mail);
    else this.draw();
    if (isOther) this.text.scrollToTop();
  }

  /** Nobody waits for the result: a letter that the server lists again is new again. */
  private read(mail: MailInfo) {
    keepMail({ ...mail, status: EMailStatus.eRead });
    kl.NET.MSGBOX_PROXY.msgBoxActionReq(eMsgAck, mail.msg.msgID);
    this.close([mail], EMailStatus.eRead);
  }

  /** Kept before the request leaves: whatever becomes of the answer, no letter gets lost. */
  private async take(mails: readonly MailInfo[], reqType: EMsgBoxReqType, msgID?: string) {
    for (const mail of mails) keepMail({ ...mail, status: EMailStatus.eTaken });
    if (await this.act(reqType, msgID)) this.close(mails, EMailStatus.eTaken);
  }

  /** Says whether it was done. Results name no letter, so there is one request at a time. */
  private async act(reqType: EMsgBoxReqType, msgID?: string): Promise<boolean> {
    if (this.isAsking) return false;
    this.isAsking = true;
    const { answer, refusal } = await ask({
      head: EMsgboxMsgHead.eUserMsgBoxAction,
      type: reqType,
      send: () => kl.NET.MSGBOX_PROXY.msgBoxActionReq(reqType, msgID),
    });
    this.isAsking = false;
    if (refusal) kl.POPLAYER_MGR?.showToast(refusal.reason);
    this.renew();
    return !!answer;
  }

  private close(mails: readonly MailInfo[], status: number) {
    for (const mail of mails) mail.status = status;
    EventMgr.emit(Msgbox.unread_notify, kl.DATACENTER.USER_DATA.unreadMailNum - mails.length);
    if (this.isValid) this.draw();
  }

  private draw() {
    const { mailInfoList, checked } = this;
    if (!checked) return;
    const unread = mailInfoList.filter(({ status }) => status === EMailStatus.eNew);
    this.part("leftNode/lb_num", Label).text = `${unread.length}/${mailInfoList.length}`;
    this.at("leftNode/btn_container/btn_receiveall").active = unread.some(isTakeable);
    this.at("leftNode/btn_container/btn_delete").active = checked.status > EMailStatus.eNew;
    this.list.rows.items = mailInfoList;
    this.showMail(checked);
  }

  private showMail(mail: MailInfo) {
    const { subject, createTime, content, signature, magicList } = mail.msg;
    this.part("sheet/title", Label).text = subject;
    this.part("sheet/time", Label).text = createTime.slice(0, "2027-01-31 18:30".length);
    const goods = this.at("sheet/goods");
    goods.active = magicList.length > 0;
    this.text.node.height = this.textHeight + (goods.active ? 0 : goods.height - TEXT_FOOT);
    showArticle(this.text, content);
    this.text.part("view/content/signature", Label).text = signature;
    goods.child("btn_receive")!.active = isTakeable(mail);
    this.showGoods(magicList, isTakeable(mail));
  }

  private showGoods(goods: readonly MagicCountInfo[], isThere: boolean) {
    const { content } = this.part("sheet/goods/magic_layout", ScrollView);
    content.removeAllChildren();
    for (const item of goods) {
      const tile = content.addChild(this.template("magic_item"));
      tile.get(AwardItem)!.show(item);
      tile.find("award/icon")!.opacity = isThere ? 255 : FAINT;
      tile.child("flag_receive")!.active = !isThere;
    }
  }
}
