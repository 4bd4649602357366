/*
 * Shows the departments of the points store and the goods of the one looked at. updateUI opens the
 * list, whose loader fetches the departments if there are none yet and then asks for the current
 * one's goods. The store's data is also kept in COMMON_DATA, and events about goods, items or gold
 * draw from there. Everything shown hangs on `dept` and `parts`, from which currStoreDept is
 * worked out, so both have to be set before the list is opened anew.
 */
import { eachDay } from "../../common/eachDay";
import { ownCountOf } from "../../common/items/ownCountOf";
import { fitColumns } from "../../common/lists/fitColumns";
import { type Page, PagedList } from "../../common/lists/PagedList";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { showSubject } from "../../core/showSubject";
import { EPopNodeName } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { Label, ScrollView, Sprite } from "../../engine";
import { ESubjectID } from "../../wire/help";
import { EMagicFid, EMagicReqType } from "../../wire/items";
import type { MagicStoreDept, RespStoreMagicList, StoreMagicItem } from "../../wire/messages";
import { EGoodsMark, EStoreType } from "../../wire/shop";
import { currenciesOf, pictureOf } from "./currency";
import { ExchangeDept } from "./ExchangeDept";
import { ExchangeItem } from "./ExchangeItem";

const { Dialog, Magic, User } = EventDefs;

/** Changes points, pieces and gold into goods. */
export class Exchange extends PopComponent {
  private fid = 0;
  private depts: readonly MagicStoreDept[] = [];
  /** The department that the player has tapped, and whether he sees its parts. */
  private dept: MagicStoreDept | undefined;
  /**
   * Concerns the tapped department only; a fold leaves the goods as they are.
   */
  private isOpen = false;
  /** At which part of each department he was last. */
  private readonly parts = new Map<MagicStoreDept, MagicStoreDept>();

  override onLoad() {
    // Set before the list is opened, as rows are filled through it. The handler is given to the
    // cell again at each filling.
    this.list.rows.fill = (row, item) => {
      const cell = row.get(ExchangeItem)!;
      cell.choose = (storeMagic) => this.lookAt(storeMagic);
      cell.initItem(item);
    };
    eachDay(this, () => {
      // Nothing waits for this answer; it arrives as store_magic_list and is drawn by the
      // listener.
      if (this.currStoreDept) kl.NET.MAGIC_PROXY.deptMagicListReq(this.currStoreDept.deptID);
    });
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  override onEnable() {
    listen(this, {
      [Magic.store_magic_list]: () => this.draw(),
      [Magic.user_magic_info_list]: () => this.draw(),
      [User.update_gold]: () => this.draw(),
      [Dialog.show_goods_box_dialog]: () => this.node.destroy(),
    });
  }

  /** What the first visit brings is told beside the goods. Elsewhere it would lie on buttons. */
  override onDestroy() {
    kl.POPLAYER_MGR?.removePopNodeByName(EPopNodeName.GameTask);
  }

  /** Who comes from the bag sees what his pieces are good for. */
  updateUI({ fid = 0 }: { fid?: number } = {}) {
    // Stored before the list opens, because loadDepts reads it to pick the first department.
    this.fid = fid;
    this.list.open(() => this.load());
  }

  onClickCloseBtn() {
    this.node.destroy();
  }

  onClickBtnRule() {
    showSubject(ESubjectID.eExchangeIntegral, `${kl.CONFIG.GAME_NAME}积分及积分商城用户使用协议`);
  }

  /** What the player looks at: a part of the department, if it has any. */
  private get currStoreDept(): MagicStoreDept | undefined {
    const { dept } = this;
    // The part remembered for the department comes first, then its first part, then the department
    // itself. The lookup goes by object, which holds because the departments are kept once they
    // have been fetched.
    return dept && (this.parts.get(dept) ?? dept.subDept[0] ?? dept);
  }

  private get shelf(): RespStoreMagicList | undefined {
    const { deptID = 0 } = this.currStoreDept ?? {};
    return kl.DATACENTER.COMMON_DATA.getStoreMagicList(EStoreType.eST_Point, deptID);
  }

  private get list() {
    return this.part("body/sv_magic", PagedList<StoreMagicItem>);
  }

  private async load(): Promise<Page<StoreMagicItem> | undefined> {
    // Fetched once. If that fails the array stays empty, and the next load tries again.
    if (this.depts.length === 0) await this.loadDepts();
    const { deptID } = this.currStoreDept ?? {};
    if (deptID === undefined) return undefined;
    const { answer } = await replyTo({
      send: () => kl.NET.MAGIC_PROXY.deptMagicListReq(deptID),
      answer: Magic.store_magic_list,
      // The player may tap on while an answer is under way; one for another department is not
      // taken for this page.
      fits: ({ deptId }) => deptId === deptID,
    });
    // The server's list comes whole, so the first page is also the last. Without an answer the
    // result is undefined.
    return answer && { items: shownOf(answer[0]), isLast: true };
  }

  private async loadDepts() {
    const { answer } = await replyTo({
      send: () => kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eStoreDeptList, EStoreType.eST_Point),
      answer: Magic.store_dept_list,
    });
    // The screen may have been closed during the wait, and entries can't be added to it then.
    if (!answer || !this.isValid) return;
    this.depts = answer[0].dept;
    const { content } = this.part("depts", ScrollView);
    for (const [index, dept] of this.depts.entries()) {
      const entry = content.addChild(this.template("exchange_dept")).get(ExchangeDept)!;
      entry.initItem(index, dept);
      entry.choose = (chosen) => this.choose(dept, chosen);
    }
    const [first, second] = this.depts;
    // Who comes with pieces starts at the second department, if there is one; others start at the
    // first.
    this.dept = this.fid === EMagicFid.eFid_PIECE && second ? second : first;
    this.isOpen = true;
    this.showDepts();
  }

  /** A department that is tapped again folds up. */
  private choose(dept: MagicStoreDept, chosen: MagicStoreDept) {
    const before = this.currStoreDept;
    // Tapping a part keeps the department open, and so does tapping a different department.
    // Tapping the current one turns it round: open gives false || false || !true, so it folds, and
    // the next tap opens it.
    this.isOpen = chosen !== dept || dept !== this.dept || !this.isOpen;
    this.dept = dept;
    if (chosen !== dept) this.parts.set(dept, chosen);
    this.showDepts();
    // Folding or tapping the same part again leaves the goods unchanged, so neither the scroll
    // position nor the server is bothered.
    if (this.currStoreDept === before) return;
    this.list.rows.scroll.scrollToTop();
    this.list.open(() => this.load());
    // Shows at once what is already known of the new shelf, or hides the limit and the currencies
    // until its list comes.
    this.draw();
  }

  private showDepts() {
    const { currStoreDept } = this;
    if (!currStoreDept) return;
    for (const entry of this.part("depts", ScrollView).content.children) {
      entry.get(ExchangeDept)!.show(currStoreDept, this.isOpen);
    }
  }

  /** Only ever the shelf that the player looks at, whatever has come. */
  private draw() {
    const { shelf } = this;
    this.at("body/lb_limit").active = !!shelf;
    this.at("topBar/currencies").active = !!shelf;
    if (!shelf) return;
    const { dayBuyLimit, buyCount } = shelf;
    // With a limit of 10 and 3 bought, 7 are left; 12 bought would give 0 rather than a negative
    // number.
    const left = Math.max(0, dayBuyLimit - buyCount);
    this.part("body/lb_limit", Label).text = `每日上限可兑换${left}/${dayBuyLimit}个商品`;
    this.showCurrencies(shelf);
    this.list.show(shownOf(shelf));
  }

  private showCurrencies({ magicItem }: RespStoreMagicList) {
    const bar = this.at("topBar/currencies");
    // Shelves differ in their currencies and draw runs often, so the counters are built anew and
    // don't pile up.
    bar.removeAllChildren();
    for (const currency of currenciesOf(magicItem)) {
      const counter = bar.addChild(this.template("currency"));
      counter.child("icon")!.get(Sprite)!.picture = pictureOf(currency);
      counter.child("txt")!.get(Label)!.text = exchangeMoneyNum(ownCountOf(currency));
    }
  }

  private lookAt(storeMagic: StoreMagicItem) {
    const storeDept = this.currStoreDept;
    // The department goes along because the next screen uses it to find where the currency is
    // earned.
    if (storeDept) kl.POPLAYER_MGR?.open(PrefabConf.Hall.exchange_confirm, { storeMagic, storeDept });
  }

  private fit() {
    fitColumns(this.list, this.at("body").width);
  }
}

/**
 * Used for both the loaded page and the redraw, so hidden goods don't appear by either way.
 */
const shownOf = ({ magicItem }: RespStoreMagicList) =>
  magicItem.filter(({ hot }) => hot !== EGoodsMark.eHidden);
