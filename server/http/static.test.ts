/*
 * Asks a running test server for files over plain HTTP and looks at the status and headers: what
 * must stay hidden, how texts are compressed and what a browser may keep. The ask fixture sends
 * its path just as written, where a URL object would resolve the dots first. The test for shared
 * copies calls load directly, on a folder of its own.
 */
import { once } from "node:events";
import { writeFileSync } from "node:fs";
import { get, type IncomingMessage, type OutgoingHttpHeaders } from "node:http";
import { join } from "node:path";
import { expect } from "vitest";
import { atlases } from "../../generated/pictures";
import { emptyFolder } from "../../test/folder";
import { test as base } from "../testServer";
import { load } from "./static";

const test = base
  .extend("folder", emptyFolder)
  /** Asks as a rude client does: nobody tidies the path. */
  .extend("ask", ({ server }) => async (path: string, headers: OutgoingHttpHeaders = {}) => {
    const { port } = new URL(server.address);
    const [response]: IncomingMessage[] = await once(get({ port, path, headers }), "response");
    // Nobody looks at the body, but left unread it would keep its connection busy.
    response!.resume();
    return response!;
  });

// They fail at different steps: "/%" can't be decoded, "//etc/hosts.txt" resolves to a place
// outside its folder, and ".py" is not among the types.
test.for([
  "//",
  "/../package.json",
  "/sound/../package.json",
  "/sound/..%2fpackage.json",
  "/sound/%2e%2e/%2e%2e/etc/hosts.txt",
  "//etc/hosts.txt",
  "/sound/make/dsp.py",
  "/sound",
  "/%",
])("%s is not served", async (path, { ask }) => {
  expect((await ask(path)).statusCode).toBe(404);
});

test.for([
  ["gzip, deflate, br", "br"],
  ["gzip, deflate", "gzip"],
  ["identity", undefined],
])("to a browser that reads %s, texts come as %s", async ([accepted, encoding], { ask }) => {
  const { statusCode, headers } = await ask("/sound/CREDITS.txt?v=1", { "accept-encoding": accepted });
  expect([statusCode, headers["content-encoding"]]).toEqual([200, encoding]);
});

test("many who ask for a file at once share one copy", async ({ folder }) => {
  const path = join(folder, "page.html");
  writeFileSync(path, "<p>");
  const files = await Promise.all(Array.from({ length: 100 }, () => load(path)));
  // A Set compares objects by identity, so a size of 1 means that all 100 calls got the very same
  // object.
  expect(new Set(files).size).toBe(1);
});

test("what has not changed is not sent again, and hashed names are not even asked for", async ({ ask }) => {
  const first = await ask("/sound/win.mp3");
  expect(first.headers["content-type"]).toBe("audio/mpeg");
  const second = await ask("/sound/win.mp3", { "if-none-match": first.headers.etag });
  expect(second.statusCode).toBe(304);
  expect((await ask(`/${atlases.kit[0].files[0]}`)).headers["cache-control"]).toContain("immutable");
});
