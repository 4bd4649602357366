import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { Component, type PictureName, Sprite } from "../engine";

const { change_deskbg_index } = EventDefs.Global;

declare module "../core/EventDefs" {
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

  override onEnable() {
    EventMgr.on(change_deskbg_index, this.onChangeGameBg, this);
  }

  override start() {
    this.onChangeGameBg(kl.AUDIO_MGR.getSettingData()?.bgIdx);
  }

  override onDisable() {
    EventMgr.off(change_deskbg_index, this.onChangeGameBg, this);
  }

  async onChangeGameBg(index = 0) {
    if (kl.CONFIG.isNoctar || index < 0) return;
    const url = MultiCategoryResourceManager.instance.getPictureUrl(index + 1);
    if (!url || !(await this.cloth.setRemote(url))) this.cloth.picture = this.plain;
  }

  private get cloth() {
    return this.part("", Sprite);
  }
}
