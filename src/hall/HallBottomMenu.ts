/*
 * Drives the bar at the foot of the hall: its buttons open screens, and red dots on the entries
 * tell of news. Events bring the answers of the server: onEnable subscribes to them, start sends
 * the requests, and the handlers turn what comes into dots through mark. Mail count and the flags
 * for new items and points lie in USER_DATA, so they outlast this component, and start reads the
 * flags to put dots back. Notices take two ways, a dot for a list that was asked for and a pop-up
 * for one that was not.
 */
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { PlayAnyWayCard } from "../common/PlayAnyWayCard";
import { shownActivities } from "../common/shownActivities";
import { HallMgr, type MallOccasion } from "../common/zones/HallMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { SystemMgr } from "../core/phone/SystemMgr";
import type { OpenArgs, ScreenEntry } from "../core/Screens";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EOpenedFrom, EPopUpScene, EReddotType, isPoints } from "../core/TypeDefs";
import { isNoChargeFunction } from "../core/utils/charging";
import { getReadedActivityIdList, getReadedNoticeList } from "../core/utils/readLists";
import { DebounceClick } from "../core/widgets/DebounceClick";
import { Component, Layout, type Point } from "../engine";
import { EActivityReqType } from "../wire/activities";
import { headOf } from "../wire/envelope";
import { CAME } from "../wire/items";
import { EMsgBoxReqType } from "../wire/mail";
import {
  type GeneralMsg,
  type NoticeMsgInfo,
  type RspActivityList,
  type RspNoticeMsgList,
  UserMsgBoxActionSchema,
} from "../wire/messages";
import { QuickStartBtn } from "./QuickStartBtn";

const { Dialog, Global, Lobby, Magic, Msgbox, User } = EventDefs;
const { Hall } = PrefabConf;
const { last_pop_notice_time } = StorageKeys.User;

declare module "../core/EventDefs" {
  interface EventArgs {
    "Dialog.show_goods_box_dialog": [options: { from: number; magicID?: number }];
    "Msgbox.unread_notify": [count: number];
    /** All notices, or activities, that the player has read so far. */
    "Msgbox.notice_readed": [ids: readonly (number | string)[]];
    "User.activity_readed": [ids: readonly (number | string)[]];
  }
}

/** Marks a notice list that the client has asked for. */
const ASKED_FOR = "1";
/** At the upper right of an entry's icon. */
const redDotPos: Point = { x: 36, y: 46 };

/** Between two entries, where there is room. */
const WIDE = 14;

/** The entries that are always there, with a red dot where something is new, and the way to the table. */
export class HallBottomMenu extends Component {
  /**
   * Kept because the event about read activities brings nothing but ids. Until the first answer it
   * is undefined, which counts as no activities and so as nothing unread.
   */
  private activityList?: RspActivityList;
  /**
   * Ends the hearing of notice lists alone. Once openNotices has called it, lists are ignored
   * until the next onEnable subscribes again.
   */
  private stopHearingNotices?: () => void;

  override onLoad() {
    this.node.on("resized", this.spread, this);
    // Exactly one of the two store buttons is active. This has to be settled before spread, which
    // measures active entries only.
    const charges = !isNoChargeFunction();
    this.at("entries/btn_store").active = charges;
    this.at("entries/btn_store_ios").active = !charges;
    this.spread();
  }

  override onEnable() {
    // Subscribed apart from the events below, because the function that listen returns has to stop
    // this one event and leave the others running.
    this.stopHearingNotices = listen(this, { [Msgbox.notice_list]: (list) => this.onNoticeList(list) });
    listen(this, {
      [Global.general_msg]: (result) => this.onGeneralMsg(result),
      [User.update_gold]: () => this.updateBtnQuickstart(),
      [User.update_user_info_ui]: () => this.updateBtnQuickstart(),
      [Lobby.game_zone_list]: () => this.updateBtnQuickstart(),
      // One new mail raises the count by way of the same event that a full count uses. With 2
      // unread it emits 3, and onUnreadMailNotify stores the 3 and sets the dot.
      [Msgbox.newmail_notify]: ({ newUserMsg }) => {
        if (newUserMsg) EventMgr.emit(Msgbox.unread_notify, kl.DATACENTER.USER_DATA.unreadMailNum + 1);
      },
      [Msgbox.unread_notify]: (count) => this.onUnreadMailNotify(count),
      [Msgbox.notice_readed]: (ids) => this.onNoticeReaded(ids),
      [User.activity_list]: (list) => this.onActivityListRsp(list),
      [User.activity_readed]: (ids) => this.onActivityReaded(ids),
      // Only items that came in count as news, not other changes of the amount. Without item data
      // the fid falls back to 0.
      [Magic.magic_count_change]: ({ notify, magicCountInfo }) => {
        if (notify.eventType === CAME) this.onNewItem(magicCountInfo.magicInfo?.fid ?? 0);
      },
      [Magic.user_magic_info_list]: () => this.onUserMagicInfoList(),
      [Dialog.show_exchange_dialog]: (occasion) => this.showExchangeDialog(occasion),
      [Dialog.show_goods_box_dialog]: (options) => this.showGoodsBoxDialog(options),
    });
  }

  override start() {
    const { MSGBOX_PROXY, USER_PROXY } = kl.NET;
    const { hasNewMagic, hasNewPoint } = kl.DATACENTER.USER_DATA;
    MSGBOX_PROXY.msgBoxActionReq(EMsgBoxReqType.eNewMsgCount);
    MSGBOX_PROXY.noticeListReq();
    // These flags may have been set before this bar existed, so the dots are drawn from them and
    // not from events alone. The exchange keeps its dot at each start until exchange_agree is true
    // in local storage.
    this.mark("btn_box", hasNewMagic);
    this.mark("btn_exchange", hasNewPoint || !LocalStorageMgr.getBoolean(StorageKeys.Global.exchange_agree));
    USER_PROXY.activityInfoReq(EActivityReqType.eList);
    this.updateBtnQuickstart();
  }

  @DebounceClick()
  clickBtnStore() {
    kl.POPLAYER_MGR?.showGoldStore();
  }

  @DebounceClick()
  clickBtnEmail() {
    this.open("btn_mail", Hall.email);
  }

  @DebounceClick()
  clickBtnNotice() {
    this.openNotices();
  }

  @DebounceClick()
  clickBtnActivity() {
    this.open("btn_activity", Hall.activity, { from: EPopUpScene.eUserClick });
  }

  @DebounceClick()
  clickBtnBox() {
    this.showGoodsBoxDialog({ from: EOpenedFrom.eHall });
  }

  @DebounceClick()
  clickBtnExchange() {
    this.mark("btn_exchange", false);
    HallMgr.instance.showExchangeDialog({ from: EPopUpScene.eUserClick });
  }

  @DebounceClick()
  clickBtnCustomService() {
    const isApp = SystemMgr.isNative || SystemMgr.isBrowser;
    kl.POPLAYER_MGR?.open(isApp ? Hall.custom_service_app : Hall.custom_service);
  }

  @DebounceClick()
  clickBtnSetting() {
    kl.POPLAYER_MGR?.open(Hall.setting_node, { from: EOpenedFrom.eHall });
  }

  showExchangeDialog(occasion?: MallOccasion) {
    kl.POPLAYER_MGR?.open(Hall.exchange, occasion);
    // Dot and flag go together. If the flag stayed true, the next start would bring the dot back
    // for points the player has already been shown.
    this.mark("btn_exchange", false);
    kl.DATACENTER.USER_DATA.hasNewPoint = false;
  }

  showGoodsBoxDialog(uiData: { from: number; magicID?: number }) {
    kl.POPLAYER_MGR?.open(Hall.goods_box, uiData);
    this.mark("btn_box", false);
    kl.DATACENTER.USER_DATA.hasNewMagic = false;
  }

  /** The entries move together where the bar is short. */
  private spread() {
    const entries = this.at("entries");
    const shown = entries.children.filter(({ active }) => active);
    const button = this.at("btn_quickstart");
    // The room reaches from the left edge of the entries to the left edge of the quick start
    // button. With the button at x 400 and 200 wide, and the entries at x -100 and 800 wide, it is
    // 300 - (-500) = 800.
    const room = button.x - button.width / 2 - (entries.x - entries.width / 2);
    const taken = shown.reduce((sum, { width }) => sum + width, 0);
    // In a room of 800, seven entries of 100 leave 100 for six gaps, about 16.7 each, so WIDE caps
    // them at 14. Nine entries leave -100 for eight gaps, and a spacing of -12.5 lets them
    // overlap.
    this.part("entries", Layout).spacingX = Math.min(WIDE, (room - taken) / (shown.length - 1));
    this.part("entries", Layout).apply();
  }

  /** The red dot goes when the news are read. Without the screen they can't be, and it goes at once. */
  private async open<Entry extends ScreenEntry>(name: string, entry: Entry, ...args: OpenArgs<Entry>) {
    const screen = await kl.POPLAYER_MGR?.open(entry, ...args);
    // The node may be gone by the time the screen has opened or failed, hence isValid before the
    // dot is touched. A missing pop-up layer gives undefined as well and is treated like a screen
    // that didn't open.
    if (!screen && this.isValid) this.mark(name, false);
    return screen;
  }

  /**
   * Takes the name of a child of "entries". Mail has a dot type of its own, and both branches pass
   * the same type, so that the dot removed is of the kind that was added.
   */
  private mark(entry: string, isNew: boolean) {
    const node = this.at(`entries/${entry}`);
    const type = entry === "btn_mail" ? EReddotType.eMail : EReddotType.eUnknown;
    if (isNew) kl.POPLAYER_MGR?.addRedDot2Node(node, type, redDotPos);
    else kl.POPLAYER_MGR?.removeRedDot4Node(node, type);
  }

  private updateBtnQuickstart() {
    const zone = HallMgr.instance.findLastSuitGameZone();
    // Without a suitable zone the button keeps what it showed before.
    if (zone) this.part("btn_quickstart", QuickStartBtn).updateZone(zone);
  }

  /**
   * General messages answer many kinds of request, so head and type are both compared before the
   * text is read as a number. "3" gives 3 and text that is no number gives 0. "0" is a non-empty
   * string, so it passes the check and clears the mail dot.
   */
  private onGeneralMsg({ requestMsgType, reasonType, result, reason }: GeneralMsg) {
    const isCount =
      requestMsgType === headOf(UserMsgBoxActionSchema) && reasonType === EMsgBoxReqType.eNewMsgCount;
    if (isCount && result === 0 && reason) EventMgr.emit(Msgbox.unread_notify, Number(reason) || 0);
  }

  private onUnreadMailNotify(count: number) {
    // A count below zero is stored as 0, so that the next new mail starts from 1.
    kl.DATACENTER.USER_DATA.unreadMailNum = Math.max(0, count);
    this.mark("btn_mail", count > 0);
  }

  private openNotices() {
    // Comes before the opening, so that a list arriving while the board is up can't queue the
    // board a second time.
    this.stopHearingNotices?.();
    return this.open("btn_notice", Hall.notice);
  }

  private onNoticeList({ noticeList, transmit }: RspNoticeMsgList) {
    // A list that was asked for never opens the board; it can only set the dot. One that was not
    // goes to PopUpMgr as a callback, so popUpNotices checks the state at its turn and not at its
    // arrival.
    if (transmit !== ASKED_FOR) PopUpMgr.instance.showNews(() => this.popUpNotices(noticeList));
    else if (noticeList.some(isUnread)) this.mark("btn_notice", true);
  }

  /**
   * A list that the server sends by itself opens the notice board once a day, if its newest notice is unread by then: while
   * it waits for its turn others may come, and the player may open the board himself.
   */
  private popUpNotices(notices: readonly NoticeMsgInfo[]) {
    const today = kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
    // The first notice counts as the newest, and slice keeps an empty list from failing: it has
    // nothing unread and opens nothing. With ids 8 and 7, a read 8 keeps the board shut even if 7
    // is unread.
    if (!notices.slice(0, 1).some(isUnread) || LocalStorageMgr.getItem(last_pop_notice_time) === today)
      return undefined;
    // Stored before the board opens, so that another list waiting for its turn on the same day
    // stops at the check above.
    LocalStorageMgr.setItem(last_pop_notice_time, today);
    return this.openNotices();
  }

  private onNoticeReaded(ids: readonly (number | string)[]) {
    const notices = kl.DATACENTER.COMMON_DATA.noticeMsgList?.noticeList ?? [];
    // The ids may come as strings while msgId is a number, and includes compares strictly. For
    // notices 3 and 4, "3" alone leaves the dot, "3" and "4" together remove it. With no list
    // known, every holds for the empty array and the dot goes too.
    const read = ids.map(Number);
    if (notices.every(({ msgId }) => read.includes(msgId))) this.mark("btn_notice", false);
  }

  private onActivityListRsp(list: RspActivityList) {
    // Has to be stored first, since hasUnread below looks into it.
    this.activityList = list;
    this.at("entries/btn_activity").active = list.activityInfo.length > 0;
    if (this.hasUnread(getReadedActivityIdList())) this.mark("btn_activity", true);
  }

  private onActivityReaded(ids: readonly (number | string)[]) {
    if (!this.hasUnread(ids)) this.mark("btn_activity", false);
  }

  private hasUnread(ids: readonly (number | string)[]) {
    const read = ids.map(Number);
    // Only activities that shownActivities lets through count, so one the player can't see doesn't
    // hold the dot.
    const shown = shownActivities(this.activityList?.activityInfo ?? []);
    return shown.some(({ activityID }) => !read.includes(activityID));
  }

  private onNewItem(fid: number) {
    this.mark("btn_box", true);
    // Points light two entries: the box, like any item, and the exchange where they are spent.
    if (isPoints(fid)) this.mark("btn_exchange", true);
  }

  private onUserMagicInfoList() {
    const left = kl.DATACENTER.USER_DATA.getPlayAnyWayCardRemainMS();
    this.at("play_anyway_card").active = left > 0;
    // The time left is in milliseconds and is handed over only while it is positive; otherwise the
    // card is just hidden.
    if (left > 0) this.part("play_anyway_card", PlayAnyWayCard).setTime(left);
  }
}

/**
 * Reads the stored list anew at each call, so a notice read in the meantime counts at once. Stored
 * ids may be strings and are turned into numbers for the comparison.
 */
const isUnread = ({ msgId }: NoticeMsgInfo) => !getReadedNoticeList().map(Number).includes(msgId);
