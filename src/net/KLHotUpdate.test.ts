/*
 * Runs the updater on real files in a test folder, against a local release site, with the disk and
 * the game's clock in the tests' hands. `publish` writes a release and has the site offer it,
 * `open` plays one start of the game, and `versionOn` reads from the files which release the next
 * start would show. The tests string such starts together on one device, since what one start
 * leaves behind decides what the next one does. In between they put faults: a kill after so many
 * disk changes, a wrong answer, a full disk.
 */
import { cpSync, mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { setTimeout } from "node:timers/promises";
import { expect, vi } from "vitest";
import { test as base } from "../../test/folder";
import { Disk } from "../../test/native/Disk";
import { ReleaseSite } from "../../test/native/ReleaseSite";
import { newSession } from "../../test/unit/session";
import { DUDAV } from "../core/phone/DUDAV";
import { settings } from "../core/settings";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { clock } from "../engine";
import { usePlatform } from "../platform";
import { isSigned } from "../platform/isSigned";
import { KLHotUpdate } from "./KLHotUpdate";
import type { Manifest } from "./update/Manifest";

const ADDRESS = "https://releases.example/";

/**
 * The cards are the same in all releases, and the helpers in the two that have them, so no update
 * should need to fetch either.
 */
const CARDS = { "assets/cards.png": "♠" };
const HELPERS = { "assets/runtime.js": "r" };

/** What changes has another name then, but for the page and the sounds. The third sounds like the first again. */
const releases: Record<string, Record<string, string>> = {
  "1.0": { ...CARDS, ...HELPERS, "index.html": "one", "assets/a.js": "a", "sound/win.mp3": "ta" },
  "1.2": {
    ...CARDS,
    ...HELPERS,
    "index.html": "two",
    "assets/b.js": "b",
    "sound/win.mp3": "taa",
    "assets/hall.js": "h",
  },
  "1.10": { ...CARDS, "index.html": "ten", "assets/c.js": "c", "sound/win.mp3": "ta", "assets/hall.js": "h" },
  "2.0": { ...CARDS, "index.html": "new", "assets/d.js": "d" },
};

/**
 * The fixtures build on each other: `disk` needs `publish`, and that needs `site`, so a test that
 * names `disk` gets a served release and a device that lags behind it.
 */
const test = base
  .extend("site", async ({ folder }, { onCleanup }) => {
    const site = new ReleaseSite(join(folder, "site"));
    await site.listen();
    // The real fetch is taken before the stub replaces it, or the stub would call itself.
    const { fetch } = globalThis;
    // The game keeps asking for its release addresses, and just the host is swapped. The pattern
    // takes http too, so a request over an open line would be answered: refusing it is up to the
    // updater.
    vi.stubGlobal("fetch", (url: string, options: RequestInit) =>
      fetch(url.replace(/^https?:..releases.example/, site.address), options),
    );
    // Signatures are checked with this key, so it must be the site's. Settings outlive a test,
    // which is why the key is emptied afterwards.
    settings.updateKey = site.publicKey;
    newSession();
    onCleanup(() => {
      site.close();
      settings.updateKey = "";
      vi.unstubAllGlobals();
    });
    return site;
  })
  .extend("publish", ({ folder, site }) => (version: string) => {
    for (const [name, text] of Object.entries(releases[version]!)) {
      const path = join(folder, "site", version, name);
      mkdirSync(dirname(path), { recursive: true });
      writeFileSync(path, text);
    }
    site.publish(version, ADDRESS);
  })
  /** A device with the first version, for which the second is there. */
  .extend("disk", ({ folder, publish }) => {
    publish("1.0");
    // Copied before 1.2 is there. The folder brings along its `project.manifest`, the one that
    // `open` starts from.
    cpSync(join(folder, "site/1.0"), join(folder, "device/app"), { recursive: true });
    publish("1.2");
    return new Disk(join(folder, "device"));
  });

/** The version that the next start of the game shows: all its files are found. */
function versionOn(disk: Disk) {
  const isWhole = (files: Record<string, string>) =>
    Object.entries(files).every(([name, text]) => disk.find(name) === text);
  // `index.html` has another text in each release, so no more than one can match. A mixture of two
  // releases matches none and gives undefined.
  return Object.keys(releases).find((version) => isWhole(releases[version]!));
}

/**
 * Opens the game, for so long at most. Says how far the bar came, and whether the player goes on or the game starts again.
 */
async function open(disk: Disk, versionCode = "7", patienceMs = 60_000) {
  // Patience is counted from zero at each start.
  clock.reset();
  const leave = usePlatform({
    kind: "native",
    system: { name: "Android", version: "14", isMobile: true },
    files: disk,
    isSigned,
  });
  const ratios: number[] = [];
  let end = "";
  // Set anew at each start, so that a restart is noted in this call's `end` and not in that of an
  // earlier one.
  vi.spyOn(DUDAV, "restartApp").mockImplementation(() => {
    end = "starts again";
  });
  const update = new KLHotUpdate();
  update.setCallbacks(
    () => {
      end = "goes on";
    },
    () => {},
    (ratio) => ratios.push(ratio),
  );
  // Not awaited: waits on the game's clock end only as the loop below moves it, so waiting here
  // could hang.
  update.start("app/project.manifest", versionCode);
  // `end` stays empty when patience runs out, as it does for a start that was killed or still
  // waits for a file.
  while (!end && clock.now < patienceMs) {
    // Nobody waits for the dead.
    clock.advance(disk.isDead ? 1 : 0.05, 0.05);
    // A real pause, which gives network and file work its turn between two steps of the game's
    // clock.
    await setTimeout(0);
  }
  leave();
  return { end, ratios };
}

/** What was asked for but manifests. */
const fetched = (site: ReleaseSite) => site.asked.filter((path) => !path.includes("manifest")).sort();

test("a new version takes the old one's place, and only what the device lacks is fetched", async ({
  disk,
  site,
  publish,
}) => {
  // Four files of 1.2 are new to the device: index.html, b.js, win.mp3 and hall.js. The bar moves
  // in fifths and must end at 1.
  expect(await open(disk)).toEqual({ end: "starts again", ratios: [0.2, 0.4, 0.6, 0.8, 1] });
  expect(versionOn(disk)).toBe("1.2");
  expect(await open(disk)).toEqual({ end: "goes on", ratios: [] });
  publish("1.10");
  site.asked = [];
  expect((await open(disk)).end).toBe("starts again");
  // win.mp3 is "ta" again, as in the app's own files, and hall.js came with 1.2, so two files are
  // left to fetch. As texts "1.10" sorts before "1.2", so this step also needs versions compared
  // by number.
  expect(fetched(site)).toEqual(["/1.10/assets/c.js", "/1.10/index.html"]);
  expect(versionOn(disk)).toBe("1.10");
  expect((await open(disk)).end).toBe("goes on");
  const leftOver = ["1/", "arrivals/"].filter((name) => disk.exists(`data/kl-gd-asset/7/${name}`));
  expect([versionOn(disk), leftOver]).toEqual(["1.10", []]);
});

test("killed at whatever step, the game is whole, and comes to the new version all the same", async ({
  disk: _,
  folder,
  publish,
}) => {
  let device = join(folder, "device");
  for (const [before, version] of [
    ["1.0", "1.2"],
    ["1.2", "1.10"],
    ["1.10", "2.0"],
  ] as const) {
    publish(version);
    const former = device;
    // Each round copies the former device afresh and allows one disk change more, from 0 upwards,
    // until a run ends alive. That last copy is where the next pair of versions begins.
    for (let changes = 0, isKilled = true; isKilled; changes++) {
      device = `${former} ${changes}`;
      cpSync(former, device, { recursive: true });
      const disk = new Disk(device);
      disk.changesLeft = changes;
      await open(disk);
      isKilled = disk.isDead;
      // A killed run must leave the old version whole: a mixture would give undefined here.
      expect(versionOn(disk)).toBe(isKilled ? before : version);
      // A new Disk on the same folder is the device after the kill. What was written is still
      // there, but the limit on changes is gone.
      if (isKilled) expect((await open(new Disk(device))).end).toBe("starts again");
      expect(versionOn(disk)).toBe(version);
      expect(changes).toBeLessThan(20);
    }
  }
});

test("what has come before the app is killed is not fetched again", async ({ disk, site }) => {
  // The manifest, and two files that arrive and are put into their place.
  disk.changesLeft = 5;
  // Of the four files that 1.2 needs, two are in place before the kill, so two are asked for
  // afterwards.
  await open(disk);
  site.asked = [];
  disk.changesLeft = Number.POSITIVE_INFINITY;
  expect((await open(disk)).end).toBe("starts again");
  expect(fetched(site)).toHaveLength(2);
});

test("a file that arrives late doesn't take the place of a newer one", async ({ disk, site, publish }) => {
  // 0 holds the answer back until `late` lets it go. By then 1.10 is in place, and index.html has
  // the same name in both releases, so a late write to that name would show.
  site.answers["/1.2/index.html"] = 0;
  expect((await open(disk, "7", 1000)).end).toBe("");
  publish("1.10");
  expect((await open(disk)).end).toBe("starts again");
  site.late("/1.2/index.html");
  await disk.rest();
  expect(versionOn(disk)).toBe("1.10");
});

type Fault = (site: ReleaseSite, disk: Disk) => void;

/**
 * The site comes as a second step, because the table of faults is built before any test has one.
 */
const answers =
  (path: string, answer: string | number): Fault =>
  (site) => {
    site.answers[path] = answer;
  };

/** Signed as it should be. */
const names =
  (change: (manifest: Manifest) => void): Fault =>
  (site) =>
    site.amend("1.2", change);

/** What anybody on the way could say of the newest version. */
const says = (version: string, address: string) =>
  JSON.stringify({
    version,
    packageUrl: address,
    remoteManifestUrl: `${address}project.manifest`,
    remoteVersionUrl: address,
  });

const openLine = ADDRESS.replace("https", "http");

// `test.for` hands over the row as one argument and the fixtures as the next, which `test.each`
// doesn't do.
test.for<[string, Fault]>([
  ["a file is broken", answers("/1.2/index.html", "tw0")],
  ["a file is missing", answers("/1.2/index.html", 404)],
  ["a file never comes", answers("/1.2/index.html", 0)],
  ["a file has another size", names(({ files }) => files[0]!.size++)],
  ["a file has no digest", names(({ files }) => Object.assign(files[0]!, { md5: undefined }))],
  ["a file wants to lie elsewhere", names(({ files }) => Object.assign(files[0]!, { path: "../../a.js" }))],
  ["the files come over an open line", names((all) => Object.assign(all, { packageUrl: `${openLine}1.2/` }))],
  ["the manifest comes over an open line", answers("/version.manifest", says("1.2", `${openLine}1.2/`))],
  ["the manifest is an old one", answers("/version.manifest", says("9.0", `${ADDRESS}1.0/`))],
  ["the signature is missing", answers("/1.2/project.manifest.sig", 404)],
  ["the signature is another's", answers("/1.2/project.manifest.sig", "x".repeat(64))],
  ["the server has a fault", answers("/version.manifest", 500)],
  ["the server never answers", answers("/version.manifest", 0)],
  ["somebody else answers", answers("/version.manifest", "<html>Wi-Fi</html>")],
  ["the disk is full", (_, disk) => Object.assign(disk, { room: 2 })],
  ["the build has no key", () => Object.assign(settings, { updateKey: "" })],
])(
  "when %s, the game goes on as it is, and is renewed another time",
  async ([, spoil], { disk, site, publish }) => {
    spoil(site, disk);
    expect((await open(disk)).end).toBe("goes on");
    expect(versionOn(disk)).toBe("1.0");
    // All that a fault may have touched is put right, and publishing 1.2 again replaces an amended
    // manifest. The device stays as the failed start left it, so nothing left there may hinder the
    // second try.
    site.answers = {};
    settings.updateKey = site.publicKey;
    disk.room = Number.POSITIVE_INFINITY;
    publish("1.2");
    expect((await open(disk)).end).toBe("starts again");
    expect(versionOn(disk)).toBe("1.2");
  },
);

test("the first start of a newer app is still the whole old version, whatever scripts the app has", async ({
  disk,
  folder,
}) => {
  await open(disk);
  // runtime.js is the same in 1.0 and 1.2 and isn't fetched. The update must hold a copy all the
  // same, or the newer app's "R" would be found in its place.
  writeFileSync(join(folder, "device/app/assets/runtime.js"), "R");
  expect(versionOn(disk)).toBe("1.2");
});

test("a newer app drops what an older one had fetched, and a device that keeps no texts does not", async ({
  disk,
}) => {
  await open(disk, "7");
  // With another version code the start drops the old folder and restarts before it looks for a
  // release, hence no ratios. The app's own 1.0 shows until the next start brings 1.2.
  expect(await open(disk, "8")).toEqual({ end: "starts again", ratios: [] });
  expect([versionOn(disk), disk.exists("data/kl-gd-asset/7/")]).toEqual(["1.0", false]);
  expect((await open(disk, "8")).end).toBe("starts again");
  // What was remembered of the version code goes too. Without it the start has no sign of a newer
  // app, so it keeps the update.
  LocalStorageMgr.clear();
  expect((await open(disk, "8")).end).toBe("goes on");
  expect(versionOn(disk)).toBe("1.2");
});
