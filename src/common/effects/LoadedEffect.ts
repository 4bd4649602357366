import { bundleMgr } from "../../core/BundleMgr";
import { Component } from "../../engine";

/** An effect at the table. Whoever has loaded its layout says which it was, and it is given back at the end. */
export abstract class LoadedEffect extends Component {
  private prefabPath: string | undefined;

  setPrefabPath(path: string) {
    this.prefabPath = path;
  }

  override onDestroy() {
    if (this.prefabPath) bundleMgr.releasePrefab(this.prefabPath);
  }
}
