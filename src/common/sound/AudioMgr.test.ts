/*
 * Drives an `AudioMgr` by hand and compares the clips that reach the engine's two players,
 * `sounds` and `music`. Both players are replaced by recorders that push into one list, `heard`,
 * so its order is the order of playback. Each test gets a new session, a new manager and an empty
 * list, and nothing can be heard until `start` has awaited `init`. Music and some cues begin late,
 * so a test lets time pass with `settle` before it reads the list.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { sounds as names } from "../../../generated/sounds";
import { newSession } from "../../../test/unit/session";
import { provideSounds } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { bundles, button, clock, music, Node, press, sounds, stage } from "../../engine";
import { AudioMgr } from "./AudioMgr";

const KEY = "Setting.setting_data";
const MUSIC = "sound/backMusic/taboroom_bgm_1.mp3";

let audio: AudioMgr;
let heard: string[];
/** Music begins after a moment without new screens. */
async function settle(seconds = 2) {
  // Pending promises go first, so that what they schedule is on the clock before it advances. The
  // second wait does the same for promises that the advance sets off.
  await new Promise((done) => setTimeout(done));
  clock.advance(seconds);
  await new Promise((done) => setTimeout(done));
}

beforeEach(async () => {
  newSession();
  bundles.remove("Audio");
  provideSounds(names);
  heard = [];
  vi.spyOn(sounds, "play").mockImplementation(async (clip) => void heard.push(clip));
  vi.spyOn(music, "play").mockImplementation(async (clip) => void heard.push(clip));
  audio = new AudioMgr();
});

async function start(stored?: string) {
  // The record has to be stored before `init`, which reads the settings once and keeps them.
  if (stored) LocalStorageMgr.setItem(KEY, stored);
  await audio.init();
}

test("nothing is heard before the sounds are there", async () => {
  audio.playGameMusic();
  audio.playLevelCard();
  await settle();
  expect(heard).toEqual([]);
});

test("music and sounds are switched apart", async () => {
  await start();
  audio.onSoundOpen(false);
  audio.playLevelCard();
  audio.playHallMusic();
  await settle();
  // The switches now stand the other way round: the level card sounds, while `resumeMusic` with
  // music off ends in `stopMusic`, so the track is not listed twice.
  audio.onSoundOpen(true);
  audio.onMusicOpen(false);
  audio.playLevelCard();
  audio.resumeMusic();
  await settle();
  expect(heard).toEqual([MUSIC, "sound/gd_level_card.mp3"]);
});

test("a game out of sight stays silent, whatever begins there", async () => {
  await start();
  kl.NET.hide = true;
  audio.playHallMusic();
  audio.playLevelCard();
  await settle();
  expect(heard).toEqual([]);
  // What was asked for while hidden was dropped, not queued: the level card never follows, and the
  // music comes only because `resumeMusic` asks again.
  kl.NET.hide = false;
  audio.resumeMusic();
  await settle();
  expect(heard).toEqual([MUSIC]);
});

test("music leaves a slow line to the screens that are on their way, the first time", async () => {
  await start();
  let arrive = (_: () => Node) => {};
  // A loader replaces `arrive` when it is called, so `arrive` answers the load that began last.
  // The hall must therefore arrive before the zones are asked for.
  const late = () => () => new Promise<() => Node>((resolve) => (arrive = resolve));
  bundles.register("late", { prefabs: { hall: late(), zones: late() } });
  const bundle = await bundles.load("late");
  const hall = bundle.load("hall");
  audio.playHallMusic();
  await settle();
  expect(heard).toEqual([]);
  arrive(() => new Node("hall"));
  await hall;
  // Meanwhile the hall asks the server which zones there are.
  await settle(1);
  const zones = bundle.load("zones");
  await settle();
  expect(heard).toEqual([]);
  arrive(() => new Node("zones"));
  await zones;
  await settle();
  expect(heard).toEqual([MUSIC]);
});

test("buttons click", async () => {
  await start();
  const ok = stage.addChild(button("ok", undefined, { box: [0, 0, 100, 100] }));
  // The test calls no play method: `init` has put `playBtnClick` on `Button.onTap`.
  press(ok);
  await settle();
  expect(heard).toEqual(["sound/button_click.mp3"]);
});

test("what was asked for before a stop never begins", async () => {
  await start();
  audio.playGameMusic();
  audio.stopMusic();
  audio.playLevelCard();
  // Three cards are few enough for a warning, and its cue waits one second. The clock then runs
  // well past that, so a cue that outlived `stopSound` would show in the list.
  audio.playBaodan(3);
  audio.stopSound();
  clock.advance(2);
  await settle();
  expect(heard).toEqual([]);
});

// A record that cannot be parsed, or has a wrong type in one field, is dropped whole and the
// switches start on. A valid record without switches has them off, and its `cardSizeIdx` of 1
// replaces the default 0.
test.each([
  ["a broken record", "{", { isMusicOpen: true, isSoundOpen: true, cardSizeIdx: 0 }],
  ["a record of something else", '{"isMusicOpen":"no"}', { isMusicOpen: true, isSoundOpen: true }],
  [
    "one that lacks switches",
    '{"cardSizeIdx":1}',
    { isMusicOpen: false, isSoundOpen: false, cardSizeIdx: 1 },
  ],
])("%s is read soundly", async (_, stored, settings) => {
  vi.spyOn(console, "error").mockReturnValue();
  await start(stored);
  expect(audio.getSettingData()).toMatchObject(settings);
});

test("what the player has chosen is there again the next time", async () => {
  await start();
  audio.saveSettingData(Object.assign(audio.getSettingData(), { cardSuitIdx: 1, isMusicOpen: false }));
  // A new manager holds no settings yet, so these values can only come from storage; `init` is not
  // needed for that.
  audio = new AudioMgr();
  expect(audio.getSettingData()).toMatchObject({ cardSuitIdx: 1, isMusicOpen: false, isSoundOpen: true });
});
