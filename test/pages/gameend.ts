import { create } from "@bufbuild/protobuf";
import "../../src/services";
import { bundleMgr } from "../../src/core/BundleMgr";
import { kl } from "../../src/core/kl";
import { renewPopLayer } from "../../src/core/PopLayerMgr";
import { PrefabConf } from "../../src/core/PrefabConf";
import { Component, clock, game, loadPictures, node, scenes, screen, sprite } from "../../src/engine";
import { AniLevelCard } from "../../src/gameend/AniLevelCard";
import { GameResult } from "../../src/gameend/GameResult";
import { GameZoneInfoSchema } from "../../src/wire/messages";
import { PLAYERS, startDeal } from "../deal";
import { type Ending, endDeal } from "../ending";

class Table extends Component {}

await game.start();
await loadPictures("table", "table/felt-jade", "table/result-back-win", "table/result-back-lose");
kl.init();
scenes.show(screen(Table, node("table", [sprite("felt", "table/felt-jade", { fill: true, fit: "cover" })])));
await renewPopLayer();

async function effect(path: string) {
  return scenes.root.addChild(await bundleMgr.loadAndInstantiatePrefab(path));
}

const ZONES = [
  { zoneAdaptID: 1, playType: 1, zoneWin: 2, multiple: 1, pointBase: 2000, tax: 50, fortuneMin: 1000 },
  { zoneAdaptID: 2, playType: 1, zoneWin: 2, name: "高级房", fortuneMin: 1_000_000 },
];
const MODEST = ["江淮小王子", "清风徐来", "淮安老李", "好运连连"];

async function result(ending: Ending, names = MODEST) {
  const { HALL_DATA } = kl.DATACENTER;
  HALL_DATA.clearGameZoneInfo();
  for (const zone of ZONES) HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, zone));
  const icons = [3, 2, 5, 7];
  const start = startDeal({
    userInfo: PLAYERS.map((userID, i) => ({ userInfo: { userID, nickname: names[i], iconID: icons[i] } })),
    gameZoneInfo: ZONES[0],
  });
  Object.assign(start, { doubleMultiple: 2, bombMultiple: 3 });
  const { path } = PrefabConf.Guandan.game_result;
  await kl.POPLAYER_MGR?.showPopup({ path, componentName: "GameResult", uiData: endDeal(ending) });
}

const scenarios = {
  async levelCard() {
    const card = await effect(PrefabConf.Public.ani_level_card.path);
    card.get(AniLevelCard)?.initUI(8, { x: -600, y: 320 });
  },
  win: () => result({ places: [1, 3, 2, 4], gold: [48000, -48000, 48000, -48000] }),
  loss: () =>
    result({ places: [4, 1, 3, 2], gold: [-123_456_789, 1_234_567, -98_765, 123_456_789] }, [
      "我",
      "一掷千金的掼蛋大王",
      "江淮第一高手淮安老李",
      "W",
    ]),
  async rich() {
    await result({
      places: [1, 4, 2, 3],
      gold: [2e6, -2e6, 2e6, -2e6],
      left: [3e6, 0, 3e6],
      flags: [1, 0, 6],
    });
    kl.POPLAYER_MGR?.findPopNodeByName("GameResult")?.get(GameResult)?.onClickBtnScoreDetail();
  },
  spared: () =>
    result({
      places: [3, 1, 4, 2],
      gold: [-5000, 5000, -5000, 5000],
      left: [9000, 1e5, 10],
      flags: [5, 6, 0, 2],
    }),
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
