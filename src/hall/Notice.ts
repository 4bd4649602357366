/*
 * Asks for the notices when the board opens, lists them and shows one on the sheet. The answer
 * comes through the notice_list event: the list is filled, then the notice shown before, or else
 * the first, is chosen. Choosing one marks it as read and fills the rows again, so the marks
 * follow from the stored ids.
 */
import { PagedList } from "../common/lists/PagedList";
import { replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopComponent } from "../core/popups/PopComponent";
import { getReadedNoticeList, saveReadedNoticeMsgId } from "../core/utils/readLists";
import { Label, ScrollView } from "../engine";
import type { NoticeMsgInfo } from "../wire/messages";
import { showArticle } from "./article";
import { NoticeMenuItem } from "./NoticeMenuItem";

const { Msgbox } = EventDefs;

/** The operator's notices. Which of them the player has read is remembered on his device. */
export class Notice extends PopComponent {
  private shownId = 0;

  override onLoad() {
    this.list.rows.fill = (row, notice) => {
      const item = row.get(NoticeMenuItem)!;
      item.choose = (chosen) => this.onClickMenuItem(chosen);
      // The stored ids are turned into numbers, since includes would not find a numeric msgId
      // among strings.
      item.updateItem(notice, getReadedNoticeList().map(Number).includes(notice.msgId));
      // Has to follow updateItem, which may light the mark of a new notice that a chosen row must
      // not show.
      item.toggleSelected(notice.msgId === this.shownId);
    };
  }

  override onEnable() {
    listen(this, { [Msgbox.notice_list]: () => this.onNoticeList() });
  }

  /** The notices come as an event. Without one the list says that nothing came. */
  override start() {
    this.list.open(async () => {
      await replyTo({
        send: () => kl.NET.MSGBOX_PROXY.noticeListReq(),
        answer: Msgbox.notice_list,
      });
      return undefined;
    });
  }

  clickBtnClose() {
    this.node.destroy();
  }

  private get list() {
    return this.part("menu_list", PagedList<NoticeMsgInfo>);
  }

  private get notices() {
    return kl.DATACENTER.COMMON_DATA.noticeMsgList?.noticeList ?? [];
  }

  private onNoticeList() {
    const { notices } = this;
    this.list.show(notices);
    const shown = notices.find(({ msgId }) => msgId === this.shownId) ?? notices[0];
    // With no notices the sheet is hidden, and shownId keeps its value.
    this.at("sheet").active = !!shown;
    if (shown) this.onClickMenuItem(shown);
  }

  private onClickMenuItem(notice: NoticeMsgInfo) {
    const { msgId, withTitle, subject, createTime, content } = notice;
    this.shownId = msgId;
    this.part("sheet/title", Label).text = withTitle || subject;
    this.part("sheet/time", Label).text = createTime;
    const text = this.part("sheet/notice_content", ScrollView);
    showArticle(text, content);
    text.scrollToTop();
    // Saved before the rows are filled again, because fill reads the stored ids.
    const read = saveReadedNoticeMsgId(msgId);
    this.list.rows.items = this.notices;
    EventMgr.emit(Msgbox.notice_readed, read);
  }
}
