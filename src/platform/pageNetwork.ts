/*
 * Connects the game through what a browser offers: a WebSocket for binary messages, fetch for
 * single requests, and the events for going online and offline. A socket reports through the
 * caller's events and a request through a promise, and both come with a way to stop them.
 */
import type { Network, ReplyData } from "./Platform";

const READERS: { [Kind in keyof ReplyData]: (response: Response) => Promise<ReplyData[Kind]> } = {
  text: (response) => response.text(),
  bytes: (response) => response.arrayBuffer(),
};

/** As browsers have it. */
export const pageNetwork: Network = {
  get isOnline() {
    // Only a plain false means offline, so a browser that tells nothing counts as online.
    return navigator.onLine !== false;
  },
  watch(heard) {
    globalThis.addEventListener?.("online", () => heard(true));
    globalThis.addEventListener?.("offline", () => heard(false));
  },
  open(address, events) {
    const socket = new WebSocket(address);
    socket.binaryType = "arraybuffer";
    socket.onopen = () => events.opened();
    socket.onmessage = ({ data }) => events.received(new Uint8Array(data));
    socket.onclose = ({ code }) => events.closed(code);
    socket.onerror = () => events.failed("no connection");
    return {
      send: (bytes) => socket.send(bytes),
      close() {
        // The handlers go first, so that a close from this side isn't reported as closed or
        // failed.
        socket.onopen = socket.onmessage = socket.onclose = socket.onerror = null;
        socket.close();
      },
    };
  },
  request(url, kind, { headers, body } = {}) {
    const stop = new AbortController();
    const ask = async () => {
      const method = body === undefined ? "GET" : "POST";
      const response = await fetch(url, { method, body, headers, signal: stop.signal });
      const { status } = response;
      // Any other status is an answer without data, not an error. The promise rejects when fetch
      // or the reading fails, as it does after stop.
      return status === 200 ? { status, data: await READERS[kind](response) } : { status };
    };
    return { answer: ask(), stop: () => stop.abort() };
  },
};
