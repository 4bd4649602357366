import { Component } from "../../engine";
import { kl } from "../kl";
import { adaptBg } from "../utils/screen";

/** Shows one of its backgrounds, "bg1" or the blurred "bg2", or the themed edition's "bg_black", all over the screen. */
export class BgAdapt extends Component {
  /** 1: the sharp one. */
  type = 1;

  override onLoad() {
    for (const child of this.node.children) child.active = false;
  }

  override start() {
    const { node, type } = this;
    const sharp = node.child("bg1");
    const own = type === 1 ? sharp : (node.child("bg2") ?? sharp);
    adaptBg(kl.CONFIG.isNoctar ? node.child("bg_black") : own);
  }
}
