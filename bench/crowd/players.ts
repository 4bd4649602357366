/*
 * Logs the given players in one after another and keeps them all connected from this one process.
 * A message from the parent is answered with a single one, "in" after the logins and "beaten"
 * after a round of heartbeats, so the parent can wait for the answer before it sends its next
 * word.
 */
import { once } from "node:events";
import type { Login } from "../../server/DealPlayer";
import { TestClient } from "../../server/TestClient";
import {
  HeartSchema,
  ReqGameZoneSchema,
  ReqMagicInfoSchema,
  ReqStoreMagicListSchema,
  RespGameZoneListSchema,
  RespStoreMagicListSchema,
  RespUserMagicListSchema,
} from "../../src/wire/messages";

/**
 * Players in a process of their own. The parent's first word is who they are; each further one is a heartbeat of
 * them all.
 */
const address = process.argv[2] ?? "";
const [logins] = (await once(process, "message")) as [Login[]];
const players: TestClient[] = [];
for (const login of logins) players.push(await enter(login));
process.send?.("in");

process.on("message", async () => {
  // Emptied before each round, so that what came since the last beat does not pile up over a long
  // run.
  for (const player of players) player.received.length = 0;
  await Promise.all(players.map((player) => player.ask(HeartSchema, {}, HeartSchema)));
  process.send?.("beaten");
});

async function enter(login: Login) {
  const player = await new TestClient({ address }).open();
  await player.shakeHands();
  Object.assign(player, login);
  await player.logIn();
  await player.ask(ReqMagicInfoSchema, { type: 1 }, RespUserMagicListSchema);
  await player.ask(ReqStoreMagicListSchema, { storeType: 1001 }, RespStoreMagicListSchema);
  await player.ask(ReqGameZoneSchema, {}, RespGameZoneListSchema);
  return player;
}
