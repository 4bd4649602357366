/*
 * Declares the table screen as one root node holding the background of the given edition.
 */
import type { Edition } from "../core/kit";
import { node, screen } from "../engine";
import { gameBackground } from "./GameBgAdapt.prefab";
import { GameScene } from "./GameScene";

export default (edition: Edition) =>
  screen(GameScene, node("GameScene", [gameBackground("bg_game", edition)]));
