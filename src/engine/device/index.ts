import { pageDevice } from "../page/pageDevice";
import type { Device } from "./Device";

export type * from "./Device";

export let device: Device = pageDevice;

/** Puts another device in place, before anything of the engine starts. */
export function useDevice(other: Device): void {
  device = other;
}
