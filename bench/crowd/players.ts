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

/** Players in a process of their own: they enter the hall, then each word from the parent is one heartbeat of all. */
const [address = "", count] = process.argv.slice(2);
const AT_ONCE = 50;

const players: TestClient[] = [];
while (players.length < Number(count)) {
  players.push(...(await Promise.all(Array.from({ length: AT_ONCE }, enter))));
}
process.send?.("in");

process.on("message", async () => {
  for (const player of players) player.received.length = 0;
  await Promise.all(players.map((player) => player.ask(HeartSchema, {}, HeartSchema)));
  process.send?.("beaten");
});

async function enter() {
  const player = await new TestClient({ address }).open();
  await player.shakeHands();
  await player.register();
  await player.logIn();
  await player.ask(ReqMagicInfoSchema, { type: 1 }, RespUserMagicListSchema);
  await player.ask(ReqStoreMagicListSchema, { storeType: 1001 }, RespStoreMagicListSchema);
  await player.ask(ReqGameZoneSchema, {}, RespGameZoneListSchema);
  return player;
}
