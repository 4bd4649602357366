import { Label, ProgressBar } from "../../engine";
import { SystemMgr } from "../phone/SystemMgr";
import { adaptNode } from "../utils/screen";
import { PopComponent } from "./PopComponent";

export interface LoadingOptions {
  /** A bar that creeps on instead of the spinner. It tells no real progress, only that the game is busy. */
  progressBar?: boolean;
  text?: string;
  /** Seconds after which the layer goes by itself and calls `callback`. */
  timeout?: number;
  callback?: () => void;
  /** Without a text: says that players are being looked for. */
  matching?: boolean;
}

/** Covers the screen while the player has to wait. */
export class LoadingLayer extends PopComponent {
  override onLoad() {
    for (const child of this.node.children) child.active = false;
    if (SystemMgr.isNative) this.at("progressBar").y = 0;
  }

  updateUI(options: LoadingOptions = {}) {
    const { progressBar = false, timeout = 0, callback } = options;
    this.at("progressBar").active = progressBar;
    this.at("loadingNode").active = !progressBar;
    if (progressBar) this.creep(options);
    else this.say(options);
    if (timeout > 0) {
      this.scheduleOnce(() => {
        this.node.destroy();
        callback?.();
      }, timeout);
    }
  }

  override onDisable() {
    this.unscheduleAll();
  }

  private creep({ text = "" }: LoadingOptions) {
    adaptNode(this.at("progressBar"));
    this.part("progressBar/lb_progress", Label).text = text;
    const bar = this.part("progressBar", ProgressBar);
    bar.progress = 0;
    this.schedule(() => {
      bar.progress = Math.min(0.99, bar.progress + 0.015);
    }, 0.01);
  }

  private say({ text = "", matching = false }: LoadingOptions) {
    adaptNode(this.at("loadingNode"));
    const lbLoading = this.part("loadingNode/Layout/lb_loading", Label);
    lbLoading.text = text;
    lbLoading.node.active = !!text;
    this.at("loadingNode/Layout/txt_loading").active = !text && !matching;
    this.at("loadingNode/Layout/common_txt_waitplay").active = !text && matching;
  }
}
