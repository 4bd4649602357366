import type { Stop } from "./Stop";

export const stops: Stop[] = [
  {
    name: "gallery",
    async go(page) {
      await page.goto("test/pages/gallery.html");
      await page.waitForSelector("canvas");
    },
  },
];
