/*
 * Lays out the plaque with an empty label, which GameLevelUpDown fills through the path
 * "body/lbText", so both names must stay as they are.
 */
import type { Edition } from "../core/kit";
import { label, node, screen, sprite } from "../engine";
import { GameLevelUpDown } from "./GameLevelUpDown";

export default ({ palette }: Edition) =>
  screen(
    GameLevelUpDown,
    node("game_level_updown", [
      sprite("body", "panels/plaque", { box: [432, 290, 760, 108] }, [
        label("lbText", "", { box: [50, 22, 660, 60], fontSize: 40, color: palette.cream, tracking: 2 }),
      ]),
    ]),
  );
