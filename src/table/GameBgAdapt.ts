import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { Component, type PictureName, Sprite } from "../engine";

const { change_deskbg_index } = EventDefs.Global;
const CLOTHS = "gamebg";

declare module "../core/EventDefs" {
  interface EventArgs {
    "Global.change_deskbg_index": [index?: number];
  }
}

/** The cloth on the table: the player chooses it in the settings, but the themed edition has one of its own. */
export class GameBgAdapt extends Component {
  private plain: PictureName | undefined;
  private chosen = 0;

  override onLoad() {
    this.plain = this.cloth.picture;
  }

  override onEnable() {
    listen(this, { [change_deskbg_index]: (index) => this.onChangeGameBg(index) });
  }

  override start() {
    this.onChangeGameBg(kl.AUDIO_MGR.getSettingData()?.bgIdx);
  }

  /** After a start in the middle of a deal the list of cloths may still be on its way. */
  async onChangeGameBg(index = 0) {
    if (kl.CONFIG.isNoctar || index < 0) return;
    this.chosen = index;
    const cloths = MultiCategoryResourceManager.instance;
    if (cloths.getResourcesByCategory(CLOTHS).length === 0) await cloths.loadCategoryConfig(CLOTHS);
    const id = index + 1;
    const url = cloths.getCategoryForResource(id) && cloths.getPictureUrl(id);
    const isShown = !!url && (await this.cloth.setRemote(url));
    if (!isShown && index === this.chosen) this.cloth.picture = this.plain;
  }

  private get cloth() {
    return this.part("", Sprite);
  }
}
