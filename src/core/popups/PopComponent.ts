import { Component } from "../../engine";

interface PopupRecord {
  path: string;
  popName?: string;
}

/** Leads a screen of the pop-up layer. */
export abstract class PopComponent extends Component {
  protected _config: PopupRecord | undefined;

  /** Whether it only adds to the scene below, which the player goes on using. */
  readonly isPartOfScene: boolean = false;

  /** The layer tells how the screen was opened before it loads. */
  updatePopupConfig(config: PopupRecord) {
    this._config = config;
    this.node.add(PopupLife, { config });
  }

  get path() {
    return this._config?.path;
  }

  get popName() {
    return this._config?.popName || "unknow";
  }
}

/** A component of its own, so that no screen has to call `super.onDestroy`. */
class PopupLife extends Component {
  config!: PopupRecord;

  override onLoad() {
    this.log("onLoad");
  }

  override onDestroy() {
    this.log("onDestroy");
  }

  private log(moment: string) {
    console.info(`tabo-h5 : ${this.config.popName} ${moment}`);
  }
}
