/*
 * Leaves a deal open in a data folder and starts a server on the same folder again, to see what
 * becomes of the deal and the player's gold. In between, the stored deal is changed or taking it
 * up is made to fail. A deal that can go on is resumed with its tax paid once; otherwise the tax
 * comes back and the deal is gone.
 */
import { expect, vi } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import { GuandanGameStartMsgSchema, ReqLobbyMsgSchema } from "../../src/wire/messages";
import { type ServerOptions, startServer } from "../start";
import { test as base } from "../store/folder.fixture";
import { TestClient } from "../TestClient";
import { type OpenDeal, openDealsIn } from "./OpenDeal";
import { Table } from "./Table";

const ZONE = 101;

/**
 * Each server started within a test shares the folder, which alone carries accounts and open deals
 * from one to the next.
 */
const test = base.extend("serve", ({ folder }) => (options: ServerOptions = {}) => {
  return startServer({ dataFolder: folder, hurries: true, ...options });
});

test.for<[string, (stored: OpenDeal) => object, boolean]>([
  ["goes on", (stored) => stored, true],
  ["of an older server goes on", ({ series, ...stored }) => ({ ...stored, match: series }), true],
  ["of an unknown form is paid back", (stored) => ({ ...stored, deal: {} }), false],
  ["whose room is closed is paid back", (stored) => ({ ...stored, zone: 999 }), false],
])("an open deal %s when the server starts again", async ([, change, goesOn], { serve }) => {
  let server = await serve();
  let client = await new TestClient(server).open();
  await client.shakeHands();
  await client.register();
  await client.logIn();
  const { userId, password } = client;
  // Read before the search, so it still includes the tax.
  const { gold } = server.accounts.get(userId)!;
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: ZONE };
  const { playId, gameZoneInfo } = await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  const openDeals = openDealsIn(server.store);
  // Written while the first server still has its store open; the next one finds the changed form.
  openDeals.set(playId, change(openDeals.get(playId)!) as OpenDeal);
  await server.close();

  // The second start shows that a deal taken up once can be taken up again, and that one paid back
  // isn't paid back twice.
  for (let starts = 0; starts < 2; starts++) {
    server = await serve();
    client = Object.assign(await new TestClient(server).open(), { userId, password });
    await client.shakeHands();
    await client.logIn();
    client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eResumeGame });
    // Where the deal is gone no start message comes, and the wait itself has to fail.
    const answer = client.next(GuandanGameStartMsgSchema);
    if (goesOn) expect(await answer).toMatchObject({ type: 1, playId });
    else await expect(answer).rejects.toThrow();
    expect(server.accounts.get(userId)!.gold).toBe(goesOn ? gold - gameZoneInfo!.tax : gold);
    await server.close();
  }
});

test("an open deal with which the server can't go on, for whatever reason, lets it start, and is paid back", async ({
  serve,
}) => {
  const server = await serve();
  const client = await new TestClient(server).open();
  await client.shakeHands();
  const { userId } = await client.register();
  await client.logIn();
  const { gold } = server.accounts.get(userId)!;
  const search = { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: ZONE };
  await client.ask(ReqLobbyMsgSchema, search, GuandanGameStartMsgSchema);
  await server.close();

  // The mistake made below is expected to be logged, so the log is kept quiet.
  vi.spyOn(console, "error").mockReturnValue();
  // The stored deal is left valid; replacing the method on the prototype makes every table fail,
  // whatever its contents.
  vi.spyOn(Table.prototype, "takeUp").mockImplementation(() => {
    throw new Error("A mistake");
  });
  const next = await serve();
  // A second passes before the check, so work put off until after the start counts too.
  next.clock.skip(1000);
  // Gold alone wouldn't do: a deal left in the store would be found again at the next start.
  expect([next.accounts.get(userId)!.gold, openDealsIn(next.store).all()]).toEqual([gold, []]);
  await next.close();
});
