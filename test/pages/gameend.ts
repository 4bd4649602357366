/*
 * Stages the effects and result screens that end a game, and stops them at a chosen second. Each
 * entry of `scenarios` either loads a prefab onto the table and starts its component, or fills the
 * data centre and opens a popup through `kl.POPLAYER_MGR`. `window.play` holds the clock, clears
 * what the previous scenario left, awaits the new one and then advances the time. Data must be in
 * place before a popup opens, and `result` keeps to that order.
 */
import { create } from "@bufbuild/protobuf";
import { Card } from "../../src/cards/Card";
import { CardSprite } from "../../src/cards/CardSprite";
import { newCardLayout } from "../../src/cards/cardLayout";
import { AniFire2 } from "../../src/common/effects/AniFire2";
import { AniGoldRain } from "../../src/common/effects/AniGoldRain";
import { AniLevelCard } from "../../src/common/effects/AniLevelCard";
import { AniSeqBombTip } from "../../src/common/effects/AniSeqBombTip";
import { AniUpGrade } from "../../src/common/effects/AniUpGrade";
import type { HeadInfo } from "../../src/common/players/headInfo";
import { PlayerHead } from "../../src/common/players/PlayerHead";
import { playerHead } from "../../src/common/players/PlayerHead.prefab";
import { seatDirection } from "../../src/common/players/SeatDirection.prefab";
import { bundleMgr } from "../../src/core/BundleMgr";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { MultiCategoryResourceManager } from "../../src/core/MultiCategoryResourceManager";
import { PrefabConf } from "../../src/core/PrefabConf";
import { Component, clock, node, scenes, screen, sprite } from "../../src/engine";
import { GameResult } from "../../src/gameend/GameResult";
import { EMagicFid } from "../../src/wire/items";
import {
  GameZoneInfoSchema,
  MagicCountInfoSchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { PLAYERS, startDeal } from "../unit/deal";
import { type Ending, endDeal } from "../unit/ending";
import { adCard } from "./adCard";
import { HEADS, LONG_NAMES, NAMES, VIP_GRADES } from "./guests";
import { startGame } from "./startGame";

/**
 * Has no behaviour of its own; it gives `screen` a component for the bare table.
 */
class Table extends Component {}

await startGame(
  "cards",
  "table",
  "gameend",
  "table/felt-jade",
  "table/result-back-win",
  "table/result-back-lose",
);
scenes.show(screen(Table, node("table", [sprite("felt", "table/felt-jade", { fill: true, fit: "cover" })])));

async function effect(path: string) {
  return scenes.root.addChild(await bundleMgr.loadAndInstantiatePrefab(path));
}

/** A block of the own hand with an effect around it. */
async function cards(columns: number, rows: number, path: string) {
  // Half the width and height between the outermost card centres, which puts the block around the
  // origin: four columns stand at x = -162, -54, 54 and 162.
  const middle = { x: 54 * (columns - 1), y: 26 * (rows - 1) };
  // Starts with the highest row, so row 0 is added last, and the effect is loaded after all the
  // cards.
  for (let row = rows - 1; row >= 0; row--) {
    for (let column = 0; column < columns; column++) {
      // The code repeats after four rows: row 4 of `fireOne` has 0x11 again, like row 0.
      const card = CardSprite.create(new Card(0x11 + column + 16 * (row % 4)));
      scenes.root.addChild(card.node).setPosition(108 * column - middle.x, 52 * row - middle.y);
    }
  }
  return effect(path);
}

/**
 * The deal is played in the first zone; the second is merely known to HALL_DATA, with a far higher
 * fortuneMin.
 */
const ZONES = [
  { zoneAdaptID: 1, playType: 1, zoneWin: 2, multiple: 1, pointBase: 2000, tax: 50, fortuneMin: 1000 },
  { zoneAdaptID: 2, playType: 1, zoneWin: 2, name: "高级房", fortuneMin: 1_000_000 },
];

async function result(ending: Ending, names = NAMES) {
  const { HALL_DATA } = kl.DATACENTER;
  // Clears first, so that the list holds just these two zones however often a result is shown.
  HALL_DATA.clearGameZoneInfo();
  for (const zone of ZONES) HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, zone));
  const start = startDeal({
    userInfo: PLAYERS.map((userID, i) => ({
      userInfo: { userID, nickname: names[i], iconID: HEADS[i], userVipInfo: { vipGrade: VIP_GRADES[i] } },
    })),
    gameZoneInfo: ZONES[0],
  });
  // Changes the started deal in place, before the result screen is opened on it.
  Object.assign(start, { doubleMultiple: 2, bombMultiple: 3 });
  await kl.POPLAYER_MGR?.open(PrefabConf.Guandan.game_result, endDeal(ending));
}

const scenarios = {
  async heads() {
    // The head category is loaded before any head is updated, since some of the looks name a
    // frame.
    await MultiCategoryResourceManager.instance.loadCategoryConfig("head");
    // Makes the second of the looks the player's own.
    kl.DATACENTER.USER_DATA.userID = 7;
    const looks: HeadInfo[] = [
      { userId: 1 },
      { userId: 7, isChecking: true },
      { userId: 3, isCircle: true },
      { userId: 4, isOwner: true, playerPos: 2 },
      { userId: 5, playerPos: 1, headFrameId: 1001 },
      { userId: 6, isRoomRobot: true },
      { userId: 8, iconId: 5, headFrameId: 1002 },
    ];
    for (const [i, look] of looks.entries()) {
      const badge = seatDirection("seat_direction", { box: [84, 84, 36, 36] });
      const head = scenes.root.addChild(playerHead("head", { box: [0, 0, 120, 120] }, [badge]));
      // Seven heads, with the fourth in the middle: they reach from -570 to 570.
      head.setPosition(190 * (i - 3), 0);
      head.get(PlayerHead)?.updateHeadIcon(look);
      head.get(PlayerHead)?.setSeatDirection(i);
    }
  },
  async levelCard() {
    const card = await effect(PrefabConf.Public.ani_level_card.path);
    card.get(AniLevelCard)?.initUI(8, { x: -600, y: 320 });
  },
  async fire() {
    const fire = await cards(4, 3, PrefabConf.Public.ani_fire2.path);
    // One card is taken as 119 by 158, and each further column adds 108 and each row 52. The 4 by
    // 3 block is thus 443 wide and 262 high. These factors must follow the numbers given to
    // `cards`, or the fire no longer fits the block.
    fire.get(AniFire2)?.restUISize(119 + 3 * 108, 158 + 2 * 52, newCardLayout());
  },
  async fireOne() {
    const fire = await cards(1, 5, PrefabConf.Public.ani_fire2.path);
    fire.get(AniFire2)?.restUISize(119, 158 + 4 * 52, newCardLayout());
  },
  async bombTip() {
    const tip = await cards(4, 3, PrefabConf.Public.ani_seqbomb_tip.path);
    tip.get(AniSeqBombTip)?.restUISize(119 + 3 * 108, 158 + 2 * 52);
  },
  async goldRain() {
    kl.DATACENTER.USER_DATA.registerGold = 50_000;
    const rain = await effect(PrefabConf.Hall.ani_goldrain.path);
    rain.get(AniGoldRain)?.playAniGold({ x: -700, y: -340 });
  },
  async gradeUp() {
    const { eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Win_Dbl_Card } = EMagicFid;
    const goods = [
      [eFid_Gold, 20_000, "金币"],
      [eFid_Gd_JPQ_CNT, 2, "记牌器"],
      [eFid_Win_Dbl_Card, 1, "赢金翻倍卡"],
    ] as const;
    // The item's fid doubles as its magicID, so a tuple needs just the id, the count and the name.
    const magics = goods.map(([fid, count, magicName]) =>
      create(MagicCountInfoSchema, { count, magicInfo: { fid, magicID: fid, magicName } }),
    );
    const msg = create(UseMagicNotifySchema);
    await kl.POPLAYER_MGR?.showAwardResultUpGrade({ magics, msg, grade: 6, initGrade: 5 });
  },
  async levelUp() {
    const turn = await effect(PrefabConf.Public.ani_level_up.path);
    turn.get(AniUpGrade)?.playAni(5, 6);
  },
  win: () => result({ places: [1, 3, 2, 4], gold: [48000, -48000, 48000, -48000] }),
  // Long amounts meet the long and very short names here, to show how both fit.
  loss: () =>
    result({ places: [4, 1, 3, 2], gold: [-123_456_789, 1_234_567, -98_765, 123_456_789] }, LONG_NAMES),
  /** A gift for a video, which the player's card spares him. */
  async video() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    // The card and the bonus are stored before `win` opens the result.
    USER_DATA.userMagicInfoList = [adCard()];
    GAME_DATA.overBonusInfo = create(RspOtherBonusListSchema, { item: [{ magicData: 30_000 }] });
    await scenarios.win();
    // Runs on the game clock, which `play` has stopped, so the event comes only if the seconds
    // asked for reach past this delay.
    clock.after(2800, () => EventMgr.emit(EventDefs.Guandan.win_gold_not_see_ad));
  },
  async rich() {
    await result({
      places: [1, 4, 2, 3],
      gold: [2e6, -2e6, 2e6, -2e6],
      left: [3e6, 0, 3e6],
      flags: [1, 0, 6],
    });
    // Works because `result` was awaited: if the popup were not there yet, the optional chaining
    // would skip the click without an error.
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
  // Leaves the first child, the table, in place. `slice` also makes a copy, so destroying nodes
  // does not disturb the loop.
  for (const node of scenes.root.children.slice(1)) node.destroy();
  kl.POPLAYER_MGR?.removeAllPopNode();
  await scenarios[name]();
  // Comes after the await, so that the seconds count from when the scenario is ready, not from the
  // start of loading.
  clock.advance(seconds);
};
