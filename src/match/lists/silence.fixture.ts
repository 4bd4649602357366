import { vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { kl } from "../../core/kl";
import { calendar } from "../../core/utils/dates";
import { clock } from "../../engine";
import { MagicProxy } from "../../net/MagicProxy";
import { OtherMsgProxy } from "../../net/OtherMsgProxy";
import { GuandanMatchProxy } from "../GuandanMatchProxy";

/** A session at noon in which nobody answers: `ask` hears the name and the arguments of every request. */
export async function beginSilence() {
  vi.useFakeTimers({ now: calendar.parse("2027-01-01 12:00")!, toFake: ["Date"] });
  const session = await newPopLayer();
  const ask = vi.fn();
  Object.assign(kl, {
    NET: {
      GUANDAN_MATCH_PROXY: overheard(new GuandanMatchProxy(), ask),
      MAGIC_PROXY: overheard(new MagicProxy(), ask),
      OTHERMSG_PROXY: overheard(new OtherMsgProxy(), ask),
    },
  });
  return { ...session, ask };
}

type Request = (...args: unknown[]) => unknown;

/** The proxy as it is, while `ask` hears the name and the arguments of whatever is called. */
const overheard = <P extends object>(proxy: P, ask: (name: string, ...args: unknown[]) => void) =>
  new Proxy(proxy, {
    get:
      (_, name: keyof P & string) =>
      (...args: unknown[]) => {
        ask(name, ...args);
        return Reflect.apply(proxy[name] as Request, proxy, args);
      },
  });

/** Real and game time together, and all that promises have to do. */
export async function wait(seconds: number) {
  for (let i = 0; i < seconds * 2; i++) {
    vi.advanceTimersByTime(500);
    clock.advance(0.5, 0.5);
    await new Promise((done) => setImmediate(done));
  }
}
