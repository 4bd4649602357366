/*
 * Builds the gallery page: a background covering the screen, display at left, controls at right.
 */
import { type Node, screen, sprite } from "../../src/engine";
import { controls } from "./controls";
import { display } from "./display";
import { Gallery } from "./Gallery";

export default (): Node =>
  screen(Gallery, sprite("Gallery", "panels/page", { fill: true, fit: "cover" }, [display(), controls()]));
