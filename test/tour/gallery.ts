import type { Journey, Stop } from "./Stop";

export const shape: Journey["shape"] = "20x9";

export const stops: Stop[] = [
  {
    name: "gallery",
    async go(page) {
      await page.goto("test/pages/gallery.html");
      await page.waitForSelector("canvas");
    },
  },
];
