/*
 * Holds the amount of diamonds chosen in the dialog and keeps the field, the diamond label and the
 * gold figure in step with it. The step buttons and the end of typing go through write, which sets
 * the field as well; a change while typing goes through show alone, so that the field isn't
 * rewritten under the player's hands. Confirming checks the amount against the diamonds owned and
 * asks once more before the exchange is sent.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { CommonDialogBtnText } from "../core/popups/CommonDialogTexts";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { isNoChargeFunction } from "../core/utils/charging";
import { exchangeMoneyNum } from "../core/utils/money";
import { Digits, EditBox, Label } from "../engine";
import { exchange } from "../net/items/buyMagic";
import { goldBought } from "../wire/vip";
import { askFor, findExchangeItem } from "./exchange";
import { StoreVipBenefits } from "./StoreVipBenefits";

const USUAL = 10;
/** Of the gold, before the tag of a VIP. */
const ROOM = 160;

/** Turns any number of diamonds into gold. */
export class DiamondExchange extends PopDialogComponent {
  /**
   * What the buttons step from and what gets exchanged. It changes in show, so it follows the
   * typing too.
   */
  private count = USUAL;

  override onLoad() {
    this.part("body/result/vip_benefits", StoreVipBenefits).init();
    const box = this.editBox;
    box.on("change", () => this.show(numberIn(box.text)), this);
    box.on("end", () => this.onInputEnded(), this);
    this.restDiamondNum();
  }

  restDiamondNum() {
    this.write(USUAL);
  }

  /** The steps don't lead below 0. */
  changeDiamondNum(step: number) {
    // From 10, a step of -100 would give -90 and is dropped as a whole, not cut to 0; a step of
    // -10 gives 0, which is written.
    const count = this.count + step;
    if (count >= 0) this.write(count);
  }

  clickBtnDecrease100() {
    this.changeDiamondNum(-100);
  }
  clickBtnDecrease10() {
    this.changeDiamondNum(-10);
  }
  clickBtnIncrease10() {
    this.changeDiamondNum(10);
  }
  clickBtnIncrease100() {
    this.changeDiamondNum(100);
  }

  /** What is no number, or nothing, counts as the usual one. */
  onInputEnded() {
    this.write(numberIn(this.editBox.text) || USUAL);
  }

  clickExchange() {
    const { count } = this;
    const item = findExchangeItem();
    // Typing can't end on 0, but the -10 button leads there from 10.
    if (count <= 0) return kl.POPLAYER_MGR?.showToast("请输入正确的钻石数量");
    if (count > kl.DATACENTER.USER_DATA.diamond) return this.offerDiamonds();
    if (!item) return undefined;
    const gold = `${exchangeMoneyNum(goldFor(count))}${item.magicInfo?.magicName ?? ""}`;
    return kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: askFor(item.exchMagicInfo, gold, count),
      leftBtnText: CommonDialogBtnText.cancel,
      rightBtnText: CommonDialogBtnText.confirm,
      rightCallback: () => {
        // The dialog closes by itself right after, so this call of leadToDiamonds needs no leave
        // function.
        exchange(item, count, () => leadToDiamonds(count));
        this.close();
      },
    });
  }

  private get editBox() {
    return this.part("body/diamondEditBox", EditBox);
  }

  private offerDiamonds() {
    // Closes the dialog when the player agrees to buy; after a cancel it stays open with its
    // amount.
    leadToDiamonds(this.count, () => this.close());
  }

  private write(count: number) {
    this.editBox.text = String(count);
    this.show(count);
  }

  private show(count: number) {
    this.count = count;
    this.part("body/result/lb_diamond", Label).text = exchangeMoneyNum(count);
    const gold = this.part("body/result/lb_gold", Digits);
    gold.text = exchangeMoneyNum(goldFor(count));
    // Shrinks but doesn't enlarge: a figure 200 wide gets 160 / 200 = 0.8, one 100 wide stays at
    // 1.
    gold.node.scale = Math.min(1, ROOM / gold.node.width);
  }
}

/**
 * Math.max passes NaN on, and the || turns it into 0: "abc" gives 0, "12.7" gives 12 and "-5"
 * gives 0.
 */
const numberIn = (text: string) => Math.max(0, Math.trunc(Number(text))) || 0;

const goldFor = (diamonds: number) =>
  goldBought(
    diamonds * (findExchangeItem()?.magicCount ?? 0),
    kl.DATACENTER.USER_DATA.getUserVipExchangeGold(),
  );

/** To the store's shelf of diamonds, where something is sold for money. */
function leadToDiamonds(diamondCnt: number, leave = () => {}) {
  if (isNoChargeFunction()) return kl.POPLAYER_MGR?.showToast("钻石不足");
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: "钻石不足，请前往购买，然后再进行兑换",
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.buy,
    rightCallback: () => {
      EventMgr.emit(EventDefs.Charge.charge_click_menu_diamond, { diamondCnt });
      leave();
    },
  });
}
