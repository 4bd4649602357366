import type { IncomingMessage, ServerResponse } from "node:http";
import type { Services } from "../Services";
import { later } from "../store/Later";
import { type Listener, type Page, type Reply, text } from "./page";

/**
 * Serves what the client asks of the operator's web service and of the resource server, and leaves every other address
 * to somebody else. Whatever a request does, the server goes on.
 */
export function servePages(pages: readonly Page[], services: Services, others: Listener): Listener {
  const { store } = services;
  return async (request, response) => {
    const [path = "", query] = (request.url ?? "").split(/\?(.*)/s);
    const page = pages.find(([address]) => address.test(path));
    try {
      if (!page) {
        const served = async () => others(request, response);
        return await store.transactions("A file", () => later(served(), () => undefined));
      }
      const [address, show] = page;
      const parts = address.exec(path)?.slice(1) ?? [];
      const asked = { query: new URLSearchParams(query), request, services };
      const reply = await store.transactions(`A page (${address})`, () => show(parts, asked));
      await store.turnEnd();
      send(reply ?? text("", 404), request, response);
    } catch {
      response.writeHead(500).end();
    }
  };
}

function send(
  { status = 200, type, body, maxAge }: Reply,
  { method }: IncomingMessage,
  response: ServerResponse,
) {
  response.writeHead(status, {
    "content-type": type,
    "cache-control": maxAge ? `public, max-age=${maxAge}` : "no-cache",
    "x-content-type-options": "nosniff",
    vary: "origin",
  });
  response.end(method === "HEAD" ? undefined : body);
}
