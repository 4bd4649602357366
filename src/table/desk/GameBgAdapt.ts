import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { Component, type PictureName, Sprite } from "../../engine";

const { change_deskbg_index } = EventDefs.Global;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Global.change_deskbg_index": [index?: number];
  }
}

/** The cloth on the table: the player chooses it in the settings, but the themed edition has one of its own. */
export class GameBgAdapt extends Component {
  private plain: PictureName | undefined;

  override onLoad() {
    this.plain = this.cloth.picture;
  }

  /** The cloth has been fetched at the start, so that it lies there before anything is drawn. */
  override onEnable() {
    listen(this, { [change_deskbg_index]: (index) => this.onChangeGameBg(index) });
    this.onChangeGameBg(kl.AUDIO_MGR.getSettingData()?.bgIdx);
  }

  async onChangeGameBg(index = 0) {
    if (kl.CONFIG.isNoctar || index < 0) return;
    await this.cloth.setRemoteOr(this.plain, MultiCategoryResourceManager.instance.getPictureUrl(index + 1));
  }

  private get cloth() {
    return this.part("", Sprite);
  }
}
