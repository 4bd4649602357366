/*
 * Checks that a closed account leaves no trace, on the disk or with other players. The first test
 * runs a server on a real folder, fills an account with texts that are easy to find, and searches
 * the raw bytes of all files before and after. The other two close accounts in the middle of a
 * match's business: one called away from a running deal, one signed up together with a friend.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { ELobbyReqType } from "../../src/wire/hall";
import { EMatchNoticeType } from "../../src/wire/matches";
import {
  GeneralMsgSchema,
  GuandanGameStartMsgSchema,
  ReqLobbyMsgSchema,
  ReqUserInfoSchema,
  RspGDMatchNoticeSchema,
} from "../../src/wire/messages";
import { test } from "../../test/folder";
import { enterWinner } from "../lottery/winners";
import { openFor, passUntil } from "../matches/play/match.fixture";
import { bindPhone, newCode } from "../players/phone";
import { startServer } from "../start";
import { TestClient } from "../TestClient";
import { test as online } from "../testServer";

/** Long enough for pages of its own. */
const ADDRESS = "淮安市清江浦区水门桥".repeat(600);
const [NAME, PHONE, FACE] = ["江淮小王子", "13812345678", "a face"];

test("who deletes his account leaves nothing of himself on the disk", async ({ folder }) => {
  // Names the files that hold the text anywhere in their bytes, so it also finds remains that the
  // database no longer counts as records.
  const filesWith = (text: string) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && readFileSync(join(entry.parentPath, entry.name)).includes(text))
      .map(({ name }) => name);

  const server = await startServer({ dataFolder: folder, hurries: true });
  const client = await new TestClient(server).open();
  await client.shakeHands();
  await client.register();
  await client.logIn();
  const player = server.players.get(client.userId)!;
  player.account.nickname = NAME;
  // The address lies inside a JSON text within an item: 10 characters 600 times over, which is
  // 18,000 bytes in UTF-8.
  player.account.items.push({ id: 9, item: 9, count: 1, form: JSON.stringify({ addr: ADDRESS }) });
  bindPhone(player, PHONE, newCode(player, PHONE), server);
  await server.heads.save(player.id, Buffer.from(FACE));
  enterWinner(server.store, { userId: player.id, point: 888 });
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
  await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  // What was changed has to be written before the files are searched.
  await server.store.turnEnd();
  // Each text must be found now, or finding none at the end would prove nothing. Of the address
  // three repeats are enough, as the whole may be split over several pages.
  for (const text of [NAME, PHONE, ADDRESS.slice(0, 30), FACE]) expect(filesWith(text)).toHaveLength(1);

  client.send(ReqUserInfoSchema, { reqType: EUserInfoReqType.eLogoffAccount });
  await client.next(GeneralMsgSchema);
  // The rest of a deal, if robots went on with it.
  server.clock.skip(3_600_000);
  for (const kind of ["open deals", "games"]) expect(server.store.records(kind).all()).toEqual([]);
  // What was still on its way.
  await server.heads.propose(player.id, Buffer.from(FACE));
  // The files are searched only after the server has closed, so that nothing is written after the
  // look.
  await server.close();
  for (const text of [NAME, PHONE, ADDRESS.slice(0, 30), FACE]) expect(filesWith(text)).toEqual([]);
});

const closeAccount = (client: TestClient) => {
  client.send(ReqUserInfoSchema, { reqType: EUserInfoReqType.eLogoffAccount });
  // Done when the server has cut the connection, which closeAccount on the server does before it
  // drops the matches, games and account.
  return client.closed();
};

online(
  "nothing stays of a deal from which a match has called away who then deletes his account",
  async ({ server, join }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 };
    const { playId } = await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
    openFor(server, [client.userId]);
    // The match has called him once the table at which he is found plays another deal than the
    // first.
    passUntil(server, () => server.tables.find(player)?.table.playId !== playId);
    // He now has a place in both deals, the one he left and that of the match, and closing has to
    // clear both.
    expect(server.tables.placesOf(player)).toHaveLength(2);

    await closeAccount(client);
    // An hour is time enough for robots to finish what he left. A deal that ends then must not be
    // stored for an account that is gone.
    server.clock.skip(3_600_000);
    expect(server.store.records("games").all()).toEqual([]);
  },
);

online(
  "who deletes his account leaves no friend alone in a match that begins later",
  async ({ server, join }) => {
    const [friend, leaver] = [await join(), await join()];
    const contest = openFor(server, [friend.userId, leaver.userId], { signType: 2 });
    await closeAccount(leaver);
    // The friend is told that the entry is withdrawn, and doesn't find out only when the match
    // begins.
    expect(await friend.next(RspGDMatchNoticeSchema)).toMatchObject({
      type: EMatchNoticeType.eIM_QuitSignUp,
    });
    // Empty means that the friend's own entry has gone with the leaver's.
    expect(contest.entries).toEqual([]);
  },
);
