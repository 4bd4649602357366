import { fork, type Serializable } from "node:child_process";
import { once } from "node:events";
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import type { Accounts } from "../server/accounts/Accounts";
import { startServer } from "../server/start";
import { TestClient } from "../server/TestClient";
import { SysTimeSchema } from "../src/wire/messages";
import type { Login } from "./crowd/players";
import type { Report } from "./report";

const PLAYERS = 1000;
const HEARTBEAT = 20_000;
const HOUR = 60 * 60 * 1000;

setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

/** What the server holds on to, in MB. */
function memory() {
  collectGarbage();
  const { heapUsed, external } = process.memoryUsage();
  return (heapUsed + external) / 1e6;
}

/** What a thousand players cost who stand in the hall and do nothing. */
export default async function server(report: Report) {
  const server = await startServer();
  const empty = memory();

  const crowd = fork("bench/crowd/players.ts", [server.address]);
  const tell = async (word: Serializable) => {
    crowd.send(word);
    await once(crowd, "message");
  };
  const beat = async () => {
    await tell("beat");
    server.clock.skip(HEARTBEAT);
  };
  await tell(await Promise.all(Array.from({ length: PLAYERS }, () => register(server.accounts))));
  for (let time = 0; time < 5 * 60_000; time += HEARTBEAT) await beat();
  const full = memory();
  report(`memory for ${PLAYERS} idle players`, full - empty, "MB", 50);

  for (let time = 0; time < HOUR; time += HEARTBEAT) await beat();
  report("and what an hour adds", Math.max(0, memory() - full), "MB", 2);

  const client = await new TestClient(server).open();
  await client.shakeHands();
  const times: number[] = [];
  for (let i = 0; i < 1000; i++) {
    const start = performance.now();
    await client.ask(SysTimeSchema, {}, SysTimeSchema);
    times.push(performance.now() - start);
  }
  report("answer among them, 99th percentile", times.sort((a, b) => a - b)[990]!, "ms", 10);

  crowd.kill();
  await server.close();
}

async function register(accounts: Accounts): Promise<Login> {
  const { account, password } = await accounts.register({});
  return { userId: account.id, password };
}
