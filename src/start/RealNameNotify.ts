import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { EPopNodeSiblingIndex } from "../core/TypeDefs";

/** Tells a player that he has to say who he is. The only way on is the form. */
export class RealNameNotify extends PopDialogComponent {
  async clickBtnConfirm() {
    const form = await kl.POPLAYER_MGR?.open(PrefabConf.Hall.realname_auth, undefined, {
      siblingIndex: EPopNodeSiblingIndex.eNetErrorLayer,
    });
    if (form) this.node.destroy();
  }
}
