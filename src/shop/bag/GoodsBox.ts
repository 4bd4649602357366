/*
 * Lets the player look through his items in two menus, goods and clothes, and wear or take off a
 * piece. Lists are cut from the records in USER_DATA by menu and kind; choosing a tab asks the
 * server for them again. Its answers and the player's own choices lead to draw(), which first
 * settles the chosen item and then fills the list with the detail or preview beside it. updateUI
 * starts this by noting the wanted item and choosing the first tab.
 */
import { useItem } from "../../common/items/useItem";
import { fitColumns } from "../../common/lists/fitColumns";
import { PagedList } from "../../common/lists/PagedList";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { EGoodsBoxMenuType, EOpenedFrom, isDressUp } from "../../core/TypeDefs";
import { type TabEntry, Tabs } from "../../core/widgets/Tabs";
import { EMagicFid, EMagicReqType, EUseMagicReq, IN_USE } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";
import { bagPlaces } from "./bagPlaces";
import { CardPreview } from "./CardPreview";
import { DressItem } from "./DressItem";
import { GoodsDetail } from "./GoodsDetail";
import { GoodsItem } from "./GoodsItem";

const { Dialog, Global, Magic } = EventDefs;
const { eGameBox, eDressBox } = EGoodsBoxMenuType;
const { eFid_Avatar_Frame, eFid_Chat_Frame, eFid_CLOCK, eFid_Card_Frame } = EMagicFid;

type Menu = TabEntry & { type: EGoodsBoxMenuType };
type Kind = TabEntry & { fid: number };

/**
 * Order matters: the table drops the first entry, and updateUI opens the first of those that
 * remain.
 */
const MENUS: readonly Menu[] = [
  { type: eGameBox, text: "道具", icon: "icons/bag" },
  { type: eDressBox, text: "装扮", icon: "icons/crown" },
];
const KINDS: readonly Kind[] = [
  { fid: eFid_Avatar_Frame, text: "头像框" },
  { fid: eFid_Chat_Frame, text: "聊天框" },
  { fid: eFid_CLOCK, text: "闹钟" },
  { fid: eFid_Card_Frame, text: "牌面" },
];

/** A finger that taps twice doesn't take off again what it has put on. */
const REST_SECONDS = 1;

interface Occasion {
  from?: number;
  /** What the player wants to see first. */
  magicID?: number;
}

/** All that the player has: what he can use, and what he can wear. */
export class GoodsBox extends PopComponent {
  private currMenuType: EGoodsBoxMenuType = eGameBox;
  /** Nothing until he has looked at his clothes. */
  private currDressFid = 0;
  /** The piece that he looks at, and until he has chosen one the item that he came for, which may come late. */
  private chosen = 0;
  private wanted = 0;
  /**
   * Held from the press until REST_SECONDS after useItem has returned. The cells get it with each
   * fill, and dress() does nothing while it is set.
   */
  private isDressing = false;
  /**
   * Set when a change is tried, not when it succeeds, so closing after a refusal asks for the user
   * info too.
   */
  private hasDressChanged = false;

  override onLoad() {
    this.goods.rows.fill = (row, item) => {
      const cell = row.get(GoodsItem)!;
      cell.choose = (chosen) => this.choose(chosen);
      cell.updateItem(item, item.userMagicID === this.chosen);
    };
    this.clothes.rows.fill = (row, item) => {
      const cell = row.get(DressItem)!;
      cell.choose = (chosen) => this.choose(chosen);
      cell.dress = (chosen) => this.dress(chosen);
      // Outside card faces there is no preview to belong to, so no cell is marked there.
      const isChosen = this.showsCards && item.userMagicID === this.chosen;
      cell.updateItem(item, { isChosen, isDressing: this.isDressing });
    };
  }

  override onEnable() {
    listen(this, {
      [Magic.user_magic_info_list]: () => this.draw(),
      [Magic.user_magic_info]: () => this.draw(),
      [Magic.use_magic_result]: () => this.draw(),
      // The answer comes back as user_magic_info_list, which draws.
      [Global.app_onshow]: () => kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList),
      [Dialog.show_exchange_dialog]: () => this.node.destroy(),
    });
  }

  /** What the player has put on is seen on his head, everywhere. */
  override onDestroy() {
    if (this.hasDressChanged) kl.NET.USER_PROXY.guandanUserInfoReq();
  }

  /** At the table there is nothing to use. */
  updateUI({ from = EOpenedFrom.eHall, magicID = 0 }: Occasion) {
    // Must precede the choice of a tab, because opening a list may draw at once from records
    // already held.
    this.wanted = magicID;
    const menus = from === EOpenedFrom.eTable ? MENUS.slice(1) : MENUS;
    const tabs = this.part("body/tabs", Tabs<Menu>);
    tabs.show(menus, ({ type }) => this.showMenu(type));
    this.part("body/nd_dressBox/kinds", Tabs<Kind>).show(KINDS, ({ fid }) => this.showKind(fid));
    tabs.choose(menus[0]!);
  }

  clickBtnClose() {
    this.node.destroy();
  }

  private get goods() {
    return this.part("body/nd_gameBox/list", PagedList<UserMagicInfo>);
  }

  private get clothes() {
    return this.part("body/nd_dressBox/list", PagedList<UserMagicInfo>);
  }

  private get showsCards() {
    return this.currDressFid === eFid_Card_Frame;
  }

  private showMenu(type: EGoodsBoxMenuType) {
    this.currMenuType = type;
    this.at("body/nd_gameBox").active = type === eGameBox;
    this.at("body/nd_dressBox").active = type === eDressBox;
    // A currDressFid of 0 means that no kind was shown yet, so the first tab is chosen for him.
    // Later visits return to the kind he left.
    if (type === eGameBox) this.open(this.goods);
    else if (this.currDressFid) this.showKind(this.currDressFid);
    else this.part("body/nd_dressBox/kinds", Tabs<Kind>).choose(KINDS[0]!);
  }

  /** Card faces leave room for a look at them. */
  private showKind(fid: number) {
    // Has to be set first: showsCards and itemsNow() both read it.
    this.currDressFid = fid;
    // Card faces pass 0 as the width. For the other kinds a body of 1280 gives 1280 - 44 - 264 +
    // 14 = 986.
    fitColumns(this.clothes, this.showsCards ? 0 : bagPlaces(this.at("body").width).list.width);
    this.open(this.clothes);
  }

  private open(list: PagedList<UserMagicInfo>) {
    list.open(async () => {
      const { answer } = await replyTo({
        send: () => kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList),
        answer: Magic.user_magic_info_list,
      });
      // Read after the wait, so the items fit the menu and kind of that moment. One answer holds
      // the whole list, hence a single page; without an answer the missing value is passed on.
      return answer && { items: this.itemsNow(), isLast: true };
    });
    // Records from an earlier answer are shown without waiting for the new one.
    if (kl.DATACENTER.USER_DATA.userMagicInfoList.length) this.draw();
  }

  private itemsNow(): UserMagicInfo[] {
    const items = kl.DATACENTER.USER_DATA.userMagicInfoList;
    if (this.currMenuType === eGameBox) return items.filter((item) => !isDressUp(item));
    return items.filter((item) => isDressUp(item) && item.fid === this.currDressFid);
  }

  /** The records say what there is and what is worn, whatever has come. */
  private draw() {
    const items = this.itemsNow();
    // The wanted item goes first, then the earlier choice, then the top of the list. If pieces 5
    // and 8 both have the wanted magicID, findLast takes 8, the later one in the list.
    const item =
      items.findLast(({ magicID }) => magicID === this.wanted) ??
      items.find(({ userMagicID }) => userMagicID === this.chosen) ??
      items[0];
    // Written back so that the rows filled next mark the right cell; an empty list gives 0. The
    // wanted item is kept, and a later list can still bring it.
    this.chosen = item?.userMagicID ?? 0;
    if (this.currMenuType === eGameBox) this.drawGoods(items, item);
    else this.drawClothes(items, item);
  }

  private drawGoods(items: readonly UserMagicInfo[], item: UserMagicInfo | undefined) {
    this.goods.show(items);
    this.at("body/nd_gameBox/detail").active = !!item;
    if (item) this.part("body/nd_gameBox/detail", GoodsDetail).show(item);
  }

  private drawClothes(items: readonly UserMagicInfo[], item: UserMagicInfo | undefined) {
    this.clothes.show(items);
    const preview = this.at("body/nd_dressBox/preview");
    preview.active = this.showsCards && !!item;
    if (item && preview.active) preview.get(CardPreview)!.show(item.magicID);
  }

  private choose({ userMagicID }: UserMagicInfo) {
    // Otherwise draw() would go on preferring the wanted item to the one just chosen.
    this.wanted = 0;
    this.chosen = userMagicID;
    this.draw();
  }

  private async dress(item: UserMagicInfo) {
    if (this.isDressing) return;
    // Both flags come before choose(), whose redraw hands isDressing to the cells and so turns
    // their buttons off during the request.
    this.isDressing = true;
    this.hasDressChanged = true;
    this.choose(item);
    await useItem(item.status === IN_USE ? EUseMagicReq.eUnload : EUseMagicReq.eUse, item);
    // The rest begins after useItem has returned. The refill is needed because the cells learn of
    // isDressing only when they are filled.
    this.scheduleOnce(() => {
      this.isDressing = false;
      this.clothes.rows.refill();
    }, REST_SECONDS);
  }
}
