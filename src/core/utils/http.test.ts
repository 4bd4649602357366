/*
 * Runs the request functions against a local server that sends each body back, apart from a few
 * paths that fail or hang. The server listens before the first test and closes after the last. The
 * time-out cases move the engine's clock forward instead of waiting.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { Host } from "../../../test/Host";
import { clock } from "../../engine";
import { httpRequest, request, requestBytes, withoutQuery } from "./http";

class Echo extends Host {
  protected serve(incoming: IncomingMessage, answer: ServerResponse) {
    if (incoming.url === "/never") return;
    if (incoming.url === "/refused") answer.statusCode = 500;
    // A first piece goes out but the answer is never ended, so the time limit has to cover the
    // body as well as the wait for it.
    if (incoming.url === "/half") answer.write("the beginning");
    else incoming.pipe(answer);
  }
}
const echo = new Echo();
beforeAll(() => echo.listen());
afterAll(() => echo.close());

test("a reply comes with its status", async () => {
  expect(await request(`${echo.address}/echo`, { body: "掼蛋" })).toEqual([200, "掼蛋"]);
  const [status, bytes] = await requestBytes(`${echo.address}/echo`, { body: Uint8Array.of(1, 2) });
  expect([status, ...new Uint8Array(bytes as ArrayBuffer)]).toEqual([200, 1, 2]);
  expect(await request(`${echo.address}/refused`, { body: "anything" })).toEqual([500, "error!"]);
  expect(await request("http://127.0.0.1:1")).toEqual([0, "send error!"]);
});

test.each(["/never", "/half"])("waiting for %s ends once, with a time-out", async (path) => {
  const callback = vi.fn();
  httpRequest(echo.address + path, callback, { timeoutMs: 1000 });
  await new Promise((later) => setTimeout(later, 50));
  expect(callback).not.toHaveBeenCalled();
  clock.advance(2);
  // The answer passes through promises after the clock has moved, hence the wait. Comparing the
  // whole list of calls also proves that there was just one.
  await vi.waitFor(() => expect(callback.mock.calls).toEqual([[-1, "timeout"]]));
});

test("proofs and keys in a query stay out of the log", () => {
  expect(withoutQuery("https://host/page.jsp?password=x?y")).toBe("https://host/page.jsp");
});
