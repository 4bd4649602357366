import { kl } from "../../core/kl";
import { clock } from "../../engine";

const MOST_ATTEMPTS = 300;
const PAUSE_MS = 300;

/** A host may know the id only after a while; until then it says zeros. Nothing when it never does. */
export async function awaitAdvertisingId(): Promise<string | undefined> {
  for (let attempt = 0; attempt < MOST_ATTEMPTS; attempt++) {
    const id = await kl.PHONE_TOOL.getIDFAAsync();
    if (!id.startsWith("00000000")) return id;
    await clock.wait(PAUSE_MS);
  }
  return undefined;
}
