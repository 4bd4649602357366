/*
 * Turns a fresh account into that of a player who comes back, then closes the windows that greet
 * him one by one. Each stop ends at the window that the last closing has let through.
 */
import { DAY_MS } from "../../server/days";
import { see, tap } from "../eyes/hand";
import { enterHall, PLAYER, takeGift } from "../seat";
import type { Stop } from "./Stop";

export const options = { greets: true };

/** What the operator shows a player who comes back. */
export const stops: Stop[] = [
  {
    name: "poster",
    async go(page, { accounts, clock }) {
      await enterHall(page);
      await takeGift(page);
      // The registration is set back and the server's clock goes on by a day, both before the
      // reload, so that the page enters again under the changed conditions.
      Object.assign(accounts.get(PLAYER)!, { registered: 0 });
      clock.skip(DAY_MS);
      await page.reload();
      await see(page, "PopUpPic/btn_close");
    },
  },
  {
    name: "version",
    async go(page) {
      await tap(page, "PopUpPic/btn_close");
      await see(page, "VersionUpdate");
    },
  },
  {
    name: "first-purchase",
    async go(page) {
      await tap(page, "VersionUpdate/btn_ok");
      await see(page, "FirstRechargeBigGiftPackage/btn_charge");
    },
  },
  {
    name: "notice",
    async go(page) {
      await tap(page, "FirstRechargeBigGiftPackage/btn_close");
      await see(page, "CtrlPointImgDialog/btn_close");
    },
  },
  {
    name: "news",
    async go(page) {
      await tap(page, "CtrlPointImgDialog/btn_close");
      await see(page, "Notice");
    },
  },
];
