import { expect } from "vitest";
import { EInstMatchReqType, EMatchSignType } from "../../../src/wire/matches";
import { ReqInstMatchDataSchema } from "../../../src/wire/messages";
import { test as base } from "../../testServer";
import { openFor, passUntil, playToTheEnd, SECOND_MS } from "./match.fixture";
import { tableOf } from "./Play";

/** Only the test lets time pass. */
const test = base.extend("options", { hurries: true, seed: 1 });

const { eQuitMatch } = EInstMatchReqType;

test("who has played all his deals keeps his place, and his partner too, whatever he plays next", async ({
  server,
  join,
}) => {
  const clients = [await join(), await join()];
  const ids = clients.map(({ userId }) => userId);
  const before = ids.map((id) => server.accounts.get(id)!.gold);
  const teams = { signType: EMatchSignType.eTeam, rounds: 1, robots: 14 };
  const first = openFor(server, ids, { ...teams, name: "双人赛" });
  passUntil(server, () => !!first.play);
  const { tables, contenders } = first.play!;
  const own = tableOf(first.play!, ids[0]!)!;
  for (const table of tables) if (table !== own) table.due! += 60 * 60 * SECOND_MS;
  passUntil(server, () => own.deals === 1);

  const quit = { type: eQuitMatch, matchId: first.plan.matchId, instMatchId: first.id };
  clients[0]!.send(ReqInstMatchDataSchema, quit);
  await clients[0]!.resultOf(ReqInstMatchDataSchema, { type: EInstMatchReqType.eLeaveWatchTable });
  const next = openFor(server, ids, { ...teams, matchId: 901 });
  passUntil(server, () => next.stage !== "gathers");
  expect([contenders[0]!.place, next.entries.length]).toEqual([undefined, 1]);
  for (const contest of [first, next]) playToTheEnd(server, contest);
  expect(ids.map((id, i) => server.accounts.get(id)!.gold - before[i]!)).toEqual([2000, 2000]);
});
