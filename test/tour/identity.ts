import { type Stop, tap } from "./Stop";

export const options = { asksIdentity: true };

/** Where players have to prove that they are of age. */
export const stops: Stop[] = [
  {
    name: "notice",
    async go(page) {
      await page.waitForTimeout(4000);
      await tap(page, 980, 590, 3);
    },
  },
  { name: "form", go: (page) => tap(page, 812, 520) },
  {
    name: "wrongNumber",
    async go(page) {
      await tap(page, 900, 276);
      await page.keyboard.type("张小蛋");
      await tap(page, 900, 368);
      await page.keyboard.type("11010119900307803");
      await tap(page, 812, 555);
    },
  },
  {
    name: "accepted",
    async go(page) {
      await tap(page, 900, 368);
      await page.keyboard.type("X");
      await tap(page, 812, 555, 2);
    },
  },
];
