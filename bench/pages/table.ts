import { create } from "@bufbuild/protobuf";
import "../../src/main";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { clock, type Node, press, scenes, stage } from "../../src/engine";
import { ECardType } from "../../src/rules";
import { GameScene } from "../../src/table/scene/GameScene";
import { GuandanPlayCardSchema } from "../../src/wire/messages";
import { findShown, move } from "../../test/unit/player";
import { frame, graphics, until } from "./screen";

declare global {
  interface Window {
    table: typeof table;
  }
}

const seat = () => scenes.root.get(GameScene)?.gameDesk?.getMyPlayer();
const data = () => kl.DATACENTER.GAME_DATA;
const mayPlay = () => findShown(seat()!.at("opts"), "btn_tip_card");

/** After some deals the player first takes what a new grade brings. */
function mayGoOn() {
  const layer = kl.POPLAYER_MGR!.node;
  const taken = findShown(layer, "btn_ok");
  if (taken) press(taken);
  return findShown(layer, "btn_continue");
}

const countNodes = (node: Node): number =>
  1 + node.children.reduce((sum, child) => sum + countNodes(child), 0);

// biome-ignore lint/complexity/useLiteralKeys: brackets reach what the class keeps to itself
const countListeners = () => [...EventMgr["eventMap"].values()].flat().length;

/** Times the script of each frame while `ends` has not come. */
async function timeFrames(ends: () => unknown) {
  const times: number[] = [];
  const original = clock.frame;
  clock.frame = (seconds) => {
    const begun = performance.now();
    original.call(clock, seconds);
    times.push(performance.now() - begun);
  };
  await until(ends);
  clock.frame = original;
  return times.sort((a, b) => a - b);
}

/** Lets the game run fifty times as fast. Faster, and each pause of the server would look like a dead connection. */
async function rush() {
  clock.advance(0.2, 0.05);
  await new Promise((resolve) => setTimeout(resolve, 4));
}

async function rushUntil<T>(holds: () => T) {
  for (;;) {
    const result = holds();
    if (result) return result;
    await rush();
  }
}

export const table = {
  /** Gives the player's id. */
  async logIn() {
    await until(() => scenes.current === "HallScene" && kl.DATACENTER.HALL_DATA.hasGameZoneInfoList);
    return kl.DATACENTER.USER_DATA.userID;
  },

  async sitDown(zoneId: number) {
    const { HALL_DATA, USER_DATA } = kl.DATACENTER;
    kl.NET.USER_PROXY.guandanUserInfoReq();
    await until(() => USER_DATA.gold > 1e9);
    data().zoneInfo = [...HALL_DATA.gameZoneInfoMap.values()]
      .flat()
      .find((zone) => zone.zoneAdaptID === zoneId);
    await kl.loadScene("GameScene");
    await until(() => seat() && mayPlay());
  },

  /** From the tap on the button until the play lies on the table and has been drawn. */
  async tap() {
    const own = seat()!;
    await frame();
    press(mayPlay()!);
    await frame();
    const begun = performance.now();
    press(own.at("opts/playCardBtnNode/btn_play_card"));
    await until(() => own.at("playCardNode").children.some((card) => card.scale > 0));
    return performance.now() - begun;
  },

  /** A whole deal: the most that a frame draws, and the script of all but the slowest twentieth of the frames. */
  async deal() {
    let draws = 0;
    const over = () => {
      draws = Math.max(draws, graphics.draws);
      graphics.draws = 0;
      if (!data().overData && seat()) move(seat()!);
      return data().overData;
    };
    graphics.draws = 0;
    const times = await timeFrames(over);
    return { draws, script: times[Math.floor(times.length * 0.95)]! };
  },

  /** The most that a frame draws while the two dragons are there. */
  async effect() {
    const { startData, gamePlayID } = data();
    const playUserId = startData!.myUserData.userId;
    const play = { playId: gamePlayID, playUserId, playCardType: ECardType.eBOMB_S3, bombMultiple: 8 };
    const anim = scenes.root.get(GameScene)!.gameAnim;
    // On a busy machine it may come too late, and is then left out.
    while (!anim.isShowing) {
      anim.onPlayCard(create(GuandanPlayCardSchema, play));
      await clock.wait(500);
    }
    graphics.draws = 0;
    let draws = 0;
    await until(() => {
      draws = Math.max(draws, graphics.draws);
      graphics.draws = 0;
      return !anim.isShowing;
    });
    return draws;
  },

  /** How many frames of a minute of play take more than 16 ms of script. */
  async longFrames() {
    const end = performance.now() + 60_000;
    const times = await timeFrames(() => {
      if (seat() && !data().overData) move(seat()!);
      return performance.now() > end;
    });
    return times.filter((time) => time > 16).length;
  },

  /** Plays so many deals to their end, and tells what the page holds on to once the table is cleared. */
  async deals(count: number) {
    let held = { nodes: 0, textures: 0, listeners: 0, timers: 0 };
    for (let played = 0; played < count; played++) {
      await rushUntil(() => {
        const own = seat();
        if (own && !data().overData) move(own);
        return data().overData;
      });
      press(await rushUntil(mayGoOn));
      held = {
        nodes: countNodes(stage),
        textures: graphics.textures,
        listeners: countListeners(),
        timers: clock.waiting,
      };
      await rushUntil(() => data().startData);
    }
    return held;
  },
};
window.table = table;
