/*
 * The scene starts with the edition's backdrop alone; HallScene adds its content on loading.
 */
import type { Edition } from "../core/kit";
import { node, screen, sprite } from "../engine";
import { HallScene } from "./HallScene";

export default ({ backdrop }: Edition) =>
  screen(HallScene, node("HallScene", [sprite("bg", backdrop, { fill: true, fit: "cover" })]));
