import { clock, logError } from "../engine";

export const RETRY_MS = 3000;

/** For what the game can't go on without: tries until it succeeds, however often the network fails. */
export async function patiently<T>(what: string, attempt: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await attempt();
    } catch (error) {
      logError(what, error);
      await clock.wait(RETRY_MS);
    }
  }
}
