/*
 * Shows one mail in its row and hands that same object to choose when the row is tapped. A tap
 * before the first updateItem does nothing.
 */
import { edition } from "../core/kit";
import { Component, Label, Sprite } from "../engine";
import { EMailStatus, type MailInfo } from "./keptMail";

/** A letter in the list of the mail box. */
export class EmailMenuItem extends Component {
  choose: (mail: MailInfo) => void = () => {};
  private mailInfo: MailInfo | undefined;

  updateItem(mail: MailInfo, isChecked: boolean) {
    this.mailInfo = mail;
    const { status, msg } = mail;
    const isNew = status === EMailStatus.eNew;
    const { ink, faint } = edition().palette;
    // "2030-01-02 08:15:30" gives the date and, cut to five characters, 08:15. Without a space the
    // time stays empty.
    const [date = "", time = ""] = msg.createTime.split(" ");
    this.at("checked").active = isChecked;
    this.part("icon", Sprite).picture = isNew ? "icons/mail" : "mail/read";
    Object.assign(this.part("msg/title", Label), { text: msg.subject, color: isNew ? ink : faint });
    this.part("msg/desc", Label).text = date;
    this.part("msg/hhmm", Label).text = time.slice(0, 5);
  }

  onClickChecked() {
    if (this.mailInfo) this.choose(this.mailInfo);
  }
}
