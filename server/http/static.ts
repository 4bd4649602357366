/*
 * Answers GET and HEAD requests with files from a few folders. An address is first turned into a
 * path inside one of them, then its extension must be a known type, and then load supplies the
 * file with its etag and its compressed forms. What fails on the way ends as the same 404. Loaded
 * files are kept in one map for the whole process, by path and time of change.
 */
import { createHash } from "node:crypto";
import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, resolve, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { Listener } from "./page";

const project = resolve(import.meta.dirname, "../..");

/** The first whose address begins a path serves it. */
const foldersWith = (page: string) => [
  { address: "/art/", folder: join(project, "generated/art") },
  { address: "/sound/", folder: join(project, "sound") },
  { address: "/", folder: join(project, page) },
];
type Folders = ReturnType<typeof foldersWith>;

/** Anything else in the folders is not for the browser. */
const types: Record<string, { type: string; text?: boolean }> = {
  ".html": { type: "text/html; charset=utf-8", text: true },
  ".js": { type: "text/javascript; charset=utf-8", text: true },
  ".css": { type: "text/css; charset=utf-8", text: true },
  ".json": { type: "application/json", text: true },
  ".txt": { type: "text/plain; charset=utf-8", text: true },
  ".svg": { type: "image/svg+xml", text: true },
  ".webp": { type: "image/webp" },
  ".png": { type: "image/png" },
  ".mp3": { type: "audio/mpeg" },
};

const squeeze = {
  br: (body: Buffer) => promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (body: Buffer) => promisify(gzip)(body),
  identity: async (body: Buffer) => body,
};
type Encoding = keyof typeof squeeze;

/** Serves a built page, its pictures and its sounds. */
export function serveFiles(page = "dist"): Listener {
  const folders = foldersWith(page);
  return (request, response) => serveFrom(folders, request, response);
}

async function serveFrom(folders: Folders, request: IncomingMessage, response: ServerResponse) {
  if (request.method !== "GET" && request.method !== "HEAD") return response.writeHead(405).end();

  const path = locate(folders, request.url ?? "/");
  // Without a path the extension is empty, which no type has, so a bad address and an unknown type
  // both lead to the 404 below.
  const kind = types[extname(path ?? "")];
  const file = path && kind && (await load(path));
  if (!file) return response.writeHead(404).end();

  const headers = {
    "content-type": kind.type,
    "cache-control": hashed.test(path) ? "public, max-age=31536000, immutable" : "no-cache",
    "content-security-policy": "script-src 'self'; worker-src 'self' blob:",
    "x-content-type-options": "nosniff",
    vary: "accept-encoding, origin",
    etag: file.etag,
  };
  // This comes before any compression, so a browser whose copy is still good costs no more than a
  // look at the file's state.
  if (request.headers["if-none-match"] === file.etag) return response.writeHead(304, headers).end();

  const encoding = kind.text ? bestEncoding(request.headers["accept-encoding"]) : "identity";
  const body = await file.encoded(encoding);
  if (encoding !== "identity") response.setHeader("content-encoding", encoding);
  // The length is that of the encoded body. HEAD gets it too, though no body follows.
  response.writeHead(200, { ...headers, "content-length": body.length });
  response.end(request.method === "HEAD" ? undefined : body);
}

/** Names that the build makes from the content. */
const hashed = /[/.-][\w-]{8}\.(js|css|webp)$/;

/** The file behind an address, or nothing when it leads out of its folder. */
function locate(folders: Folders, url: string) {
  // The query goes before decoding, so that an encoded question mark stays part of the name.
  // Decoding comes before resolving, so that "%2e%2e" counts as "..".
  const path = decoded(url.replace(/[?#].*/, ""));
  const root = folders.find(({ address }) => path?.startsWith(address));
  if (!path || !root) return undefined;
  // An absolute rest replaces the folder altogether: "//etc/hosts.txt" leaves "/etc/hosts.txt"
  // after its first slash. The check below catches that as well as "..".
  const file = resolve(root.folder, path.slice(root.address.length) || "index.html");
  // Without the separator, a neighbour whose name only begins like the folder's, such as
  // "sound-old" beside "sound", would pass.
  return file.startsWith(root.folder + sep) ? file : undefined;
}

function decoded(path: string) {
  try {
    return decodeURIComponent(path);
  } catch {
    return undefined;
  }
}

type Loaded = { etag: string; encoded: (encoding: Encoding) => Promise<Buffer> };
const loaded = new Map<string, { modified: number; file: Promise<Loaded> }>();

/** Files are read and compressed once, however many ask at the same time, and again when they have changed. */
export async function load(path: string): Promise<Loaded | undefined> {
  const found = await stat(path).catch(() => undefined);
  if (!found?.isFile()) return undefined;
  const known = loaded.get(path);
  // Nothing is awaited between this look and the set below, so of many calls at once the first
  // stores its promise and the others find it, even while the file is still being read.
  if (known?.modified === found.mtimeMs) return known.file;
  const file = read(path);
  // A failed read is forgotten, so that the next request tries again. Those who wait for this one
  // still get its error.
  file.catch(() => loaded.delete(path));
  loaded.set(path, { modified: found.mtimeMs, file });
  return file;
}

async function read(path: string): Promise<Loaded> {
  const body = await readFile(path);
  const bodies: Partial<Record<Encoding, Promise<Buffer>>> = {};
  return {
    etag: `W/"${createHash("sha256").update(body).digest("base64url").slice(0, 16)}"`,
    encoded: (encoding) => {
      // The promise is stored, not its result, so requests that come during a compression share
      // it.
      bodies[encoding] ??= squeeze[encoding](body);
      return bodies[encoding];
    },
  };
}

function bestEncoding(accepted: string | string[] = ""): Encoding {
  if (accepted.includes("br")) return "br";
  return accepted.includes("gzip") ? "gzip" : "identity";
}
