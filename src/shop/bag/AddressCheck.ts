import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { isObject, jsonStrToJsonObject } from "../../core/utils/json";
import { Label } from "../../engine";
import type { Delivery } from "../../wire/forms";
import type { UserMagicInfo } from "../../wire/messages";

/** An address that the player has just written, or the one to which something goes. */
type Checked = { exParam: Delivery; ok: () => void; cancel: () => void } | { magicInfo: UserMagicInfo };

/** Without question and buttons. */
const SETTLED_HEIGHT = 414;

/** Shows where real goods go, before that is settled and after. */
export class AddressCheck extends PopDialogComponent {
  private okCallback: (() => void) | undefined;
  private cancelCallback: (() => void) | undefined;

  updateUI(checked: Checked) {
    const isSettled = "magicInfo" in checked;
    const stored = isSettled ? jsonStrToJsonObject(checked.magicInfo.exParam1) : checked.exParam;
    const { userName, mobile, addr }: Partial<Delivery> = isObject(stored) ? stored : {};
    for (const [name, text] of Object.entries({ lb_name: userName, lb_mobile: mobile, lb_addr: addr })) {
      this.part(`body/nd_player1/${name}`, Label).text = text ? `${text}` : "";
    }
    for (const name of ["note", "btn_left", "btn_right"]) this.at(`body/${name}`).active = !isSettled;
    if (isSettled) this.at("body").height = SETTLED_HEIGHT;
    else Object.assign(this, { okCallback: checked.ok, cancelCallback: checked.cancel });
  }

  clickBtnConfirm() {
    this.close();
    this.okCallback?.();
  }

  clickBtnCancel() {
    this.close();
    this.cancelCallback?.();
  }
}
