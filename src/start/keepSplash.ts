import { kl } from "../core/kl";
import { clock, game, scenes } from "../engine";

/** They show the same picture as the page did before the game was there. */
const TITLE_SCENES = ["FirstScene", "LogoScene"];

/** Leaves the page's own title picture in its place until there is anything else to see. */
export function keepSplash() {
  const watch = clock.every(0, () => {
    if (TITLE_SCENES.includes(scenes.current) && !kl.POPLAYER_MGR?.childrenCnt()) return;
    watch.cancel();
    game.unveil();
  });
}
