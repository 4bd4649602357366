/*
 * Feeds lost code files to the page renewal and checks when it restarts the app. Before each test
 * a new session begins, `restartApp` becomes a mock, and the platform hands over the callback that
 * `renewForCode` registers, so calling `lose` plays a missing file. What one loss leaves in
 * storage decides how the next one is treated.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { Node, scenes } from "../../engine";
import { usePlatform } from "../../platform";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { renewForCode, takeMissedScreen } from "./newPage";

const restart = vi.fn();
let lose: (file: string) => void;

beforeEach(() => {
  newSession();
  Object.assign(kl, { POPLAYER_MGR: { findPopNodeByName: () => undefined } });
  restart.mockReset();
  vi.spyOn(DUDAV, "restartApp").mockImplementation(restart);
  usePlatform({
    watchCode: (lost) => {
      lose = lost;
    },
  });
  renewForCode();
});

test("a page begins anew once for each file that it has lost", () => {
  // The third and fourth losses find their files in the stored list, so four losses make two
  // restarts.
  for (const file of ["hall.js", "table.js", "hall.js", "table.js"]) lose(file);
  expect(restart).toHaveBeenCalledTimes(2);
});

test("but not in the middle of a deal", () => {
  scenes.show(new Node(), "GameScene");
  startDeal();
  lose("chat.js");
  expect(restart).not.toHaveBeenCalled();
  // The loss during the deal was not recorded, so the same file still counts as new once the deal
  // is gone.
  kl.DATACENTER.GAME_DATA.startData = undefined;
  lose("chat.js");
  expect(restart).toHaveBeenCalledOnce();
});

test("nor where the next page couldn't know of it", () => {
  vi.spyOn(LocalStorageMgr, "setItem").mockReturnValue(false);
  lose("hall.js");
  expect(restart).not.toHaveBeenCalled();
});

test("the hall opens once more what the player wanted to see, if that can be written down", () => {
  scenes.show(new Node(), "HallScene");
  const missed = { path: "Hall/activity", uiData: { from: 2 } };
  Object.assign(kl.POPLAYER_MGR!, { missed });
  lose("activity.js");
  expect([takeMissedScreen(), takeMissedScreen()]).toEqual([missed, undefined]);
  // A function can't be stored, so this page is recorded without a screen.
  Object.assign(kl.POPLAYER_MGR!, { missed: { ...missed, uiData: { onEnd: () => {} } } });
  lose("others.js");
  expect(takeMissedScreen()).toBeUndefined();
});
