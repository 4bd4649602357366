import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { PopComponent } from "../core/PopComponent";
import { getMinScale } from "../core/utils/screen";
import { Label, Sprite } from "../engine";

const WIDEST = 320;
/** Around the text, and below it the tail. */
const RIM = { across: 56, down: 44 };

/** A speech bubble beside a player's head, in the frame that he has chosen. */
export class GameChatDialog extends PopComponent {
  async initData(text: string, chatFrameId = 0) {
    const label = this.part("lbTxt", Label);
    label.text = text;
    if (label.node.width > WIDEST) {
      label.node.width = WIDEST;
      label.overflow = "wrap";
    }
    this.node.scale = getMinScale();
    this.node.setSize(label.node.width + RIM.across, label.node.height + RIM.down);
    if (chatFrameId === 0) return;
    await this.part("icon", Sprite).setRemote(
      MultiCategoryResourceManager.instance.getPictureUrl(chatFrameId),
    );
  }

  /** For a speaker at its right. */
  mirror() {
    this.at("icon").scaleX = -1;
  }
}
