import { type Stop, tap } from "./Stop";

/** A new player's way to the hall, and what he sees when the network is gone for good. */
export const stops: Stop[] = [
  { name: "privacy", go: (page) => page.waitForTimeout(5000) },
  { name: "agreement", go: (page) => tap(page, 440, 440, 2) },
  {
    name: "logo",
    async go(page) {
      await tap(page, 1350, 70);
      await tap(page, 640, 590);
    },
  },
  {
    name: "hall",
    async go(page) {
      await tap(page, 940, 530);
      await tap(page, 980, 590, 4);
    },
  },
  {
    name: "reconnecting",
    async go(page, server) {
      server.sockets.drop({ stayDown: true });
      await page.waitForTimeout(2000);
    },
  },
  { name: "noNetwork", go: (page) => page.waitForTimeout(15_000) },
];
