import type { Edition } from "../core/kit";
import { node, screen, sprite, use } from "../engine";
import { hallBottomMenu } from "./HallBottomMenu.prefab";
import { HallContent } from "./HallContent";
import { hallLeftMenu } from "./HallLeftMenu.prefab";
import { hallTopMenu } from "./HallTopMenu.prefab";
import { ModuleJump } from "./ModuleJump";

/** From the upper left corner of the middle block; the first two places are big. */
const SLOTS = [
  [0, 0, 292, 472],
  [304, 0, 292, 472],
  [608, 0, 238, 228],
  [608, 244, 238, 228],
  [854, 0, 238, 228],
  [854, 244, 238, 228],
] as const;

export default (edition: Edition) =>
  screen(
    HallContent,
    node("hall_content", { with: [use(ModuleJump)] }, [
      node("ani", { box: [323, 375, 0, 0] }, [
        sprite("cat", "hall/mascot", { box: [-165, -143, 330, 404], anchor: [0.47, 0.05] }),
      ]),
      hallLeftMenu(),
      node(
        "hall_middle",
        { box: [492, 136, 1092, 472], anchor: [482 / 1092, 233 / 472] },
        SLOTS.map((box, index) => node(`icon_${index + 1}`, { box })),
      ),
      hallTopMenu(),
      hallBottomMenu(edition),
    ]),
  );
