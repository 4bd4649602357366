/*
 * Checks what follows the end of a deal: when the result opens, what keeps it back, and what the
 * back gesture does at the table. atTheEnd builds a scene with a stubbed desk and pop layer,
 * starts a deal and hands its end to gameOver. The tests then move the engine's clock by hand and
 * look at what has been opened.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { newSession } from "../../../test/unit/session";
import { GameOverData } from "../../cards/GameOverData";
import { GameAnim } from "../../common/effects/GameAnim";
import { topMenu } from "../../common/game/TopMenu.prefab";
import { keepGradeUp } from "../../common/offers/gradeUps";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { BlockInput, clock, node, scenes, stage, use } from "../../engine";
import { usePlatform } from "../../platform";
import { GuandanGameOverMsgSchema, MagicCountInfoSchema, UseMagicNotifySchema } from "../../wire/messages";
import { EGameState } from "../../wire/table";
import type { GameDesk } from "../desk/GameDesk";
import { GameScene } from "./GameScene";
import { clearGame } from "./GameScene.clear";
import { gameOver } from "./GameScene.over";

/** A scene with a deal, the end of which has just come. */
function atTheEnd({
  playId = 7,
  places = [1, 2, 3, 4],
}: {
  /**
   * Sent with the end of the deal. With 8 it names a deal other than the one started, and gameOver
   * passes over it.
   */
  playId?: number;
  places?: readonly number[];
} = {}) {
  const session = newSession();
  const open = vi.fn().mockResolvedValue({});
  const showAwardResultUpGrade = vi.fn().mockResolvedValue({});
  Object.assign(session.popLayer, { open, showAwardResultUpGrade, clearLayerCreateCallback: vi.fn() });
  Object.assign(kl.NET, { resumeMsgConsume: vi.fn() });
  vi.spyOn(GameScene.prototype, "onLoad").mockResolvedValue();
  const root = node("GameScene", [node("gameAnimNode", { with: [use(GameAnim)] })]);
  const gameDesk = { onGameOver: vi.fn(), hideMatchingLayer: vi.fn(), clearGameDesk: vi.fn() };
  const scene = Object.assign(root.add(GameScene), { gameDesk: gameDesk as Partial<GameDesk> as GameDesk });
  scenes.show(root);
  const start = startDeal();
  const { guandanOverMsg } = endDeal({ places });
  const over = new GameOverData(create(GuandanGameOverMsgSchema, { ...guandanOverMsg, playId }));
  // endDeal has left its result in the session. It is taken out so that gameOver meets a deal
  // whose end is not yet known.
  session.GAME_DATA.overData = undefined;
  gameOver(scene, over);
  return { ...session, scene, start, over, gameDesk, open, showAwardResultUpGrade };
}

test.each([
  ["won", [1, 2, 3, 4], 5.3],
  ["lost", [2, 1, 4, 3], 3],
] as const)("a deal that is %s can be seen before the result opens", (_how, places, seconds) => {
  const { start, over, gameDesk, open } = atTheEnd({ places });
  expect(start.status).toBe(EGameState.eGameOver);
  // The looks fall 0.1 seconds before and after the time: at 5.2 and 5.4 for a deal won, at 2.9
  // and 3.1 for one lost.
  clock.advance(seconds - 0.1);
  expect([gameDesk.onGameOver.mock.calls, open.mock.calls]).toEqual([[[over]], []]);
  clock.advance(0.2);
  expect(open).toHaveBeenCalledWith(PrefabConf.Guandan.game_result, over);
});

test("neither the end of another deal nor one that a new deal has overtaken shows a result", () => {
  const other = atTheEnd({ playId: 8 });
  // 6 seconds are more than the longer wait of 5.3, so a result still due would have opened by
  // now.
  clock.advance(6);
  expect([other.GAME_DATA.overData, other.open.mock.calls]).toEqual([undefined, []]);

  const { scene, open } = atTheEnd();
  clearGame(scene, true);
  clock.advance(6);
  expect(open).not.toHaveBeenCalled();
});

test("new grades are told as one, before the result", () => {
  const { GAME_DATA, open, showAwardResultUpGrade } = atTheEnd();
  const item = (magicID: number, count: number) =>
    create(MagicCountInfoSchema, { magicInfo: { magicID }, count });
  const msg = create(UseMagicNotifySchema);
  keepGradeUp({ grade: 3, magics: [item(1, 5)], msg });
  keepGradeUp({ grade: 4, magics: [item(1, 2), item(2, 1)], msg });
  clock.advance(6);
  const [award, showResult] = showAwardResultUpGrade.mock.lastCall!;
  // The magics of both steps are added up by id: 5 + 2 = 7 of the first and 1 of the second. The
  // grades run from 2, one below the first grade kept, to 4.
  expect(award).toMatchObject({ initGrade: 2, grade: 4, magics: [{ count: 7 }, { count: 1 }] });
  expect([GAME_DATA.gradeUpAwardParam, open.mock.calls]).toEqual([undefined, []]);
  // The result opens from the callback given to the award screen, not by the clock.
  showResult();
  expect(open).toHaveBeenCalledOnce();
});

test("the phone's back gesture tells the way out of the table to who sees it", () => {
  const holdBack = vi.fn((_answer: () => boolean) => () => {});
  usePlatform({ holdBack });
  const { popLayer } = atTheEnd();
  // Runs the answer last handed to holdBack and pairs it with the number of toasts so far.
  const goBack = () => [holdBack.mock.lastCall?.[0](), popLayer.showToast.mock.calls.length];
  for (const name of ["ofTable", "ofRoom"])
    stage.addChild(topMenu(name, edition().palette, { box: [0, 0, 76, 76] }));
  expect(goBack()).toEqual([true, 1]);
  // This node blocks input over the menus, so the gesture is answered with false and no second
  // toast comes.
  stage.addChild(node("result", { box: [0, 0, 1624, 750], with: [use(BlockInput)] }));
  expect(goBack()).toEqual([false, 1]);
});
