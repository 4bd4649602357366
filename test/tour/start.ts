/*
 * Takes a first visit from the privacy dialog to the hall, then cuts the connection. Each stop
 * needs the dialog or page that the one before it left open. The cut comes last because the
 * server's sockets stay down from then on.
 */
import { see, tap } from "../eyes/hand";
import type { Stop } from "./Stop";

/** A new player's way to the hall, and what he sees when the network is gone for good. */
export const stops: Stop[] = [
  { name: "privacy", go: (page) => see(page, "YybPravicy/btn_right") },
  {
    name: "agreement",
    async go(page) {
      await tap(page, "subject_8");
      await see(page, "CommonDialogBigtext");
    },
  },
  {
    name: "logo",
    async go(page) {
      await tap(page, "CommonDialogBigtext/btn_close");
      // The left button leads to the login page. Logging in there brings the dialog back, and its
      // right button opens the hall.
      await tap(page, "YybPravicy/btn_left");
      await see(page, "btn_login");
    },
  },
  {
    name: "hall",
    async go(page) {
      await tap(page, "btn_login");
      await tap(page, "YybPravicy/btn_right");
      await see(page, "icon_6/hall_icon");
    },
  },
  {
    name: "reconnecting",
    async go(page, server) {
      server.sockets.drop({ stayDown: true });
      await see(page, "FlashLoading");
    },
  },
  { name: "noNetwork", go: (page) => see(page, "NetErrorDialog", 60_000) },
];
