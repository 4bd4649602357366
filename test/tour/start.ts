import type { Stop } from "./Stop";

export const stops: Stop[] = [{ name: "first", go: (page) => page.waitForSelector("canvas") }];
