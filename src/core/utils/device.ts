import { platform } from "../../platform";

/** The operating system and its version in one word. */
export function getOSInfo(): string {
  const { name, version } = platform.system;
  return name ? name.toUpperCase() + version : "windows_pc";
}

/** After a change of scene the mini game gives back what the last one used. */
export function triggerGC(): void {
  platform.collectGarbage?.();
}
