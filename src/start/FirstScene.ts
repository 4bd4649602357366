import { Component, scenes } from "../engine";
import { platform } from "../platform";

/** Stands until the logo scene has arrived. */
export class FirstScene extends Component {
  override onLoad() {
    console.info("tabo-h5 : FirstScene", platform.kind, platform.system);
    scenes.load("LogoScene");
  }
}
