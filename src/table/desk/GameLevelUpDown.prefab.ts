/*
 * Builds the common notice line with `GameLevelUpDown` as its component.
 */
import { GameLevelUpDown } from "./GameLevelUpDown";
import { noticeLine } from "./NoticeLine.prefab";

export default () => noticeLine(GameLevelUpDown, "game_level_updown");
