import type { Server } from "node:http";
import type { Listener } from "./page";
import { serveFiles } from "./static";

/** Pictures and sounds are no part of the page's source. */
const made = /^\/(art\/.+\.webp|sound\/.+)$/;

/** What the page is built of, and those of the tests and measurements. Nobody on the network reads the accounts. */
const SOURCES = ["index.html", "art", "src", "generated", "node_modules", "test", "bench"];

/** While developing, the page is built as it is asked for and follows every change of the source. */
export async function serveLive(server: Server): Promise<Listener> {
  const { createServer } = await import("vite");
  const vite = await createServer({
    logLevel: "warn",
    // As in a build: the tests' pages take some of the server's content, which asks for its settings.
    define: { "process.env": {} },
    server: { middlewareMode: true, ws: { server }, fs: { allow: SOURCES } },
  });
  server.on("close", () => vite.close());
  const files = serveFiles();
  return (request, response) => {
    if (made.test(request.url ?? "")) return files(request, response);
    vite.middlewares(request, response, () => response.writeHead(404).end());
  };
}
