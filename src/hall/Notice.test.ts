/*
 * Opens the real board with the test server's notices and counts the marks of the new ones as they
 * are read, fetched again and shown on a second board.
 */
import { expect, vi } from "vitest";
import { notices } from "../../server/news/content";
import { logIn, test, until } from "../../test/unit/online";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { Label, press } from "../engine";
import { NoticeMenuItem } from "./NoticeMenuItem";

test("notices are new until they were read, and listed once however often they come", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  const readed = vi.fn();
  EventMgr.on(EventDefs.Msgbox.notice_readed, readed);
  const open = async () => {
    const board = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.notice))!;
    const items = () => board.inChildren(NoticeMenuItem).filter(({ node }) => node.activeInHierarchy);
    await until(() => items().length);
    return {
      board,
      items,
      title: () => board.find("sheet/title")!.get(Label)!.text,
      news: () => items().filter((item) => item.at("flag_new").active).length,
    };
  };

  const { board, items, title, news } = await open();
  // The first notice opens by itself and so counts as read, which leaves one mark fewer than there
  // are notices.
  expect([title(), news()]).toEqual([notices[0]!.subject, notices.length - 1]);
  press(items()[1]!.node);
  expect([title(), news()]).toEqual([notices[1]!.withTitle, notices.length - 2]);
  // The notice read last stands first in the list of ids.
  expect(readed).toHaveBeenLastCalledWith([notices[1]!.msgId, notices[0]!.msgId]);

  const again = vi.fn();
  EventMgr.on(EventDefs.Msgbox.notice_list, again);
  kl.NET.MSGBOX_PROXY.noticeListReq();
  await until(() => again.mock.calls.length);
  // The second answer replaces the rows, and the notice being read stays chosen instead of the
  // first.
  expect([items().length, title()]).toEqual([notices.length, notices[1]!.withTitle]);
  board.destroy();
  // The new board opens the first notice, read before, so no further mark goes.
  expect((await open()).news()).toBe(notices.length - 2);
});
