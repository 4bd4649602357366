import { settings } from "../../core/settings";
import { platform } from "../../platform";
import { fetchBytes } from "./fetchBytes";
import { HotUpdateCode, HotUpdateError } from "./HotUpdateError";

/** Fails unless the content of an address is signed by those who made this build. Only tests may do without a key. */
export async function checkSignature(url: string, content: ArrayBuffer): Promise<void> {
  const { updateKey, isTestMode } = settings;
  if (!updateKey && isTestMode) return;
  const signature = await fetchBytes(`${url}.sig`, HotUpdateCode.LoadManifestFailed);
  if (await platform.isSigned?.(content, signature, updateKey)) return;
  throw new HotUpdateError(HotUpdateCode.ParseManifestFailed, "wrong signature");
}
