import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { newSession } from "../../../test/unit/session";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { RspGDBuddyRoomInfoSchema, RspGDBuddyRoomStandingStaticsSchema } from "../../wire/messages";
import { TABLE_DONE } from "../../wire/rooms";
import type { GameDesk } from "../desk/GameDesk";
import { GameScene } from "./GameScene";
import {
  handlerDuplicateMatchOver,
  onGameOverRoomStandingStatics,
  showBothTables,
} from "./GameScene.duplicate";

const open = vi.fn(async (_screen: unknown, _data?: unknown) => ({}));

/** At the own table, which is the second one, a deal has just ended. */
function afterDeal() {
  const { GAME_DATA, popLayer } = newSession();
  Object.assign(popLayer, { open, findPopNodeByName: vi.fn() });
  const desk = { onGameOverDuplicate: vi.fn(), showReadyBtnDuplicate: vi.fn() };
  const scene = Object.assign(new GameScene(), { gameDesk: desk as Partial<GameDesk> as GameDesk });
  // Seat 5 belongs to table 2, whose scores are the own ones below.
  GAME_DATA.setMySeatNoDuplicate(5);
  startDeal();
  const { playId } = endDeal({ places: [1, 2, 3, 4] }).guandanOverMsg;
  const result = { playId, resultUser: [{ userId: 105, addScore: 3 }] };
  // Table 1 carries a result of another deal, which must not be mistaken for the own one.
  const scores = (own: (typeof result)[], tableStatus = 0) =>
    create(RspGDBuddyRoomStandingStaticsSchema, {
      tableStandings: [
        { tableNo: 1, playResult: [{ playId: playId + 1 }] },
        { tableNo: 2, tableStatus, playResult: own },
      ],
    });
  return { scene, desk, scores, result };
}

test("the way on opens once the own table has shown its end and its scores have come", () => {
  // Runs both orders: first the scores arrive before the table has shown its end, then after it.
  for (const isLate of [false, true]) {
    const { scene, desk, scores, result } = afterDeal();
    if (isLate) handlerDuplicateMatchOver(scene);
    // The other table was faster.
    onGameOverRoomStandingStatics(scene, scores([{ ...result, playId: result.playId - 1 }]));
    onGameOverRoomStandingStatics(scene, scores([result]));
    if (!isLate) {
      expect(desk.showReadyBtnDuplicate).not.toHaveBeenCalled();
      handlerDuplicateMatchOver(scene);
    }
    // The same scores once more must change nothing, as shownEnd is already "scores". Hence the
    // single calls below.
    onGameOverRoomStandingStatics(scene, scores([result]));
    expect(desk.onGameOverDuplicate.mock.calls).toMatchObject([[result]]);
    expect(desk.showReadyBtnDuplicate).toHaveBeenCalledOnce();
  }
});

test("after the last deal it leads to the scores of both", () => {
  const { scene, desk, scores, result } = afterDeal();
  // TABLE_DONE marks the last deal, so the scores open in place of the ready button.
  const standings = scores([result], TABLE_DONE);
  onGameOverRoomStandingStatics(scene, standings);
  handlerDuplicateMatchOver(scene);
  expect(open).toHaveBeenCalledWith(PrefabConf.Guandan.buddyroom_standing_duplicate, standings);
  expect(desk.showReadyBtnDuplicate).not.toHaveBeenCalled();
});

test.each([
  [0, PrefabConf.Guandan.invite_duplicate_ui],
  [1, undefined],
  [2, PrefabConf.Guandan.buddyroom_standing_duplicate],
])("who comes after %i of two deals at his table sees where he belongs", (playNum, screen) => {
  const { popLayer } = newSession();
  Object.assign(popLayer, { openOnce: open });
  // Seat 6 is at table 2, so playNum of the second table decides and the 1 of the first has no
  // say. With 0 the invitation opens, with 1 nothing, and with 2 of 2 the scores.
  const room = create(RspGDBuddyRoomInfoSchema, {
    mySeatNo: 6,
    roomRule: { mulTables: 2, playNum: 2 },
    tableInfos: [
      { tableNo: 1, playNum: 1 },
      { tableNo: 2, playNum },
    ],
  });
  kl.DATACENTER.GAME_DATA.buddyRoomInfo = room;
  expect(showBothTables(new GameScene(), room)).toBe(!!screen);
  // Compares the screens alone, without the data that they are opened with.
  expect(open.mock.calls.map(([entry]) => entry)).toEqual(screen ? [screen] : []);
});
