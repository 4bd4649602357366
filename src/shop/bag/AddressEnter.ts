import { useItem } from "../../common/items/useItem";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EditBox } from "../../engine";
import { type Delivery, faultOfDelivery } from "../../wire/forms";
import { EUseMagicReq, IN_USE } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";

/** Asks to whom and where real goods are to be sent. */
export class AddressEnter extends PopDialogComponent {
  private magicInfo!: UserMagicInfo;

  /** An address is final: there is nothing more to write once the server has one. */
  override onEnable() {
    listen(this, {
      [EventDefs.Magic.user_magic_info]: ({ magicInfo }) => {
        const isSent = magicInfo?.userMagicID === this.magicInfo.userMagicID && magicInfo.status === IN_USE;
        if (isSent) this.node.destroy();
      },
    });
  }

  updateUI(item: UserMagicInfo) {
    this.magicInfo = item;
  }

  async clickBtnConfirm() {
    const delivery = {
      userName: this.textOf("nd_username"),
      mobile: this.textOf("nd_phonenum"),
      addr: this.textOf("nd_address"),
    };
    const fault = faultOfDelivery(delivery);
    if (fault) return kl.POPLAYER_MGR?.showToast(fault);
    this.node.active = false;
    const check = await kl.POPLAYER_MGR?.open(PrefabConf.Hall.address_check, {
      exParam: delivery,
      ok: () => this.send(delivery),
      cancel: () => this.comeBack(),
    });
    if (!check) this.comeBack();
  }

  /** What the player has written is still there when it couldn't be sent. */
  private async send(delivery: Delivery) {
    const isSent = await useItem(EUseMagicReq.eSubmitAddress, this.magicInfo, delivery);
    if (!this.node.isValid) return;
    if (isSent) this.node.destroy();
    else this.comeBack();
  }

  private comeBack() {
    this.node.active = true;
  }

  private textOf(field: string) {
    return this.part(`body/nd_player1/${field}/edit`, EditBox).text;
  }
}
