import { vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { kl } from "../../core/kl";
import { clock } from "../../engine";

/** A session at noon in which nobody answers: `ask` hears the name and the arguments of every request. */
export async function beginSilence() {
  vi.useFakeTimers({ now: new Date("2027-01-01T12:00:00"), toFake: ["Date"] });
  const session = await newPopLayer();
  const ask = vi.fn();
  const proxy = new Proxy(
    {},
    {
      get:
        (_, name) =>
        (...args: unknown[]) =>
          ask(name, ...args),
    },
  );
  Object.assign(kl, { NET: { GUANDAN_MATCH_PROXY: proxy } });
  return { ...session, ask };
}

/** Real and game time together, and all that promises have to do. */
export async function wait(seconds: number) {
  for (let i = 0; i < seconds * 2; i++) {
    vi.advanceTimersByTime(500);
    clock.advance(0.5, 0.5);
    await new Promise((done) => setImmediate(done));
  }
}
