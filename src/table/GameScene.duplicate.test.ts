/*
 * Plays the end of a deal in a duplicate room against a stubbed desk and checks which table's
 * result reaches it. The standings arrive first and the table's own end second; nothing may show
 * until both have come. Table 2 stands first in the list, so a lookup by position instead of by
 * tableNo would fail here.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { startDeal } from "../../test/deal";
import { endDeal } from "../../test/ending";
import { newSession } from "../../test/session";
import { RspGDBuddyRoomStandingStaticsSchema } from "../wire/messages";
import type { GameDesk } from "./GameDesk";
import { GameScene } from "./GameScene";
import { handlerDuplicateMatchOver, onGameOverRoomStandingStatics } from "./GameScene.duplicate";

/** At the first table nobody has finished a deal yet. */
const standings = create(RspGDBuddyRoomStandingStaticsSchema, {
  tableStandings: [
    { tableNo: 2, tableStatus: 1, playResult: [{ resultUser: [{ userId: 105, addScore: 3 }] }] },
    { tableNo: 1, tableStatus: 1, playResult: [] },
  ],
});

test.each([
  [5, [[standings.tableStandings[0]!.playResult[0]]]],
  [1, []],
])("a player at seat %i of a duplicate room sees the results of his own table", (seat, shown) => {
  const { GAME_DATA } = newSession();
  const desk = { onGameOverDuplicate: vi.fn(), showReadyBtnDuplicate: vi.fn() };
  const scene = Object.assign(new GameScene(), { gameDesk: desk as Partial<GameDesk> as GameDesk });
  GAME_DATA.setMySeatNoDuplicate(seat);
  startDeal();
  endDeal({ places: [1, 2, 3, 4] });

  // The deal has already ended in GAME_DATA, so this call counts as the first end, and the direct
  // call of the handler below as the second.
  onGameOverRoomStandingStatics(scene, standings);
  expect(desk.showReadyBtnDuplicate).not.toHaveBeenCalled();
  handlerDuplicateMatchOver(scene);
  expect(desk.onGameOverDuplicate.mock.calls).toEqual(shown);
  expect(desk.showReadyBtnDuplicate).toHaveBeenCalledOnce();
  expect(GAME_DATA.buddyRoomStandingsSelf?.tableNo).toBe(seat > 4 ? 2 : 1);
});
