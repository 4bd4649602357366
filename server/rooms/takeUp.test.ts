/*
 * Checks that a room and its running deal outlive a restart of the server. A first client
 * registers, opens a room and starts a deal; the server is closed and started again on the same
 * data folder, and a second client logs in as the same user to resume.
 */
import { expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  GuandanGameStartMsgSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  ReqLobbyMsgSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../src/wire/messages";
import { EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { startServer } from "../start";
import { test } from "../store/folder.fixture";
import { TestClient } from "../TestClient";

/**
 * Shared by both rooms, as 3 is an allowed doubleDownLevel in ordinary and duplicate rooms alike.
 */
const training = { doubleDownLevel: 3, trainMode: 1 };

test.for([
  ["room", 4, { ...training, playType: 1, overNum: 6 }],
  ["duplicate room", 8, { ...training, playType: 2, mulTables: 2, playNum: 4 }],
] as const)(
  "friends find their %s and its deals again when the server starts anew",
  async ([, guests, roomRule], { folder }) => {
    let server = await startServer({ dataFolder: folder });
    const first = await new TestClient(server).open();
    await first.shakeHands();
    await first.register();
    await first.logIn();
    const { userId, password } = first;
    const { roomNo } = await first.ask(ReqGDBuddyCreateRoomSchema, { roomRule }, RspGDBuddyRoomInfoSchema);
    first.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eTrainModeStartGame, roomNo });
    // Remembered so that the resumed deal can be told from a newly started one.
    const { playId } = await first.next(GuandanGameStartMsgSchema);
    await server.close();

    server = await startServer({ dataFolder: folder });
    // A new connection with the old credentials; it logs in without registering, so the account
    // must have been kept too.
    const client = Object.assign(await new TestClient(server).open(), { userId, password });
    await client.shakeHands();
    await client.logIn();
    client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eResumeGame });
    expect(await client.next(GuandanGameStartMsgSchema)).toMatchObject({ type: 1, playId, roomId: roomNo });
    client.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eReturnMyRoomInfo });
    expect(await client.next(RspGDBuddyRoomInfoSchema)).toMatchObject({
      roomNo,
      roomPlayers: { length: guests },
    });
    // Looks at the room's last table: index 0 for 4 guests, 1 for 8.
    expect(server.rooms.houseOf(roomNo, guests / 4 - 1)?.table?.isOver).toBe(false);
    await server.close();
  },
);
