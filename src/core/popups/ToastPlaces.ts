import { Component, clock, scenes } from "../../engine";
import { clearTop, sightsOn } from "./clearPlace";
import { PopOverlays } from "./PopOverlays";
import { Toast } from "./Toast";

/** Between toasts, and above them. */
const GAP = 8;

/** Finds places for the toasts of its layer, whenever one of them or a screen comes or goes. */
export class ToastPlaces extends Component {
  override onLoad() {
    this.node.on("childrenChanged", () => clock.join("arrange", this));
  }

  override onDestroy() {
    clock.leave("arrange", this);
  }

  /** Once the frame has brought all that belongs to a new screen. */
  tick() {
    clock.leave("arrange", this);
    const toasts = this.node.inChildren(Toast).filter(({ text }) => text);
    if (toasts.length === 0) return;
    const say = this.part("", PopOverlays).sayInSeenScene;
    if (!say) return this.arrange(toasts);
    for (const { text, secondsLeft, node } of toasts) {
      say(text, secondsLeft);
      node.destroy();
    }
  }

  /** The newest on top. */
  private arrange(toasts: readonly Toast[]) {
    const sights = sightsOn([scenes.root, ...this.node.children.filter((node) => !node.get(Toast))]);
    let from = GAP;
    for (const toast of toasts.toReversed()) {
      const top = clearTop(sights, toast.size, from);
      toast.standAt(top);
      from = top + toast.size.height + GAP;
    }
  }
}
