/*
 * Floods a server with 5000 arbitrary requests from one client while a second one keeps asking for
 * the time. Afterwards the frames that the first client received go through a ledger, whose
 * balance must account for every change of his gold.
 */
import { expect, vi } from "vitest";
import { SysTimeSchema } from "../src/wire/messages";
import { Ledger, sendAny } from "./anyRequest.fixture";
import { seeded } from "./random";
import { openDealsIn } from "./table/OpenDeal";
import { test as base } from "./testServer";

const test = base.extend("options", { hurries: true, seed: 1 });

test("whatever a client sends, the server goes on, hears the others, and gives no gold for nothing", async ({
  server,
  join,
}) => {
  const complaints = vi.spyOn(console, "error");
  const random = seeded(1);
  const [wild, calm] = [await join(), await join()];
  const player = server.players.get(wild.userId)!;
  const { gold } = player.account;
  for (let sent = 0; sent < 5000; sent++) {
    const known = { playId: server.tables.find(player)?.table.playId ?? 1, zoneAdaptID: 101 };
    sendAny(wild, known, random);
    if (sent % 2) await calm.ask(SysTimeSchema, {}, SysTimeSchema);
  }

  const ledger = new Ledger(wild.userId);
  const goesOn = (playId: number) => !!openDealsIn(server.store).get(playId);
  await vi.waitFor(() => {
    // Taking the frames out matters, as this callback is retried: the ledger outlives each
    // attempt, so a frame left in the list would be counted twice.
    for (const frame of wild.received.splice(0)) ledger.enter(frame);
    expect(ledger.deals).toBeGreaterThan(0);
    expect(player.account.gold).toBe(gold + ledger.balance(goesOn));
  });
  expect(complaints).not.toHaveBeenCalled();
});
