/*
 * Drives downloads by hand: the fake file system records each transfer with its events, and the
 * tests call these events and advance the engine's clock. Tasks are kept by address outside the
 * tests, and all tests use the same address, so each download must come to its end before the next
 * test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { noFiles } from "../../../test/unit/noFiles";
import { clock } from "../../engine";
import { type DownloadEvents, usePlatform } from "../../platform";
import { clearDownloadFileCallbacks, downLoadFile } from "./downloads";

interface Transfer extends Required<DownloadEvents> {
  stop(): void;
}

let transfers: Transfer[];

beforeEach(() => {
  transfers = [];
  const download = (_url: string, _path: string, events: Required<DownloadEvents>) => {
    const transfer = { ...events, stop: vi.fn() };
    transfers.push(transfer);
    return transfer;
  };
  usePlatform({ files: { ...noFiles, download } });
});

function listener() {
  return { progress: vi.fn(), success: vi.fn(), error: vi.fn() };
}

test("a stalled download is stopped before it begins again, and given up after five times", () => {
  const events = listener();
  downLoadFile("url", "path", events);
  // The check runs each second and wants more than 2 seconds of silence, so the first restart
  // comes at 3 seconds, not at 2.
  clock.advance(4, 0.5);
  expect(transfers).toHaveLength(2);
  expect(transfers[0]?.stop).toHaveBeenCalledOnce();
  clock.advance(30, 0.5);
  // Restarts at 3, 6, 9, 12 and 15 seconds make six transfers; at 18 the last one is stopped too
  // and the error is told.
  expect(transfers).toHaveLength(6);
  expect(transfers.every(({ stop }) => vi.mocked(stop).mock.calls.length === 1)).toBe(true);
  expect(events.error).toHaveBeenCalledOnce();
});

test("who asks second for an address takes over, and after the end it starts afresh", () => {
  const [first, second, third] = [listener(), listener(), listener()];
  downLoadFile("url", "path", first);
  downLoadFile("url", "path", second);
  expect(transfers).toHaveLength(1);
  transfers[0]?.success();
  expect([first.success, second.success].map((heard) => heard.mock.calls.length)).toEqual([0, 1]);

  downLoadFile("url", "path", third);
  expect(transfers).toHaveLength(2);
  clearDownloadFileCallbacks("url");
  // Nobody hears it, but it still ends the task and frees the address.
  transfers[1]?.error("gone");
  expect(third.error).not.toHaveBeenCalled();
});

// The 1 comes 0 ms after the start and is dropped, the 2 after 40 ms is told, the 3 follows too
// soon, and the 4 has no known size.
test("progress is told at most every 30 ms, and only towards a known size", () => {
  const { progress, ...others } = listener();
  downLoadFile("url", "path", { progress, ...others });
  transfers[0]?.progress(1, 10);
  clock.advance(0.04, 0.01);
  transfers[0]?.progress(2, 10);
  transfers[0]?.progress(3, 10);
  clock.advance(0.04, 0.01);
  transfers[0]?.progress(4, 0);
  transfers[0]?.success();
  expect(progress.mock.calls).toEqual([[2, 10]]);
});

test("without a file system the asker hears so", () => {
  usePlatform({ files: undefined });
  const events = listener();
  downLoadFile("url", "path", events);
  expect(events.error).toHaveBeenCalledOnce();
});
