import { kl } from "../core/kl";
import { percent } from "../core/utils/numbers";
import { Component, Label, ProgressBar } from "../engine";
import { platform } from "../platform";

/** A quicker check shows nothing. */
const MOMENT_SECONDS = 0.5;

/** Tells under the logo how far the installed game is with fetching its new files. */
export class HotUpdate extends Component {
  finishedCallback = () => {};

  override onLoad() {
    this.at("hotUpdateBar").active = false;
    this.at("checking").active = false;
  }

  /** Ends with `finishedCallback`, or with a new start of the game. */
  startHotUpdate(versionCode: string) {
    const { files } = platform;
    if (!files) return this.finishedCallback();
    this.scheduleOnce(() => {
      this.at("checking").active = !this.at("hotUpdateBar").active;
    }, MOMENT_SECONDS);
    kl.HOT_UPDATE.setCallbacks(
      () => this.finishedCallback(),
      () => console.info("tabo-h5 : hotupdate succ!"),
      (ratio) => this.show(ratio),
    );
    kl.HOT_UPDATE.start(`${files.searchPaths.at(-1)}project.manifest`, versionCode);
  }

  private show(ratio: number) {
    if (!this.isValid) return;
    this.at("checking").active = false;
    this.at("hotUpdateBar").active = true;
    this.part("hotUpdateBar", ProgressBar).progress = ratio;
    this.part("hotUpdateBar/hotUpdatePercent", Label).text = percent(ratio);
  }
}
