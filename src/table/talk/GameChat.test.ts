/*
 * Plays the phrase window through a laid table: the desk opens it, a press on a row chooses, and
 * the mocked network and toast show what came of it. The second test calls the handler given to
 * holdBack, as the platform would on a back gesture.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { clock, press } from "../../engine";
import { usePlatform } from "../../platform";
import { GameZoneChatSchema } from "../../wire/messages";
import { arrivals, layTable } from "../desk/desk.fixture";

test("a chosen phrase goes to the whole table, one a second at most", async () => {
  const { GAME_DATA, desk, layer, sent, toast } = await layTable();
  GAME_DATA.gameChatList = [11, 12].map((msgId) =>
    create(GameZoneChatSchema, { msgType: 1, msgId, content: "打得好" }),
  );
  const say = async (index: number) => {
    desk.clickGameChat();
    await arrivals();
    const list = layer.findPopNodeByName("GameChat")!.find("body/ScrollView/view/content")!;
    clock.advance(0.3);
    press(list.children[index]!);
    expect(layer.findPopNodeByName("GameChat")).toBeUndefined();
  };
  await say(1);
  expect(sent.gameZoneChatMsgReq).toHaveBeenCalledWith(
    expect.objectContaining({ msgType: 1, msgId: 12, playId: 7 }),
  );
  // The clock has moved only 0.3 s since the phrase before, so this one is refused. With 0.7 s
  // more and the 0.3 s within say, the next try is late enough.
  await say(0);
  expect(toast).toHaveBeenCalledWith("消息发送频繁，间隔需大于1秒");
  clock.advance(0.7);
  await say(0);
  expect(sent.gameZoneChatMsgReq).toHaveBeenCalledTimes(2);
});

test("the phone's back gesture closes the phrases", async () => {
  const holdBack = vi.fn((_answer: () => boolean) => () => {});
  usePlatform({ holdBack });
  const { desk, layer } = await layTable();
  desk.clickGameChat();
  await arrivals();
  expect([holdBack.mock.lastCall?.[0](), layer.findPopNodeByName("GameChat")]).toEqual([true, undefined]);
});
