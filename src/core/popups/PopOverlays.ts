import { BlockInput, type Node, Sprite } from "../../engine";
import { bundleMgr } from "../BundleMgr";
import { PrefabConf } from "../PrefabConf";
import { EPopNodeName } from "../TypeDefs";
import { isCurtain } from "./clearPlace";
import { LoadingLayer, type LoadingOptions } from "./LoadingLayer";
import { Overlay } from "./Overlay";
import { PopStack } from "./PopStack";
import { Toast } from "./Toast";

const { toast, loading, loading_flash } = PrefabConf.Public;

/** What the layer shows in front of all screens: toasts, the loading layer and the spinner. */
export class PopOverlays extends PopStack {
  private readonly loading = new Overlay(loading.path, EPopNodeName.LoadingLayer);
  private readonly spinner = new Overlay(loading_flash.path, EPopNodeName.FlashLoading);

  /** A scene may have a place of its own for what is said. */
  sayInScene: ((text: string, seconds: number) => void) | undefined;

  /** Whether a screen hides or darkens the whole scene. A sign that the player has to wait does neither. */
  get isSceneCovered() {
    return this.node.inChildren(Sprite).some(isCurtain);
  }

  /** That place, as long as the player sees it. */
  get sayInSeenScene() {
    return this.isSceneCovered ? undefined : this.sayInScene;
  }

  async showToast(text: string, seconds = 5) {
    const say = this.sayInSeenScene;
    if (say) return say(text, seconds);
    const node = await bundleMgr.loadAndInstantiatePrefab(toast.path).catch(() => undefined);
    if (!node) return;
    if (!this.isValid) return node.destroy();
    const standing = this.node.inChildren(Toast);
    const same = standing.find((earlier) => earlier.text === text);
    for (const earlier of standing) if (earlier !== same) earlier.giveWay();
    if (same) {
      node.destroy();
      this.node.addChild(same.node);
      return same.stay(seconds);
    }
    node.name = EPopNodeName.Toast;
    node.get(Toast)?.updatePopupConfig({ path: toast.path, popName: EPopNodeName.Toast });
    this.node.addChild(node).get(Toast)?.show(text, seconds);
  }

  /** Before they are over, since they would hide what the player does next. */
  hideToasts() {
    for (const toast of this.node.inChildren(Toast)) toast.fade();
  }

  onShowToast(text: string) {
    return this.showToast(text);
  }

  /** Keeps the player from touching anything until it is hidden or its time is up. */
  async showLoadingLayer(options: LoadingOptions = {}): Promise<Node | undefined> {
    const node = await this.loading.showOver(this.node);
    if (!node) return undefined;
    this.hideFlashLoading();
    node.get(LoadingLayer)?.updateUI(options);
    return node;
  }

  /** Also a sign of waiting that has yet to come: whoever it was for has gone. */
  override removeAllPopNode(namesToKeep: readonly string[] = []) {
    super.removeAllPopNode(namesToKeep);
    if (!namesToKeep.includes(EPopNodeName.LoadingLayer)) this.hideLoadingLayer();
    if (!namesToKeep.includes(EPopNodeName.FlashLoading)) this.hideFlashLoading();
  }

  hideLoadingLayer() {
    this.loading.hideOver(this.node);
  }

  /** Not beside a loading layer. */
  async showFlashLoading(
    parent: Node = this.node,
    seconds = 0,
    blocksInput = false,
  ): Promise<Node | undefined> {
    if (this.findPopNodeByName(EPopNodeName.LoadingLayer)) return undefined;
    parent.active = true;
    const node = await this.spinner.showOver(parent);
    if (blocksInput) node?.add(BlockInput);
    if (node && seconds > 0) this.scheduleOnce(() => node.destroy(), seconds);
    return node;
  }

  hideFlashLoading(parent: Node = this.node) {
    this.spinner.hideOver(parent);
  }
}
