/*
 * Fills the layout with four offers from one list: three single packs and, as the last, all of
 * them together. The base classes fetch the list and pass it through take, which reads isComplete
 * and isSoldOut before it calls show. The list's param carries the daily limit, on which the
 * buttons and texts depend.
 */
import { eachDay } from "../../common/eachDay";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { yuan } from "../../core/utils/money";
import { Button, Label } from "../../engine";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { PackChoice } from "./PackChoice";

const { eChargeDailySup, eChargeGodSup, eFastChargeList } = EDepositeReqType;
const Scene = EChargeSceneID;

const PACKS = ["item_bg_1", "item_bg_2", "item_bg_3"];

/** Three packs of gold, and all of them at once for less. */
export class FourCharge extends PackChoice {
  protected override readonly seller = "four_charge";
  protected override readonly popUp = "four_charge";
  protected override readonly listKey = EventDefs.Charge.four_charge_menu_rsp;
  /**
   * PackChoice picks one of these by the moment the screen was opened at. "short" has no
   * askForList, because its list comes with the screen's data.
   */
  protected override readonly terms = {
    daily: {
      type: eChargeDailySup,
      scene: Scene.eFourChargeDailySup,
      askForList: () => kl.NET.DEPOSITE_PROXY.fourChargeDailySupReq(),
    },
    windfall: {
      type: eChargeGodSup,
      scene: Scene.eFourChargeGodSup,
      askForList: () => kl.NET.DEPOSITE_PROXY.fourChargeGodSupReq(),
    },
    short: { type: eFastChargeList, scene: Scene.eFourChargeGoldNotEnough },
  };

  override onLoad() {
    // renew waits a few seconds and then asks for the list, whose answer runs through take and
    // show again.
    eachDay(this, () => this.renew());
  }

  protected override get isComplete() {
    // Three packs and the joint offer make 4. With another number take closes the screen, so show
    // may rely on each index.
    return this.offers.length === PACKS.length + 1;
  }

  protected override get isSoldOut() {
    const { bought, most } = this.limit;
    // "3,3" is sold out and "1,3" is not. A most of 0 means no limit, so it never sells out.
    return most > 0 && bought >= most;
  }

  protected override show() {
    const canBuy = !this.isSoldOut;
    for (const [index, name] of PACKS.entries()) this.showPack(name, this.offers[index]!).canBuy = canBuy;
    const { most } = this.limit;
    const all = "offer/body/btn_charge_all";
    this.part(all, Button).interactable = canBuy;
    this.part(`${all}/txt`, Label).text = canBuy
      ? `${yuan(this.offers.at(-1)!.money)}元购买所有礼包`
      : "今日已购，明天再来";
    // The badge goes once the limit is reached, while the tip about the refresh stays.
    this.at(`${all}/limit`).active = canBuy && most > 0;
    this.part(`${all}/limit/txt`, Label).text = `限购${most}次`;
    this.at("offer/body/tip_refresh").active = most > 0;
    this.part("offer/body/tip_refresh", Label).text = `每日任选${most}份，0点刷新`;
    this.showLeastGold();
  }

  /** How many the player has bought today, and how many he may; any number for 0. The list says "1,3". */
  private get limit() {
    const [bought = 0, most = 0] = this.param.split(",").map((count) => Number(count) || 0);
    return { bought, most };
  }
}
