/*
 * Shows the first picture of a server notice and leads on from it. updateUI must hand over the
 * notice first, since both click handlers read their callbacks from it. A ctrl_point_img_click
 * event closes the dialog and travels on as a module_jump.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { listen } from "../core/listen";
import { NetAddress } from "../core/NetAddress";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import type { CtrlPointAction } from "../net/CtrlPointMgr";
import type { RespReferencePoint } from "../wire/messages";
import { showPoster } from "./showPoster";

const { ctrl_point_img_click, module_jump } = EventDefs.Global;

interface Notice {
  data: RespReferencePoint;
  /** Does what the picture promises. */
  ctrlpointCallback?: () => void;
  /** Shows the next notice. */
  closeCallback?: () => void;
}

/** A notice of the server that is a picture. */
export class CtrlPointImgDialog extends PopDialogComponent {
  private notice: Notice | undefined;

  override onEnable() {
    listen(this, { [ctrl_point_img_click]: (action) => this.onHandlerJump(action) });
  }

  updateUI(notice: Notice) {
    this.notice = notice;
    const picture = notice.data.referencePointPic[0]?.picLFileName;
    if (picture) showPoster(this, NetAddress.instance.referencePointPicUrl(picture));
    else this.node.destroy();
  }

  /**
   * The callback replaces the closing: with one, nothing here closes the dialog.
   */
  clickPicture() {
    const follow = this.notice?.ctrlpointCallback;
    if (follow) follow();
    else this.close();
  }

  clickBtnClose() {
    this.close();
    this.notice?.closeCallback?.();
  }

  private onHandlerJump(action: CtrlPointAction) {
    this.close();
    // Listeners of module_jump get the action as JSON text, not as an object.
    EventMgr.emit(module_jump, JSON.stringify(action));
  }
}
