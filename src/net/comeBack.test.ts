/*
 * Checks what a player hears, and what he asks the server, once he is back from the background or
 * his line has lagged. The server sends its messages while the client's consumption is paused or
 * its frames are held up, and `listen` notes by short names what is handed on in the end. The
 * tests of a lagging line put `intercept` in place before `sitDown` logs in, and then count the
 * requests for the deal as it stands.
 */
import type { DescMessage } from "@bufbuild/protobuf";
import { expect, vi } from "vitest";
import type { Players } from "../../server/players/Players";
import { startMessage } from "../../test/unit/deal";
import { logIn, pass, test, until } from "../../test/unit/online";
import { GameStartData } from "../cards/GameStartData";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { platform } from "../platform";
import { headOf, unwrap } from "../wire/envelope";
import { ELobbyReqType } from "../wire/hall";
import {
  GameZoneChatMsgSchema,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  GuandanPlayCardSchema,
  InteracMagicMsgSchema,
  RollMsgSchema,
} from "../wire/messages";
import { RESUMED } from "../wire/table";
import { toNetEvent } from "./toNetEvent";

/**
 * `table` in the rows below is missing here: it is a `cards` message of type `RESUMED`.
 */
const KINDS: Record<string, DescMessage> = {
  letter: RollMsgSchema,
  phrase: GameZoneChatMsgSchema,
  egg: InteracMagicMsgSchema,
  cards: GuandanGameStartMsgSchema,
  play: GuandanPlayCardSchema,
  end: GuandanGameOverMsgSchema,
};

/** A deal as it stands. */
const TABLE = { type: RESUMED };

/** What of these is handed on, in its order. A deal that is told as it stands is marked. */
function listen() {
  const heard: string[] = [];
  for (const [name, schema] of Object.entries(KINDS)) {
    EventMgr.on(toNetEvent(headOf(schema)), (message) => {
      // Read on arrival, so a deal sent as `cards` is noted as `table` if it was marked `RESUMED`
      // while it waited.
      const isShown = (unwrap(message) as GuandanGameStartMsg).type === RESUMED && name === "cards";
      heard.push(isShown ? "table" : name);
    });
  }
  return heard;
}

test.for([
  ["letters arrive, and phrases are over", "phrase letter egg letter", "letter letter"],
  [
    "of a deal that has ended meanwhile the end is told",
    "cards play phrase letter play end letter",
    "table letter end letter",
  ],
  ["of several the last", "cards play end letter cards play end", "letter table end"],
  ["a deal that begins is dealt", "phrase cards", "cards"],
  [
    "of one that is shown as it stands the rest is told",
    "letter play table letter play",
    "letter table letter play",
  ],
] as const)("back in sight, %s", async ([_, said, expected], { server, net: __ }) => {
  await logIn();
  await pass(1);
  const heard = listen();
  // All that follows has to pile up first, so that it is sifted as one backlog. In the second row
  // the plays and the phrase go, and because the deal's end waits too, `cards` is heard as
  // `table`.
  kl.NET.pauseMsgConsume("background");
  const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  for (const name of said.split(" ")) {
    if (name === "table") player.send(GuandanGameStartMsgSchema, TABLE);
    else player.send(KINDS[name]!, {});
  }
  await pass(1);
  kl.NET.resumeMsgConsume("background");
  await until(() => heard.length >= expected.split(" ").length);
  // Time for what should not come: the wait before ends as soon as enough has been heard.
  await pass(0.5);
  expect(heard.join(" ")).toBe(expected);
});

test("after a night, nobody waits for thousands of letters before he hears an answer", async ({
  server,
  net,
}) => {
  await logIn();
  await pass(1);
  const heard = listen();
  kl.NET.pauseMsgConsume("background");
  const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  for (let letter = 0; letter < 3000; letter++) player.send(RollMsgSchema, {});
  await until(() => net.waiting.length >= 3000);
  kl.NET.resumeMsgConsume("background");
  const answer = vi.fn();
  EventMgr.on(EventDefs.User.user_info_guandan, answer);
  kl.NET.USER_PROXY.guandanUserInfoReq();
  await until(() => answer.mock.calls.length);
  // Counted when the answer is there: 50 letters went before it, and the other 2,950 don't hold it
  // up.
  expect(heard).toHaveLength(50);
});

/** Lets `take` have the frames before the client gets them. */
function intercept(take: (frame: Uint8Array, pass: (frame: Uint8Array) => void) => void) {
  // Kept from before the spy, which would otherwise call itself. Only connections opened from now
  // on go through `take`.
  const { open } = platform.network;
  vi.spyOn(platform.network, "open").mockImplementation((address, events) =>
    open(address, { ...events, received: (frame) => take(frame, events.received) }),
  );
}

/** The player is in the middle of a deal. */
async function sitDown({ players }: { players: Players }) {
  await logIn();
  await pass(1);
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  GAME_DATA.startData = new GameStartData(startMessage());
  const lobbyReq = vi.spyOn(kl.NET.LOBBY_PROXY, "lobbyReq");
  const heard = listen();
  const player = players.get(USER_DATA.userID)!;
  return { player, lobbyReq, heard };
}

test("after a line has stood still, who sits at a table asks how it stands", async ({ server, net: _ }) => {
  const held: (() => void)[] = [];
  let isStill = false;
  intercept((frame, pass) => (isStill ? held.push(() => pass(frame)) : pass(frame)));
  const { player, lobbyReq, heard } = await sitDown(server);

  player.send(GuandanPlayCardSchema, {});
  await until(() => heard.length === 1);
  expect(lobbyReq).not.toHaveBeenCalled();

  isStill = true;
  player.send(GuandanPlayCardSchema, {});
  player.send(RollMsgSchema, {});
  await until(() => held.length === 2);
  isStill = false;
  // Bound before the spy takes its place. With 7000 ms added, the two held frames seem to have
  // been under way that long.
  const now = performance.now.bind(performance);
  vi.spyOn(performance, "now").mockImplementation(() => now() + 7000);
  for (const arrive of held) arrive();
  await until(() => heard.length === 2);
  // The first play came in time. The late one is left out, as the deal is asked for instead; the
  // letter isn't part of the deal and stays.
  expect(heard).toEqual(["play", "letter"]);
  expect(lobbyReq.mock.calls).toEqual([[ELobbyReqType.eResumeGame]]);
});

test("on a line that has become slow and stays so, he asks once", async ({ server, net: _ }) => {
  let delay = 0;
  intercept((frame, pass) => {
    const { buffer, byteOffset } = frame;
    const header = new DataView(buffer, byteOffset);
    // Changes the frame in place, so that it looks 1500 ms older once `delay` is set. Until then,
    // as during the login, nothing is taken off.
    header.setFloat64(5, header.getFloat64(5) - delay);
    pass(frame);
  });
  const { player, lobbyReq, heard } = await sitDown(server);
  delay = 1500;
  for (let plays = 0; plays < 4; plays++) {
    player.send(GuandanPlayCardSchema, {});
    await pass(1);
  }
  expect(lobbyReq.mock.calls).toEqual([[ELobbyReqType.eResumeGame]]);
  // One of the four plays is passed over along with the question; the other three, just as late,
  // are handed on and raise no new one.
  expect(heard).toEqual(["play", "play", "play"]);
});
