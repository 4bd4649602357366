/*
 * Loads the logo scene at once, and offers a restart if that fails.
 */
import { Component, scenes } from "../../engine";
import { platform } from "../../platform";
import { DUDAV } from "../DUDAV";

/** Stands until the logo scene has arrived. */
export class FirstScene extends Component {
  override async onLoad() {
    console.info("tabo-h5 : FirstScene", platform.kind, platform.system);
    const launched = await scenes.load("LogoScene");
    // The component may be gone by the time the load ends.
    if (this.isValid) this.at("failure").active = !launched;
  }

  clickBtnRetry() {
    DUDAV.restartApp();
  }
}
