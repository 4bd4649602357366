import { fork } from "node:child_process";
import { once } from "node:events";

/** A process that waits for the folder on which to serve, and can be killed at any moment. */
export class KillableServer {
  private readonly process = fork("server/killable.ts", { execArgv: ["--import", "tsx"] });
  private readonly ended = once(this.process, "exit");

  async start(dataFolder: string, speed = 1): Promise<string> {
    this.process.send({ dataFolder, speed });
    const [address] = await once(this.process, "message");
    return address;
  }

  async kill() {
    this.process.kill("SIGKILL");
    await this.ended;
  }
}
