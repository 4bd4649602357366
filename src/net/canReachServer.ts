/*
 * Opens a socket to the server's address, closes it as soon as it has opened, failed or run out of
 * time, and resolves to whether it opened.
 */
import { NetAddress } from "../core/NetAddress";
import { clock } from "../engine";
import { platform } from "../platform";
import { OPENING_MS } from "./Connection";

/** Tries the way to the game server, and leaves it at that. */
export function canReachServer(): Promise<boolean> {
  const { network } = platform;
  if (!network.isOnline) return Promise.resolve(false);
  return new Promise((resolve) => {
    // Should a second event get here, the result stands: a promise keeps its first.
    const end = (isThere: boolean) => {
      timer.cancel();
      socket.close();
      resolve(isThere);
    };
    const timer = clock.after(OPENING_MS, () => end(false));
    const socket = network.open(NetAddress.instance.serverAddress, {
      opened: () => end(true),
      received: () => {},
      closed: () => end(false),
      failed: () => end(false),
    });
  });
}
