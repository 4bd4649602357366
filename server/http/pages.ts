import type { IncomingMessage, ServerResponse } from "node:http";
import type { Services } from "../Services";
import { type Listener, type Page, type Reply, text } from "./page";

/**
 * Serves what the client asks of the operator's web service and of the resource server, and leaves every other address
 * to somebody else. Whatever a request does, the server goes on.
 */
export function servePages(pages: readonly Page[], services: Services, others: Listener): Listener {
  return async (request, response) => {
    try {
      const [path = "", query] = (request.url ?? "").split(/\?(.*)/s);
      const page = pages.find(([address]) => address.test(path));
      if (!page) return await others(request, response);

      const [address, show] = page;
      const parts = address.exec(path)?.slice(1) ?? [];
      const asked = { query: new URLSearchParams(query), request, services };
      const reply = (await show(parts, asked)) ?? text("", 404);
      await services.store.turnEnd();
      send(reply, request, response);
    } catch (error) {
      console.error("A page failed", error);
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
