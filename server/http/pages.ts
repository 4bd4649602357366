import type { RequestListener } from "node:http";
import type { Services } from "../Services";
import { dressUpPages } from "./dressUp";
import { headPages } from "./heads";
import { helpPages } from "./help";
import { type Page, type Reply, text } from "./page";
import { picturePages } from "./pictures";

/** What the client asks of the operator's web service and of the resource server. */
const pages = [...helpPages, ...headPages, ...dressUpPages, ...picturePages];

/** Serves those pages, and leaves every other address to somebody else. */
export function servePages(services: Services, others: RequestListener): RequestListener {
  return async (request, response) => {
    const { pathname, searchParams: query } = new URL(request.url ?? "", "http://localhost");
    const page = pages.find(([address]) => address.test(pathname));
    if (!page) return others(request, response);

    const [address, show] = page;
    const parts = address.exec(pathname)?.slice(1) ?? [];
    const {
      status = 200,
      type,
      body,
      maxAge,
    } = await replyOf(() => show(parts, { query, request, services }));
    response.writeHead(status, {
      "content-type": type,
      "cache-control": maxAge ? `public, max-age=${maxAge}` : "no-cache",
      "x-content-type-options": "nosniff",
    });
    response.end(request.method === "HEAD" ? undefined : body);
  };
}

async function replyOf(show: () => ReturnType<Page[1]>): Promise<Reply> {
  try {
    return (await show()) ?? text("", 404);
  } catch (error) {
    console.error("A page failed", error);
    return text("", 500);
  }
}
