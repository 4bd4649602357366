import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PopComponent } from "../../core/popups/PopComponent";
import { Label, RichText } from "../../engine";
import { EContinueType } from "../../wire/table";

/** Tells a new player that a lost deal has cost him nothing. */
export class NewUserProtectDialog extends PopComponent {
  updateUI({ tip, desc }: { tip?: string; desc?: string }) {
    if (tip) this.part("body/lb_tip", Label).text = tip;
    if (desc) this.part("body/lb_desc", RichText).text = desc;
  }

  /** The next deal takes the dialog away. */
  clickContinueGame() {
    const { zoneInfo } = kl.DATACENTER.GAME_DATA;
    EventMgr.emit(EventDefs.Guandan.click_btn_continue, { param: EContinueType.eByUserHistory, zoneInfo });
  }

  clickBtnClose() {
    this.node.destroy();
  }
}
