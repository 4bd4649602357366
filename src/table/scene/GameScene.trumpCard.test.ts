/*
 * Checks, on a table laid without a server, that players glide to their new seats instead of
 * jumping. The scene's start code is called by hand and the clock advanced frame by frame.
 */
import { expect, test, vi } from "vitest";
import { PLAYERS } from "../../../test/unit/deal";
import { kl } from "../../core/kl";
import { clock } from "../../engine";
import { layTable } from "../desk/desk.fixture";
import { GameScene } from "./GameScene";
import { onLevelCardAniFinish } from "./GameScene.start";

const [own, right, face, left] = PLAYERS;

test("players who change seats are seen on their whole way", async () => {
  const { desk, sent } = await layTable({ tcUserId1: own, tcUserId2: right, tCMoveUserId: right });
  Object.assign(sent, { guandanNoticeReq: vi.fn() });
  kl.NET.resumeMsgConsume = vi.fn();
  // Keeps the added scene from loading a desk of its own in place of the laid one.
  vi.spyOn(GameScene.prototype, "onLoad").mockResolvedValue();
  const scene = Object.assign(desk.node.add(GameScene), { gameDesk: desk });
  const placeOf = (id: number) => desk.getPlayerByUserId(id)!.getHeadIcon()!.toWorld({ x: 0, y: 0 });
  const movers = [right, face, left];

  onLevelCardAniFinish(scene);
  let before = movers.map(placeOf);
  // 90 frames make 3 seconds, enough for the 1.5 before the swap and the 1 of the movement.
  for (let frame = 0; frame < 90; frame++) {
    clock.advance(1 / 30);
    const now = movers.map(placeOf);
    const ways = now.map(({ x, y }, i) => Math.hypot(x - before[i]!.x, y - before[i]!.y));
    expect(Math.max(...ways)).toBeLessThan(100);
    before = now;
  }
  expect(desk.playerList.map(({ userId }) => userId)).toEqual([own, face, right, left]);
});
