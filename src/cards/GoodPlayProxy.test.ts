/*
 * Drives the replay proxy through a session whose network send is stubbed, so that the messages
 * handed to receive are the only answers, and checks which of them become replays and how a
 * refusal ends the wait.
 */
import { expect, test, vi } from "vitest";
import { newSession, receive } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { NetMgr } from "../net/NetMgr";
import { SystemMsgProxy } from "../net/SystemMsgProxy";
import { headOf } from "../wire/envelope";
import { GamePlayListMsgSchema, GeneralMsgSchema, ReqGoodPlayMsgSchema } from "../wire/messages";
import { EGoodPlayReqType } from "../wire/table";
import { EReplayFromWay } from "./GameEnums";
import { GoodPlayProxy } from "./GoodPlayProxy";
import { watchReplay } from "./watchReplay";

test("only the replay that was asked for last begins, and knows from where", () => {
  newSession();
  vi.spyOn(NetMgr.instance, "send").mockReturnValue();
  const replays: number[][] = [];
  EventMgr.on(EventDefs.GoodPlay.replay_data, ({ fromWay, playDataMsg }) => {
    replays.push([fromWay, playDataMsg.playID]);
  });
  const proxy = new GoodPlayProxy();
  const answer = (playID: number, transmit: string, type = 1) =>
    receive(GamePlayListMsgSchema, { type, transmit, PlayList: [{ playID }] });
  proxy.replayReq(EReplayFromWay.eNormal, 11);
  proxy.replayReq(EReplayFromWay.eShare, 22);
  // Dropped, since the second request has replaced 11 by 22 as the awaited game.
  answer(11, "1");
  // The id matches, but type 3 is not the type of recorded games.
  answer(22, "2", 3);
  answer(22, "2");
  // The awaited id stays after an answer, so this one counts too; a transmit that matches no way
  // gives eUnknown.
  answer(22, "abc");
  expect(replays).toEqual([
    [EReplayFromWay.eShare, 22],
    [EReplayFromWay.eUnknown, 22],
  ]);
});

test("a replay that is refused keeps nobody waiting, and says why", async () => {
  const { popLayer } = newSession();
  vi.spyOn(NetMgr.instance, "send").mockReturnValue();
  new SystemMsgProxy();
  Object.assign(kl.NET, { GOODPLAY_PROXY: new GoodPlayProxy() });
  const watching = watchReplay(EReplayFromWay.eShare, 22);
  receive(GeneralMsgSchema, {
    requestMsgType: headOf(ReqGoodPlayMsgSchema),
    reasonType: EGoodPlayReqType.eSpecificPlayBack,
    result: 1,
    reason: "回放已过期",
  });
  // The refusal has to settle this promise, or the test would wait here until it timed out.
  await watching;
  expect(popLayer.showToast).toHaveBeenCalledWith("回放已过期");
});
