import type { Socket } from "node:net";
import type { Listener } from "./page";

/** Browsers ask once on a line, and wait. */
const MOST_WAITING = 16;

/** Answers what comes on one line one after the other: who doesn't read an answer gets no second one. */
export function oneByOne(answer: Listener): Listener {
  const lines = new WeakMap<Socket, (() => unknown)[]>();
  return (request, response) => {
    const { socket } = request;
    const line = lines.get(socket) ?? [];
    lines.set(socket, line);
    line.push(() => answer(request, response));
    response.on("close", () => {
      line.shift();
      if (!socket.destroyed) line[0]?.();
    });
    if (line.length > MOST_WAITING) socket.destroy();
    else if (line.length === 1) line[0]!();
  };
}
