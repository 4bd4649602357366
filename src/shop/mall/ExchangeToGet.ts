import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Label, Sprite } from "../../engine";
import type { MagicStoreDept, StoreMagicItem } from "../../wire/messages";
import { pictureOf } from "./currency";

interface Lack {
  storeMagic: StoreMagicItem;
  /** Nothing when nobody knows where its currency is earned. */
  storeDept: MagicStoreDept | undefined;
}

/** Leads a player who can't pay yet to where he earns it. */
export class ExchangeToGet extends PopDialogComponent {
  private storeDept: MagicStoreDept | undefined;

  updateUI({ storeMagic, storeDept }: Lack) {
    const currency = storeMagic.exchMagicInfo?.magicInfo;
    this.storeDept = storeDept;
    this.part("body/icon", Sprite).picture = pictureOf(currency);
    this.part("body/txt", Label).text = `当前${currency?.magicName}不足，请先获取后再来`;
  }

  clickBtnToGet() {
    this.close();
    if (this.storeDept) EventMgr.emit(EventDefs.Global.module_jump, this.storeDept.actionURL);
  }
}
