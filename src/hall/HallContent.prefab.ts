/*
 * Lays out the hall's nodes: the companion, the menus at the sides, and a middle block of empty
 * places. HallContent later fills those places with icons, in the order of SLOTS, and drops
 * entries for which no place is left.
 */
import { ModuleJump } from "../common/zones/ModuleJump";
import type { Edition } from "../core/kit";
import { kl } from "../core/kl";
import { node, screen, use } from "../engine";
import { cat } from "./Cat.prefab";
import { dragon } from "./Dragon.prefab";
import { GameZoneListener } from "./GameZoneListener";
import { hallBottomMenu } from "./HallBottomMenu.prefab";
import { HallContent } from "./HallContent";
import { hallLeftMenu } from "./HallLeftMenu.prefab";
import { hallTopMenu } from "./HallTopMenu.prefab";

/** From the upper left corner of the middle block; the first two places are big. */
const SLOTS = [
  [0, 0, 292, 472],
  [304, 0, 292, 472],
  [608, 0, 238, 228],
  [608, 244, 238, 228],
  [854, 0, 238, 228],
  [854, 244, 238, 228],
] as const;

/** The cat, or the dragon, beside the entries. */
const COMPANION = { box: [-188, -196, 376, 460], scale: 330 / 376 } as const;

/**
 * The configuration is read at each call, not when the module loads, so a changed edition takes
 * effect with the next layout. The themed one has a dragon and the first four places, the other a
 * cat and all six.
 */
export default (edition: Edition) =>
  screen(
    HallContent,
    node("hall_content", { with: [use(ModuleJump), use(GameZoneListener)] }, [
      node("ani", { box: [323, 375, 0, 0] }, [
        kl.CONFIG.isNoctar ? dragon(COMPANION) : cat("cat", COMPANION),
      ]),
      hallLeftMenu(),
      node(
        "hall_middle",
        { box: [492, 136, 1092, 472], anchor: [482 / 1092, 233 / 472] },
        SLOTS.slice(0, kl.CONFIG.isNoctar ? 4 : 6).map((box, index) => node(`icon_${index + 1}`, { box })),
      ),
      hallTopMenu(),
      hallBottomMenu(edition),
    ]),
  );
