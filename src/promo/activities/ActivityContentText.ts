import { ModuleJump } from "../../common/zones/ModuleJump";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { NetAddress } from "../../core/NetAddress";
import { RichText, Sprite } from "../../engine";
import type { RspActivityDetail } from "../../wire/messages";
import { ActivityPage } from "./ActivityPage";

/** Until the place that an activity leads to covers the centre. */
const JUMP_SECONDS = 0.3;

/** An activity that is a text or a picture, and the way to what it is about. */
export class ActivityContentText extends ActivityPage {
  private detail: RspActivityDetail | undefined;

  show(detail: RspActivityDetail) {
    this.detail = detail;
    const { content, bgImageFile, extParas } = detail;
    this.at("sv_content").active = !!content;
    this.at("btn_go").active = !!extParas;
    this.part("sv_content/view/content/lab", RichText).text = content;
    if (!content)
      this.part("sprBgImg", Sprite).setRemote(NetAddress.instance.activityDetailBgUrl(bgImageFile));
  }

  clickBtn() {
    const { detail } = this;
    if (!detail) return kl.POPLAYER_MGR?.showToast("数据加载中...");
    if (!this.part("jump", ModuleJump).handlerJump(detail.extParas)) return undefined;
    return this.scheduleOnce(() => EventMgr.emit(EventDefs.User.activity_detail_click, detail), JUMP_SECONDS);
  }
}
