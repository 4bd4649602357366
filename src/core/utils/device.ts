import { platform } from "../../platform";

/** The operating system and its version in one word. */
export function getOSInfo(): string {
  const { name, version } = platform.system;
  return name ? name.toUpperCase() + version : "windows_pc";
}
