import { type Mock, vi } from "vitest";
import { usePlatform } from "../../src/platform";

type Wx = Record<string, Mock>;

/** A mini game's platform that notes what it is asked, and answers what a test has it answer. */
export function standInForWx() {
  const wx = new Proxy<Wx>({}, { get: (calls, name: string) => (calls[name] ??= vi.fn()) });
  usePlatform({ kind: "minigame", miniGame: wx as never });
  /** What the platform was given last under this name: a handler, or options with their ends. */
  const given = (name: string) => wx[name]!.mock.lastCall?.[0];
  return { wx, given };
}
