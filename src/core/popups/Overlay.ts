import type { Node } from "../../engine";
import { bundleMgr } from "../BundleMgr";
import type { EPopNodeName } from "../TypeDefs";
import { PopComponent } from "./PopComponent";

/** Something that lies over a node for a while. Hiding it also calls off an opening that still loads. */
export class Overlay {
  private readonly openings = new WeakMap<Node, symbol>();

  constructor(
    private readonly path: string,
    private readonly name: EPopNodeName,
  ) {}

  /** Takes the place of the one that is there. Gives nothing when it was hidden, or its parent gone, before it came. */
  async showOver(parent: Node): Promise<Node | undefined> {
    const opening = Symbol(this.name);
    this.openings.set(parent, opening);
    const node = await bundleMgr.loadAndInstantiatePrefab(this.path).catch(() => undefined);
    if (this.openings.get(parent) !== opening || !parent.isValid) {
      node?.destroy();
      return undefined;
    }
    this.hideOver(parent);
    if (!node) return undefined;
    node.name = this.name;
    node.get(PopComponent)?.updatePopupConfig({ path: this.path, popName: this.name });
    return parent.addChild(node);
  }

  hideOver(parent: Node) {
    this.openings.delete(parent);
    parent.child(this.name)?.destroy();
  }
}
