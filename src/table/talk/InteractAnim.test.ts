/*
 * Sends throw notices through EventMgr and watches what InteractAnim makes of them: effect nodes
 * under its own node, sounds, and gold updates at the thrower's seat. Before each test a new
 * session, deal and seats are set up, and the scene's player lookup is wrapped. The tests throw
 * with fly, which waits for the loading; after that clock.advance moves the animation.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { provideScreens } from "../../../test/unit/screens";
import { newSession } from "../../../test/unit/session";
import { seatPlayers } from "../../common/effects/seats.fixture";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { clock, node, type Point, Sprite, scenes, visibleSize } from "../../engine";
import { EMagicFid } from "../../wire/items";
import { InteracMagicMsgSchema, RespStoreMagicListSchema } from "../../wire/messages";
import { EStoreType } from "../../wire/shop";
import { InteractAnim } from "./InteractAnim";

const { eFid_Gold, eFid_Diamond, eFid_Gd_Egg, eFid_Gd_EggX10, eFid_Gd_BrickX10, eFid_Gd_QCL } = EMagicFid;
const OWNED = 1;
const BOUGHT = 2;

let anim: InteractAnim;
let headPoint: Point | undefined;
const playAniEffectInteractive = vi.fn();
const updatePlayerGold = vi.fn();

beforeEach(() => {
  headPoint = undefined;
  const { COMMON_DATA } = newSession();
  provideScreens();
  startDeal();
  Object.assign(kl, { AUDIO_MGR: { playAniEffectInteractive } });
  const above = node("InteractAnimNode");
  seatPlayers(above);
  const scene = scenes.root.get("GameScene") as unknown as {
    getPlayerByUserID(id: number): object | undefined;
  };
  // Bound, because the original is called on its own below and would otherwise lose its scene as
  // this.
  const find = scene.getPlayerByUserID.bind(scene);
  scene.getPlayerByUserID = (id) => {
    const seat = find(id);
    // An empty seat is handed back as it is, so that a throw at nobody still finds nobody. The
    // head's place is replaced only where a test has set headPoint.
    return seat && { ...seat, updatePlayerGold, ...(headPoint && { getHeadIconPos: () => headPoint }) };
  };
  anim = above.add(InteractAnim);
  const item = (fid: number, currency: number) => ({
    magicInfo: { fid },
    exchMagicInfo: { count: 100, magicInfo: { fid: currency } },
  });
  const magicItem = [item(eFid_Gd_Egg, eFid_Gold), item(eFid_Gd_EggX10, eFid_Diamond)];
  COMMON_DATA.saveStoreMagicList(
    create(RespStoreMagicListSchema, { storeType: EStoreType.eST_Magic, magicItem }),
  );
});

/** Until what was thrown flies. */
async function fly(fid: number, from = 1, to = 2, fromWay = OWNED, playId = 7) {
  const notice = { fid, fromUserId: PLAYERS[from], toUserId: PLAYERS[to], fromWay, playId };
  EventMgr.emit(EventDefs.Guandan.interact_magic_use, create(InteracMagicMsgSchema, notice));
  await vi.dynamicImportSettled();
  // A timer fires after the promise callbacks that are already waiting, so the effect can be added
  // before fly returns.
  await new Promise((resolve) => setTimeout(resolve, 1));
}

test.each([
  ["an egg", eFid_Gd_Egg, 1, 2.9],
  ["ten eggs", eFid_Gd_EggX10, 7, 2.9],
  ["ten bricks", eFid_Gd_BrickX10, 6, 4.4],
  ["the cock", eFid_Gd_QCL, 1, 2],
])("%s flies, is heard and goes", async (_, fid, times, seconds) => {
  await fly(fid);
  // Looking 0.1 s before the end and 0.1 s after it holds the length of the flight to that margin.
  clock.advance(seconds - 0.1);
  expect(anim.node.children).toHaveLength(1);
  clock.advance(0.2);
  expect(anim.node.children).toHaveLength(0);
  // Gives late sounds time to come, so that one too many would be noticed.
  clock.advance(3);
  expect(playAniEffectInteractive.mock.calls).toEqual(Array(times).fill([fid]));
});

test("who sits at the lower edge can read what the cock calls", async () => {
  headPoint = { x: -700, y: -345 };
  await fly(eFid_Gd_QCL, 1, 0);
  clock.advance(0.9);
  const [word] = anim.node.inChildren(Sprite).filter(({ picture }) => picture === "props/word-getup");
  // y runs upwards from the node's middle, so minus half the height is the word's lower edge.
  const foot = word!.node.toWorld({ x: 0, y: -word!.node.height / 2 });
  expect(anim.node.toLocal(foot).y).toBeGreaterThan(-visibleSize().height / 2);
});

test("nothing flies at somebody who isn't there, or at another table, and several things fly at once", async () => {
  await fly(eFid_Gd_Egg, 1, 9);
  // Play 8 isn't the deal of this table, so isHere drops the notice.
  await fly(eFid_Gd_Egg, 9, 0, OWNED, 8);
  await fly(EMagicFid.eFid_Gd_Ticket);
  expect(anim.node.children).toHaveLength(0);
  await fly(eFid_Gd_Egg, 1, 3);
  await fly(eFid_Gd_Egg, 2, 3);
  expect(anim.node.children).toHaveLength(2);
});

test("others see what a bought throw has cost, if it was gold", async () => {
  // Neither a thing already owned, nor the user's own purchase, nor one paid in diamonds touches
  // the gold. The last throw, bought by another player with gold, passes on its price of 100.
  await fly(eFid_Gd_Egg, 1, 2, OWNED);
  await fly(eFid_Gd_Egg, 0, 2, BOUGHT);
  await fly(eFid_Gd_EggX10, 1, 2, BOUGHT);
  expect(updatePlayerGold).not.toHaveBeenCalled();
  await fly(eFid_Gd_Egg, 1, 2, BOUGHT);
  expect(updatePlayerGold).toHaveBeenCalledExactlyOnceWith(100);
});
