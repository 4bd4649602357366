import type { Network } from "./Platform";

/** As browsers have it. */
export const pageNetwork: Network = {
  get isOnline() {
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
        socket.onopen = socket.onmessage = socket.onclose = socket.onerror = null;
        socket.close();
      },
    };
  },
};
