/*
 * Checks that the news bar appears with its first message, goes through the queue in order and
 * vanishes when it is empty. `openBar` puts a bar on a scene and returns a reader of its text, and
 * the engine's `clock` moves the tweens along.
 */
import { expect, test } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { clock, node, RichText, scenes } from "../engine";
import { rollMsg } from "./RollMsg.prefab";

const news = (content: string) => ({ content, rollType: 0, eventType: 0, userID: 0 });

/** A bar, and what it shows. */
function openBar() {
  const bar = rollMsg("nd_roll", { box: [0, 0, 300, 34] });
  scenes.show(node("hall", [bar]));
  const text = bar.inChildren(RichText)[0]!;
  // The text stays set after the last run, so only the opacity tells whether the bar is shown.
  return () => (bar.opacity > 0 ? text.text : undefined);
}

test("the bar is there while it has news, one after another", async () => {
  const { ROLLMSG_DATA } = await newPopLayer();
  // The message must be queued before the event, because the bar answers the event by taking from
  // the queue.
  const tell = (content: string) => {
    ROLLMSG_DATA.recvRollMsg(news(content));
    EventMgr.emit(EventDefs.User.roll_msg);
  };
  const shown = openBar();
  clock.advance(1);
  expect(shown()).toBeUndefined();

  tell("一");
  tell("二");
  clock.advance(1);
  expect(shown()).toBe("一");
  // The room of 238 alone takes 4.76 seconds at 0.02 a pixel, so after 7 in all the short first
  // text is through.
  clock.advance(6);
  expect(shown()).toBe("二");
  clock.advance(20);
  expect(shown()).toBeUndefined();

  tell("三");
  clock.advance(1);
  expect(shown()).toBe("三");
});

test("news that nobody has seen yet are there after a new start", async () => {
  await newPopLayer();
  // Must be stored before the bar opens, which reads the storage only in `onLoad`.
  LocalStorageMgr.setItem(StorageKeys.Global.roll_data, [news("昨天")]);
  const shown = openBar();
  clock.advance(1);
  expect(shown()).toBe("昨天");
});
