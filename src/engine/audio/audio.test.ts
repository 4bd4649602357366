/*
 * Runs the real `Speaker`, `Sounds` and `Music` against a pretended browser and judges them by the
 * order of entries in `heard`. The stubs are laid anew before each test, and a touch is a
 * `pointerup` on the stubbed document. The context opens only when something first reads
 * `speaker.context`, so a test must play or read it before it touches or uses `context`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { clock } from "../clock";
import { Music } from "./Music";
import { Sounds } from "./Sounds";
import { Speaker } from "./Speaker";

/** What came out of the speaker, as "clip@position". */
let heard: string[];
let page: EventTarget;
let context: FakeContext;

/** A browser's, silent until it is resumed after a touch. */
class FakeContext {
  state = "suspended";
  currentTime = 0;
  onstatechange = () => {};
  constructor() {
    context = this;
  }
  /**
   * No await stands before the change, so all of it happens inside `touch()`, and a test can look
   * at `heard` right after it.
   */
  async resume() {
    this.state = "running";
    this.onstatechange();
  }
  createGain = () => new FakeNode();
  createBufferSource = () => new FakeNode();
  /**
   * The stubbed `fetch` answers with the address, so a clip's bytes spell its name.
   */
  decodeAudioData = async (file: ArrayBuffer) => ({ clip: new TextDecoder().decode(file), duration: 10 });
}

class FakeNode {
  readonly gain = { value: 1 };
  buffer: { clip: string } | undefined;
  connect() {}
  disconnect() {}
  start(_ = 0, position = 0) {
    heard.push(`${this.buffer?.clip}@${position}`);
  }
  stop() {
    heard.push("stop");
  }
}

beforeEach(() => {
  heard = [];
  page = new EventTarget();
  vi.stubGlobal("document", page);
  vi.stubGlobal("AudioContext", FakeContext);
  vi.stubGlobal("fetch", async (address: string) =>
    address === "lost" ? new Response(null, { status: 404 }) : new Response(address),
  );
});

const touch = () => page.dispatchEvent(new Event("pointerup"));

test("music asked for before the first touch begins with it, once; sounds are dropped", async () => {
  const speaker = new Speaker();
  const sounds = new Sounds(speaker);
  const music = new Music(speaker);
  // The second `play` raises `#orders`, so "hall" gives up once it has loaded.
  await Promise.all([music.play("hall"), music.play("table"), sounds.play("deal"), sounds.play("deal")]);
  expect(heard).toEqual([]);
  touch();
  touch();
  expect(heard).toEqual(["table@0"]);
  await Promise.all([sounds.play("deal"), sounds.play("win")]);
  expect(heard).toEqual(["table@0", "deal@0", "win@0"]);
});

test("during a phone call touches wake nothing, and what sounds then doesn't sound after it", async () => {
  const speaker = new Speaker();
  const sounds = new Sounds(speaker);
  speaker.context;
  // A resume that never settles leaves only the wait of 500 ms to end `waking`.
  vi.spyOn(context, "resume").mockReturnValue(new Promise(() => {}));
  touch();
  const click = sounds.play("click");
  clock.advance(1);
  await click;
  vi.mocked(context.resume).mockRejectedValue(new Error("Another app has the sound"));
  touch();
  await sounds.play("click");
  expect(heard).toEqual([]);
  vi.mocked(context.resume).mockRestore();
  touch();
  await sounds.play("click");
  expect(heard).toEqual(["click@0"]);
});

test("on a slow line music begins late, but it does", async () => {
  const letters = [..."hall"];
  const line = new ReadableStream({
    pull(end) {
      // Four letters and the end make five pulls, so 100 seconds of the clock pass in all.
      clock.advance(20, 1);
      const letter = letters.shift();
      if (letter) end.enqueue(new TextEncoder().encode(letter));
      else end.close();
    },
  });
  vi.stubGlobal("fetch", async () => new Response(line));
  const music = new Music(new Speaker());
  await music.play("hall");
  touch();
  expect(heard).toEqual(["hall@0"]);
});

test("a stop also ends music that is still on its way", async () => {
  const music = new Music(new Speaker());
  const loading = music.play("hall");
  touch();
  music.stop();
  await loading;
  // Would start the clip if `play` had still stored it after the stop.
  music.resume();
  expect(heard).toEqual([]);
});

test("paused music goes on where it was", async () => {
  const music = new Music(new Speaker());
  await music.play("hall");
  touch();
  // In a looped clip of 10 seconds this is 13 % 10 = 3, where it goes on.
  context.currentTime = 13;
  music.pause();
  music.resume();
  expect(heard).toEqual(["hall@0", "stop", "hall@3"]);
});

test("a sound that comes too late is dropped, a lost one only logged", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const speaker = new Speaker();
  const sounds = new Sounds(speaker);
  speaker.context;
  touch();
  const slow = sounds.play("deal");
  // The sound was wanted at 0, and 5 - 0 is over the limit of 2. It is dropped without a log, so
  // the one entry is for "lost".
  context.currentTime = 5;
  await slow;
  await sounds.play("lost");
  expect(heard).toEqual([]);
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
});
