import http from "node:http";
import net from "node:net";
import { type Duplex, duplexPair } from "node:stream";
import { buffer } from "node:stream/consumers";
import { vi } from "vitest";

interface Server {
  hear(line: Duplex): void;
}

/** By so many turns of the event loop an answer has left the server, or there is none. */
const LONGEST_THOUGHT = 4;

/** Whether anybody has said something since this was last asked. */
let isBusy = false;

/**
 * Whoever calls the server speaks to it within the process. A network brings things now in this order and now in that,
 * and no journey could be made twice.
 */
export function speakDirectly(server: Server) {
  const call = () => lineTo(server);
  vi.spyOn(net, "connect").mockImplementation(call as unknown as typeof net.connect);
  vi.stubGlobal("fetch", (url: string, options?: RequestInit) => fetchBy(call, url, options));
}

/** Lets everybody say and hear all that there is, while no time passes. */
export async function hearAll() {
  for (let silence = 0; silence < LONGEST_THOUGHT; silence++) {
    await new Promise(setImmediate);
    if (isBusy) silence = 0;
    isBusy = false;
  }
}

function lineTo(server: Server): Duplex {
  const [near, far] = duplexPair();
  join(near, far);
  join(far, near);
  server.hear(Object.assign(far, { remoteAddress: "127.0.0.1" }));
  return near;
}

function join(end: Duplex, other: Duplex) {
  const write = end._write;
  end._write = (...said) => {
    isBusy = true;
    write.apply(end, said);
  };
  end.on("close", () => other.destroy());
  end.on("error", () => {});
}

function fetchBy(call: () => Duplex, url: string, { method, body, headers }: RequestInit = {}) {
  return new Promise<Response>((answer, fail) => {
    const options = { method, headers: headers as Record<string, string>, createConnection: call };
    const request = http.request(url, options, async (response) => {
      answer(new Response(await buffer(response), { status: response.statusCode }));
    });
    request.on("error", fail);
    request.end(body);
  });
}
