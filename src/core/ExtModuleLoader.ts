import { bundles, logError } from "../engine";

/** Bundles that no screen waits for. */
const EXTENSIONS = ["MiniModule", "MagicAnim"];

/** Loads the extension bundles ahead, while the player still looks at the logo. */
export class ExtModuleLoader {
  async loadBundle() {
    for (const name of EXTENSIONS) {
      await bundles.load(name).catch((error) => logError(`bundle ${name}`, error));
    }
  }
}
