/*
 * Feeds an inbox from a bare object in place of a socket, first with too many unread bytes and
 * then with none, to show that messages wait and keep their order.
 */
import { setTimeout } from "node:timers/promises";
import { expect, test } from "vitest";
import { WebSocket } from "ws";
import { Inbox } from "./Inbox";

test("who reads no answers isn't answered, until he does", async () => {
  const socket = { readyState: WebSocket.OPEN, bufferedAmount: 1e6, isPaused: false };
  const heard: number[] = [];
  const inbox = new Inbox(socket as WebSocket, ([first = 0]) => heard.push(first));
  for (const byte of [1, 2]) inbox.add(Uint8Array.of(byte));
  // Time enough for `setImmediate` to have run, so an empty list means that the inbox held back:
  // 1e6 unread bytes are above its 64 KiB.
  await setTimeout(20);
  expect(heard).toEqual([]);
  socket.bufferedAmount = 0;
  // The inbox looks at the buffer again only every 100 ms, so this has to be polled.
  await expect.poll(() => heard).toEqual([1, 2]);
});
