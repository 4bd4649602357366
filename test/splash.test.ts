/*
 * Checks that the page's splash and the first scene draw the mascot and the logo in the same
 * place, so that nothing jumps when one replaces the other. The splash is gone by the time the
 * scene can be measured, so `jump` fetches it again and lays it over the running scene.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type * as engine from "../src/engine";
import { test as app } from "./app";

declare global {
  interface Window {
    scenes: typeof engine.scenes;
  }
}

const test = app.extend("options", { live: true });

/** By how many pixels a figure moves when the first scene takes the splash's place. */
const jump = (page: Page) =>
  page.evaluate(async () => {
    const html = await (await fetch("/")).text();
    const splash = new DOMParser().parseFromString(html, "text/html").getElementById("splash")!;
    document.body.append(splash);
    // A picture has no reliable size before it is decoded.
    await Promise.all([...splash.querySelectorAll("img")].map((picture) => picture.decode()));
    const jumps = ["mascot", "logo"].flatMap((name) => {
      const before = splash.querySelector(`[src*="${name}"]`)!.getBoundingClientRect();
      const { x, y, width, height } = window.scenes.root.find(`title/${name}`)!.worldBox;
      // The scene counts y upwards from the bottom of 750 pixels, the page downwards from the top:
      // a y of 100 is a bottom edge at 650.
      return [before.x - x, before.bottom - (750 - y), before.width - width, before.height - height];
    });
    splash.remove();
    return Math.max(...jumps.map(Math.abs));
  });

/** Browsers before 2022 don't know this unit. */
const forgetUnit = (page: Page) =>
  page.evaluate(() => {
    const style = document.querySelector("style")!;
    // A browser drops a declaration whose unit it doesn't know. `jump` takes only the splash from
    // the fetched page, so this change stays in force.
    style.textContent = style.textContent!.replaceAll("dvh", "unknown");
  });

test("the splash passes into the first scene on every screen, also in an old browser", async ({ page }) => {
  await page.addScriptTag({
    type: "module",
    content: 'import { scenes } from "/src/engine/index.ts"; window.scenes = scenes;',
  });
  await page.waitForFunction(() => window.scenes?.current === "LogoScene");
  await page.locator("#splash").waitFor({ state: "detached" });
  // At a height of 750 these are screens of about 20:9, 16:9 and 4:3.
  for (const width of [1667, 1333, 1000]) {
    await page.setViewportSize({ width, height: 750 });
    await expect.poll(() => jump(page)).toBeLessThan(2);
  }
  await forgetUnit(page);
  expect(await jump(page)).toBeLessThan(2);
});
