/**
 * Gives the game the platform's socket and request calls on top of WebSocket and fetch. The
 * globals are taken when the module loads, because keepOnly later deletes them from the worker's
 * global scope. Both calls send their address through toServer, which swaps the host and keeps
 * path and query.
 */
const { AbortController, URL, WebSocket, fetch, location } = globalThis;

/** The game was built for the server of `npm start`; the test has its own. */
export const toServer = (url: string) => Object.assign(new URL(url), { host: location.host }).href;

export function connectSocket({ url }: { url: string }) {
  const socket = new WebSocket(toServer(url));
  // Without this, binary messages arrive as Blobs and not as the ArrayBuffer that onMessage
  // promises.
  socket.binaryType = "arraybuffer";
  return {
    onOpen: (heard: () => void) => socket.addEventListener("open", heard),
    onMessage: (heard: (message: { data: ArrayBuffer }) => void) => socket.addEventListener("message", heard),
    onClose: (heard: (end: { code: number }) => void) => socket.addEventListener("close", heard),
    onError: (heard: (error: unknown) => void) => socket.addEventListener("error", heard),
    send: ({ data }: { data: ArrayBuffer }) => socket.send(data),
    close: () => socket.close(),
  };
}

interface Request {
  url: string;
  method: string;
  header?: Record<string, string>;
  data?: string | ArrayBuffer;
  responseType: "text" | "arraybuffer";
  success(answer: { statusCode: number; data: unknown }): void;
  fail(error: unknown): void;
}

export function request({ url, method, header, data, responseType, success, fail }: Request) {
  const stop = new AbortController();
  const ask = async () => {
    const answer = await fetch(toServer(url), { method, headers: header, body: data, signal: stop.signal });
    const content = responseType === "text" ? answer.text() : answer.arrayBuffer();
    return { statusCode: answer.status, data: await content };
  };
  // A status such as 404 still goes to success; fail hears of a lost network, a broken body or an
  // abort.
  ask().then(success, fail);
  return { abort: () => stop.abort() };
}
