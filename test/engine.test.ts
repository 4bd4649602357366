/*
 * Runs the engine on a bare test page in a real browser, where windows, keyboards, input methods
 * and sound behave as they do for players. The tests build nodes through `window.engine` and note
 * events in the page's `window.told`. Reading those notes also empties them, so an expectation
 * covers just what has happened since the read before it.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { test as app } from "./app";
import { tap } from "./eyes/hand";

/** What only a real browser can tell of the engine. */
const test = app.extend("page", async ({ page }) => {
  await page.goto("test/pages/index.html?engine");
  // The page's script may still be loading when the navigation is over, and the tests use
  // `window.engine` at once.
  await page.waitForFunction(() => "engine" in window);
  return page;
});

/** What the page has noted since it was last asked. */
const told = (page: Page) => page.evaluate(() => window.told.splice(0));

/** Opens an edit box, and with it the keyboard. */
const writeAt = (page: Page, ...at: [x: number, y: number]) =>
  page.evaluate(([x, y]) => {
    const { EditBox, editBox, stage } = window.engine;
    const box = stage.addChild(editBox("name", "昵称", { box: [0, 0, 300, 72] }));
    box.setPosition(x, y);
    box.get(EditBox)!.focus();
  }, at);

test("the game hears what happens to its window", async ({ page }) => {
  await page.evaluate(() => {
    for (const event of ["resized", "orientation", "fullscreen"] as const) {
      window.engine.game.on(event, () => window.told.push(event));
    }
  });
  await page.setViewportSize({ width: 1000, height: 750 });
  // The event may come later than the call that causes it, so this asks again until the note is
  // there.
  await expect.poll(() => told(page)).toEqual(["resized"]);
  expect(await page.evaluate(() => window.engine.visibleSize())).toEqual({ width: 1000, height: 750 });

  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setDeviceMetricsOverride", {
    width: 1000,
    height: 750,
    deviceScaleFactor: 1,
    mobile: true,
    screenOrientation: { type: "portraitPrimary", angle: 90 },
  });
  // New metrics may bring other events too, so the turn only has to be among them.
  await expect.poll(() => told(page)).toContain("orientation");
  await page.evaluate(() => document.documentElement.requestFullscreen());
  await expect.poll(() => told(page)).toContain("fullscreen");
});

test("a page without frames, as one out of sight, still has its timers; what is seen waits", async ({
  page,
}) => {
  await page.evaluate(() => {
    const { clock, Component, Node, stage } = window.engine;
    class Screen extends Component {}
    // From now on no new frame is granted. The timeout of 100 ms below lets a frame that was
    // already requested pass first, or it could still serve the schedule.
    window.requestAnimationFrame = () => 0;
    const screen = stage.addChild(new Node()).add(Screen);
    setTimeout(() => {
      screen.scheduleOnce(() => window.told.push("schedule"));
      clock.after(100, () => window.told.push("timer"));
    }, 100);
  });
  await page.waitForTimeout(1000);
  // The timer is due about 200 ms after the start, so a second is ample, and the missing
  // "schedule" shows that it hangs on frames.
  expect(await told(page)).toEqual(["timer"]);
});

test("an input method writes into an edit box", async ({ page }) => {
  await page.evaluate(() => {
    const { EditBox, editBox, stage } = window.engine;
    const box = stage.addChild(editBox("name", "昵称", { box: [0, 0, 300, 72] }));
    box.setPosition(812, 375);
    box.get(EditBox)!.on("change", (text) => window.told.push(text));
  });
  await tap(page, "name");
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Input.imeSetComposition", { text: "guandan", selectionStart: 7, selectionEnd: 7 });
  // Text that is still being composed must not reach the game as a change.
  expect(await told(page)).toEqual([]);
  await devtools.send("Input.insertText", { text: "掼蛋" });
  await page.keyboard.press("Enter");
  // Just the finished word is reported, and once: neither the letters typed on the way nor the
  // Enter adds a note.
  expect(await told(page)).toEqual(["掼蛋"]);
  expect(await page.locator("input").count()).toBe(0);
});

test("a finger on the rim of an edit box opens it for good", async ({ page }) => {
  await page.evaluate(() => {
    const { EditBox, editBox, stage } = window.engine;
    const box = stage.addChild(editBox("name", "昵称", { box: [0, 0, 300, 72] }));
    box.setPosition(812, 375);
    box.get(EditBox)!.on("end", () => window.told.push("closed"));
  });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setTouchEmulationEnabled", { enabled: true });
  const rim = await page.evaluate(async () => {
    const { x, y } = (await window.eyes.pointOf("name")) as { x: number; y: number };
    // The box is 72 units high, 36 to each side of its middle, so 30 units up is still inside, but
    // close to the edge. In a window 375 pixels high they make 15 pixels.
    return { x, y: y - (30 * innerHeight) / 750 };
  });
  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [rim] });
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await page.locator("input").waitFor();
  // A box that opens and closes again would pass the wait for its input, so it has to stay open
  // for a while.
  await page.waitForTimeout(500);
  expect(await told(page)).toEqual([]);
  expect(await page.locator("input").count()).toBe(1);
});

test("a keyboard that takes its place from the page leaves the game as large as it was, and not turned", async ({
  page,
}) => {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setTouchEmulationEnabled", { enabled: true });
  const sizeIn = async (height: number) => {
    await page.setViewportSize({ width: 600, height });
    await page.waitForTimeout(200);
    const { width, height: depth } = (await page.locator("canvas").boundingBox())!;
    return [width, depth];
  };
  // At 600 by 800 the window is upright. At 600 by 400 it would lie on its side, and without an
  // open keyboard the game would follow it.
  const upright = await sizeIn(800);
  await writeAt(page, 60, 375);
  expect(await sizeIn(400)).toEqual(upright);
  await page.evaluate(() => window.engine.stage.removeAllChildren());
  // With the box gone the canvas follows the window again. The height is 420 and not 400 because
  // setting the same size once more would be no change to react to.
  expect(await sizeIn(420)).not.toEqual(upright);
});

test("the game is back in its place when a keyboard has gone", async ({ page }) => {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setTouchEmulationEnabled", { enabled: true });
  const placeIn = async (height: number) => {
    await page.setViewportSize({ width: 800, height });
    await page.waitForTimeout(200);
    return page.locator("canvas").boundingBox();
  };
  const place = await placeIn(400);
  await writeAt(page, 812, 100);
  // While the box is open the canvas has to move or shrink; otherwise the return to the old place
  // below would prove nothing.
  expect(await placeIn(200)).not.toEqual(place);
  expect(await placeIn(400)).toEqual(place);
});

test("a tap marks what stands in a field for a number", async ({ page }) => {
  await page.evaluate(() => {
    const { EditBox, editBox, stage } = window.engine;
    const box = stage.addChild(editBox("count", "", { box: [0, 0, 300, 72], marks: true }));
    box.setPosition(812, 375);
    box.get(EditBox)!.text = "10";
    box.get(EditBox)!.on("end", (text) => window.told.push(text));
  });
  await tap(page, "count");
  await page.keyboard.type("25");
  await page.keyboard.press("Enter");
  // The typed digits replace the marked 10; without the mark its digits would still be in the
  // text.
  expect(await told(page)).toEqual(["25"]);
});

test("a closed screen leaves nothing behind", async ({ page }) => {
  const open = (times: number) => page.evaluate((times) => window.openGallery(times), times);
  const first = await open(2);
  // Whatever stays behind per opening would make the result after five differ from that after two.
  expect(await open(5)).toEqual(first);
});

test("an ended game is silent and leaves an empty page", async ({ page }) => {
  // Browsers hold sound back until the user has touched the page.
  await page.mouse.click(10, 10);
  await page.evaluate(async () => {
    const { game, music } = window.engine;
    const { stop } = AudioBufferSourceNode.prototype;
    // Notes the call and still passes it on, so the sound really stops. It has to be in place
    // before the game ends.
    AudioBufferSourceNode.prototype.stop = function () {
      window.told.push("silence");
      stop.call(this);
    };
    await music.play("sound/backMusic/taboroom_bgm_1.mp3");
    // The page must outlive the end of the game, or it could not be asked afterwards what is left.
    window.close = () => {};
    game.end();
  });
  expect(await told(page)).toEqual(["silence"]);
  expect(await page.locator("canvas").count()).toBe(0);
});
