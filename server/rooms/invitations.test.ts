/*
 * Checks what the server asks of the chat platform while rooms open, fill, play and close. Each
 * test starts its own platform service, whose `heard` counts the tokens and messages and collects
 * the updates. The server gets that service through its options, and `joinByWechat` makes the
 * players for whom it is used. Opening a room is answered first, and the message's id comes in a
 * second room info, so tests wait for that before they look at `heard`.
 */
import { expect, vi } from "vitest";
import { ReqGDBuddyRoomActionSchema, RspGDBuddyRoomInfoSchema } from "../../src/wire/messages";
import { EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { startWechatService } from "../login/wechatService.fixture";
import { wechat } from "../players/wechat";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";
import { type Choice, enter, open, want } from "./rooms.fixture";

const A_MOMENT = 5000;

/**
 * The platform comes first in the chain because the server's options are made from it.
 */
const test = base
  .extend("platform", async ({ task: _ }, { onCleanup }) => {
    const platform = await startWechatService();
    onCleanup(platform.close);
    return platform;
  })
  .extend("options", ({ platform }) => ({ wechat: platform, hurries: true }))
  /** Makes a player of the mini game. */
  .extend("joinByWechat", ({ server, join }) => async () => {
    const client = await join();
    // The openid marks a player of the mini game. Who comes by plain `join` has none set here, and
    // the last test relies on that difference.
    wechat.of(server.players.get(client.userId)!.account).openid = `${client.userId}`;
    return client;
  });

/** The room is there at once, and its message's id follows. */
async function openWithMessage(client: TestClient, choice?: Choice) {
  expect(await open(client, choice)).toMatchObject({ activityId: "" });
  return client.next(RspGDBuddyRoomInfoSchema);
}

/**
 * `toEqual` compares the list in order, so parameters must be named in the order in which the
 * server sends them.
 */
const update = (activity_id: string, target_state: number, parameters: Record<string, string>) => ({
  activity_id,
  target_state,
  template_info: { parameter_list: Object.entries(parameters).map(([name, value]) => ({ name, value })) },
});

test("an invitation in the mini game's chats goes on telling how many have come, until they play", async ({
  server,
  platform: { heard },
  join,
  joinByWechat,
}) => {
  const master = await joinByWechat();
  const { roomNo, activityId } = await openWithMessage(master, { trainMode: 1 });
  expect(activityId).toBe("message 1");
  // The clock moves first, then real time passes until the request arrives. `splice(0)` empties
  // the list at each try, so the try that passes has found exactly one update, and the next call
  // starts from an empty list.
  const hears = async (...last: Parameters<typeof update>) => {
    server.clock.skip(A_MOMENT);
    await vi.waitFor(() => expect(heard.updates.splice(0)).toEqual([update(...last)]));
  };

  const [friend, other] = [await join(), await join()];
  // Both enter before the clock moves, so the update awaited next counts master, friend and other:
  // 3 of 4.
  for (const client of [friend, other]) expect(await enter(client, roomNo)).toMatchObject({ activityId });
  await hears(activityId, 0, { member_count: "3", room_limit: "4" });
  await want(other, Wants.eLeaveRoom, roomNo);
  await hears(activityId, 0, { member_count: "2", room_limit: "4" });
  await want(master, Wants.eTrainModeStartGame, roomNo);
  await hears(activityId, 1, { path: `?roomNo=${roomNo}`, version_type: "release" });
  server.clock.skip(A_MOMENT);
  // A second room's message goes to the platform and back, and still no update of the playing room
  // has come.
  await openWithMessage(await joinByWechat());
  expect(heard).toEqual({ tokens: 1, messages: 2, updates: [] });
});

test("the platform gives one token for all rooms, and another when that is no good any more", async ({
  server,
  platform: { heard },
  joinByWechat,
  comeBack,
}) => {
  const masters = [await joinByWechat(), await joinByWechat()];
  // Both rooms open at the same time, and yet only one token is fetched for their two messages.
  await Promise.all(masters.map((master) => openWithMessage(master)));
  expect(heard).toMatchObject({ tokens: 1, messages: 2 });

  for (const master of masters) master.close();
  server.clock.skip(2 * 60 * 60_000);
  await openWithMessage(await comeBack(masters[0]!));
  expect(heard).toMatchObject({ tokens: 2, messages: 3 });

  const fault = vi.spyOn(console, "error").mockReturnValue();
  // Puts the platform's count ahead of the token that the server holds. The next room therefore
  // gets no message and is opened with plain `open`.
  heard.tokens += 1;
  await open(await joinByWechat());
  await vi.waitFor(() => expect(fault).toHaveBeenCalledOnce());
  await openWithMessage(await joinByWechat());
  // Tokens are 2 from before, 1 added by hand and 1 fetched anew. Messages are 3 from before and
  // that of the last room.
  expect(heard).toMatchObject({ tokens: 4, messages: 4 });
});

test("a room is the same without the platform, and the log says so once and keeps the secret", async ({
  platform,
  server,
  join,
  joinByWechat,
}) => {
  const fault = vi.spyOn(console, "error").mockReturnValue();
  const master = await joinByWechat();
  platform.close();
  const { roomNo } = await open(master);
  // The failure must be logged before the friend enters, so that the count at the end covers what
  // his coming and the clock set off.
  await vi.waitFor(() => expect(fault).toHaveBeenCalled());
  expect(await enter(await join(), roomNo)).toMatchObject({ mySeatNo: 2, activityId: "" });
  server.clock.skip(A_MOMENT);
  const question = { reqType: Wants.eReqMyRoomInfo, roomNo };
  const room = await master.ask(ReqGDBuddyRoomActionSchema, question, RspGDBuddyRoomInfoSchema);
  expect(room).toMatchObject({ activityId: "", roomPlayers: { length: 2 } });
  expect(fault).toHaveBeenCalledOnce();
  expect(fault.mock.calls.flat().join()).not.toContain("secret");
});

test("the platform isn't asked for who plays elsewhere, nor for rooms without end", async ({
  join,
  joinByWechat,
}) => {
  await open(await join());
  const master = await joinByWechat();
  // Each room is dismissed before the next is opened, and each still gets its message, which uses
  // up numbers 1 to 10.
  for (let i = 0; i < 10; i++) {
    const { roomNo } = await openWithMessage(master);
    await want(master, Wants.eDismissRoom, roomNo);
  }
  // This eleventh room gets no message. Had it or the first player's room got one, the next
  // player's would not be number 11.
  await open(master);
  expect(await openWithMessage(await joinByWechat())).toMatchObject({ activityId: "message 11" });
});
