/*
 * Logs the reason and restarts the app half a second after the call.
 */
import { clock } from "../../engine";
import { DUDAV } from "../phone/DUDAV";

const PAUSE_MS = 500;

export function restartSoon(reason: string) {
  clock.after(PAUSE_MS, () => {
    console.info(`tabo-h5 : ${reason}`);
    DUDAV.restartApp();
  });
}
