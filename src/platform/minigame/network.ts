/*
 * Wraps the platform's sockets and requests in the game's `Network`. A socket's events pass
 * through a guard that falls silent once the game closes it, and a request is a promise with a
 * `stop` beside it. Whether the phone is online is known only from the changes it reports.
 */
import type { Network, ReplyData, WebReply, WebRequest } from "../Platform";
import type { MiniGameApi } from "./MiniGameApi";

export function networkOf(api: MiniGameApi): Network {
  // Holds until the first change is reported.
  let isOnline = true;
  api.onNetworkStatusChange(({ isConnected }) => {
    isOnline = isConnected;
  });
  return {
    get isOnline() {
      return isOnline;
    },
    watch: (heard) => api.onNetworkStatusChange(({ isConnected }) => heard(isConnected)),
    open(url, events) {
      const socket = api.connectSocket({ url });
      let isClosed = false;
      // Events may still arrive after `close`, and the one who closed must not hear them. This
      // includes `closed`, which is told only if the socket ends otherwise.
      const unlessClosed =
        <Args extends unknown[]>(tell: (...args: Args) => void) =>
        (...args: Args) => {
          if (!isClosed) tell(...args);
        };
      socket.onOpen(unlessClosed(events.opened));
      socket.onMessage(unlessClosed(({ data }) => events.received(new Uint8Array(data))));
      socket.onClose(unlessClosed(({ code }) => events.closed(code)));
      socket.onError(unlessClosed(events.failed));
      return {
        send: (bytes) => socket.send({ data: bufferOf(bytes) }),
        close() {
          isClosed = true;
          socket.close({});
        },
      };
    },
    request: (url, kind, request) => ask(api, url, kind, request),
  };
}

/** The bytes may be a part of a larger buffer. */
const bufferOf = (bytes: Uint8Array<ArrayBuffer>) => bytes.slice().buffer;

const RESPONSE_TYPES = { text: "text", bytes: "arraybuffer" } as const;

function ask<Kind extends keyof ReplyData>(
  api: MiniGameApi,
  url: string,
  kind: Kind,
  { headers, body }: WebRequest = {},
) {
  let stop = () => {};
  const answer = new Promise<WebReply<ReplyData[Kind]>>((resolve, fail) => {
    const task = api.request<ReplyData[Kind]>({
      url,
      method: body === undefined ? "GET" : "POST",
      header: headers,
      // Only pages have forms.
      data: body instanceof Uint8Array ? bufferOf(body) : (body as string | undefined),
      responseType: RESPONSE_TYPES[kind],
      dataType: "text",
      // An answer with another status, such as 404, is no failure: it resolves with the status and
      // without data.
      success: ({ statusCode: status, data }) => resolve(status === 200 ? { status, data } : { status }),
      fail,
    });
    stop = () => {
      task.abort();
      // Rejects here without waiting for the platform to report the abort. If the answer has
      // already come, this changes nothing, since a promise settles once.
      fail(new Error("stopped"));
    };
  });
  return { answer, stop };
}
