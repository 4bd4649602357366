import { pageDevice } from "../page/pageDevice";
import type { Device } from "./Device";

export type * from "./Device";

export let device: Device = pageDevice;

/** Milliseconds that pass whatever becomes of the game and its clock. */
export const realTime = () => device.now();

/** Puts another device in place, before anything of the engine starts. */
export function useDevice(other: Device): void {
  device = other;
}
