/*
 * Builds the node tree for the given edition, with GameScene as its screen component: the
 * background first, then one node each for the game animations and for InteractAnim.
 */
import { GameAnim } from "../../common/effects/GameAnim";
import type { Edition } from "../../core/kit";
import { node, screen, use } from "../../engine";
import { gameBackground } from "../desk/GameBgAdapt.prefab";
import { InteractAnim } from "../talk/InteractAnim";
import { GameScene } from "./GameScene";

export default (edition: Edition) =>
  screen(
    GameScene,
    node("GameScene", [
      gameBackground("bg_game", edition),
      // The desk comes between them.
      node("gameAnimNode", { with: [use(GameAnim)] }),
      node("InteractAnimNode", { with: [use(InteractAnim)] }),
    ]),
  );
