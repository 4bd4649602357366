/*
 * Puts the given edition's title picture on a screen driven by `FirstScene`.
 */
import { node, screen } from "../../engine";
import type { Edition } from "../kit";
import { FirstScene } from "./FirstScene";
import { titlePicture } from "./titlePicture";

export default (edition: Edition) => screen(FirstScene, node("FirstScene", titlePicture(edition)));
