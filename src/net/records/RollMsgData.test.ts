/*
 * Takes one store through two messages: handing out the first leaves the second in local storage,
 * loading that text carries on from there, and handing out the last one removes the stored entry.
 */
import { expect, test } from "vitest";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { RollMsgData } from "./RollMsgData";

const message = (content: string) => ({ content, rollType: 1, eventType: 0, userID: 0 });

test("a message is shown once, and one that nobody has seen is there when the bar comes back", () => {
  const store = new RollMsgData();
  store.recvRollMsg(message("first"));
  store.recvRollMsg(message("second"));
  expect(store.getRollMsgData()?.content).toBe("first");

  const stored = LocalStorageMgr.getItem(StorageKeys.Global.roll_data, "");
  // Loading replaces what waits instead of adding to it, so "second" isn't queued twice.
  store.initLocalRollMsg(JSON.parse(stored));
  expect(store.getRollMsgData()?.content).toBe("second");
  expect(store.getRollMsgData()).toBeUndefined();
  expect(LocalStorageMgr.getItem(StorageKeys.Global.roll_data)).toBeUndefined();
});
