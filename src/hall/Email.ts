/*
 * Joins the server's unread letters with those kept on the device and shows the chosen one on the
 * sheet. Requests go out at the start and after each change, and the answer comes back as an event
 * that rebuilds the list and ends in draw. A letter with nothing to take is read as soon as it is
 * chosen, while taking and deleting wait for the server. Each answer brings new objects, so the
 * choice is remembered by message ID and looked up in the current list.
 */
import { PagedList } from "../common/lists/PagedList";
import { oneAtATime } from "../common/oneAtATime";
import { ask, replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopComponent } from "../core/popups/PopComponent";
import { Label, ScrollView } from "../engine";
import { EMsgBoxReqType, MOST_LETTERS } from "../wire/mail";
import type { RespUserMsgList } from "../wire/messages";
import { showMail } from "./Email.sheet";
import { EmailMenuItem } from "./EmailMenuItem";
import { dropMail, EMailStatus, getKeptMail, isTakeable, keepMail, type MailInfo } from "./keptMail";

const { Magic, Msgbox } = EventDefs;
const { eUnReadMsgList, eMsgAck, eMsgAttachment, eMsgAttachmentBatch, eDeleteMsg } = EMsgBoxReqType;

/** After something has come, or was taken or deleted, the list is asked for again. */
const RENEW_SECONDS = 0.5;

/** The mail box: new letters as the server lists them, then those that the player has read on this device. */
export class Email extends PopComponent {
  private mailInfoList: readonly MailInfo[] = [];
  private currentCheckedMsgId = "-0";
  /** Results name no letter, so there is one request at a time. */
  private readonly whileFree = oneAtATime();

  override onLoad() {
    // Set before start opens the list, so that the first rows can already be filled.
    this.list.rows.fill = (row, mail) => {
      const item = row.get(EmailMenuItem)!;
      item.choose = (chosen) => this.onEmailMenuChecked(chosen);
      item.updateItem(mail, mail === this.checked);
    };
  }

  override onEnable() {
    listen(this, {
      [Msgbox.unread_mail_list]: (list) => this.onUnReadMailList(list),
      [Msgbox.newmail_notify]: () => this.renew(),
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
    // draw shows the button for this only while a new letter has something to take.
    this.take(this.mailInfoList.filter(isTakeable), eMsgAttachmentBatch);
  }

  clickBtnDelete() {
    const { checked } = this;
    if (checked) this.throwAway(checked);
  }

  private get list() {
    return this.part("menu_list", PagedList<MailInfo>);
  }

  private get checked() {
    return this.mailInfoList.find(({ msg }) => msg.msgID === this.currentCheckedMsgId);
  }

  /** The letters come as an event. Without one the list says that nothing came. */
  private readonly unReadMsgReq = async () => {
    await replyTo({
      send: () => kl.NET.MSGBOX_PROXY.msgBoxActionReq(eUnReadMsgList, "", MOST_LETTERS),
      answer: Msgbox.unread_mail_list,
    });
    return undefined;
  };

  private onUnReadMailList({ userMsgList }: RespUserMsgList) {
    const listed = new Set(userMsgList.map(({ msgID }) => msgID));
    // The server's word comes first: a letter it still lists is dropped from the kept ones, so
    // none appears twice and one whose taking was refused is new again.
    const read = getKeptMail().filter(({ msg }) => !listed.has(msg.msgID));
    EventMgr.emit(Msgbox.unread_notify, userMsgList.length);
    this.show([...userMsgList.map((msg) => ({ status: EMailStatus.eNew, msg })), ...read]);
  }

  private show(mails: readonly MailInfo[]) {
    this.mailInfoList = mails;
    this.list.show(mails);
    // When the chosen letter is no longer in the list, the first one takes its place and the list
    // returns to the top. Otherwise the player keeps his position.
    if (!this.checked) this.list.rows.scroll.scrollToTop();
    const shown = this.checked ?? mails[0];
    // Without letters both panes are hidden, and nothing is chosen.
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
    // Compared before the ID changes, since checked depends on it. A renewal that shows the same
    // letter again doesn't move the text under the reader.
    if (mail !== this.checked) this.part("sheet/sv_content", ScrollView).scrollToTop();
    this.currentCheckedMsgId = mail.msg.msgID;
    // A letter with something to take stays new until that is taken. Reading ends in draw as well,
    // so either way the screen is drawn once.
    if (mail.status === EMailStatus.eNew && !isTakeable(mail)) this.read(mail);
    else this.draw();
  }

  /** Nobody waits for the result: a letter that the server lists again is new again. */
  private read(mail: MailInfo) {
    keepMail({ ...mail, status: EMailStatus.eRead });
    kl.NET.MSGBOX_PROXY.msgBoxActionReq(eMsgAck, mail.msg.msgID);
    this.close([mail], EMailStatus.eRead);
  }

  /** Kept before the request leaves: whatever becomes of the answer, no letter gets lost. */
  private async take(mails: readonly MailInfo[], reqType: EMsgBoxReqType, msgID?: string) {
    // Copies are kept, and the letters in the list change only when the server agrees. After a
    // refusal they are still new on the screen.
    for (const mail of mails) keepMail({ ...mail, status: EMailStatus.eTaken });
    if (await this.act(reqType, msgID)) this.close(mails, EMailStatus.eTaken);
  }

  private async throwAway(mail: MailInfo) {
    if (!(await this.act(eDeleteMsg, mail.msg.msgID))) return;
    dropMail(mail);
    // The answer may come after the screen has closed. The kept copy is dropped even then, but
    // there is nothing left to draw.
    if (this.isValid) this.show(this.mailInfoList.filter((other) => other !== mail));
  }

  /** Says whether it was done. */
  private act(reqType: EMsgBoxReqType, msgID?: string) {
    return this.whileFree(async () => {
      const { answer } = await ask({ send: () => kl.NET.MSGBOX_PROXY.msgBoxActionReq(reqType, msgID) });
      // Asked for again after a failure too, so the list follows what the server really holds.
      this.renew();
      return !!answer;
    });
  }

  /**
   * Marks letters as dealt with; the screen stays open. The objects are those of the list, so draw
   * sees the new status. With unreadMailNum at 2 and one letter given, listeners are told 1.
   */
  private close(mails: readonly MailInfo[], status: number) {
    for (const mail of mails) mail.status = status;
    EventMgr.emit(Msgbox.unread_notify, kl.DATACENTER.USER_DATA.unreadMailNum - mails.length);
    if (this.isValid) this.draw();
  }

  private draw() {
    const { mailInfoList, checked } = this;
    if (!checked) return;
    const unread = mailInfoList.filter(({ status }) => status === EMailStatus.eNew);
    // One new letter among three reads as 1/3.
    this.part("leftNode/lb_num", Label).text = `${unread.length}/${mailInfoList.length}`;
    this.at("leftNode/btn_container/btn_receiveall").active = unread.some(isTakeable);
    // A new letter can't be deleted. The comparison relies on the read and taken states being
    // numbered above eNew.
    this.at("leftNode/btn_container/btn_delete").active = checked.status > EMailStatus.eNew;
    // Only fields inside the letters may have changed, so the same list is handed over again to
    // bring icons and the marked row up to date.
    this.list.rows.items = mailInfoList;
    showMail(this, checked);
  }
}
