import "../../src/services";
import { bundleMgr } from "../../src/core/BundleMgr";
import { kl } from "../../src/core/kl";
import { renewPopLayer } from "../../src/core/PopLayerMgr";
import { PrefabConf } from "../../src/core/PrefabConf";
import { Component, clock, game, loadPictures, node, scenes, screen, sprite } from "../../src/engine";
import { AniLevelCard } from "../../src/gameend/AniLevelCard";

class Table extends Component {}

await game.start();
await loadPictures("table", "table/felt-jade");
kl.init();
scenes.show(screen(Table, node("table", [sprite("felt", "table/felt-jade", { fill: true, fit: "cover" })])));
await renewPopLayer();

async function effect(path: string) {
  return scenes.root.addChild(await bundleMgr.loadAndInstantiatePrefab(path));
}

const scenarios = {
  async levelCard() {
    const card = await effect(PrefabConf.Public.ani_level_card.path);
    card.get(AniLevelCard)?.initUI(8, { x: -600, y: 320 });
  },
};

declare global {
  interface Window {
    /** Shows how it looks after so many seconds. */
    play(name: keyof typeof scenarios, seconds: number): Promise<void>;
  }
}

window.play = async (name, seconds) => {
  clock.speed = 0;
  await scenarios[name]();
  clock.advance(seconds);
};
