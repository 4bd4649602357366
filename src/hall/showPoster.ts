import type { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { loadRemoteSpriteWithUrl } from "../core/utils/pictures";
import { clock, Sprite } from "../engine";

/** By then the player looks at something else. */
const PATIENCE_MS = 5000;

/** Opens a poster once its picture is there; without it, nothing opens. */
export async function showPoster(screen: PopDialogComponent, url: string) {
  const parts = [screen.at("dim"), screen.at("body")];
  for (const part of parts) part.active = false;
  const picture = loadRemoteSpriteWithUrl(screen.part("body/picture", Sprite), url, "contain");
  const isThere = await Promise.race([picture, clock.wait(PATIENCE_MS)]);
  if (!screen.isValid) return;
  if (!isThere) return screen.node.destroy();
  for (const part of parts) part.active = true;
  screen.showAnim();
}
