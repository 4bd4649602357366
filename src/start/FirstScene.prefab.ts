/*
 * Builds the opening screen for an edition: the title picture with FirstScene attached to it.
 */
import type { Edition } from "../core/kit";
import { node, screen } from "../engine";
import { FirstScene } from "./FirstScene";
import { titlePicture } from "./TitlePicture.prefab";

export default (edition: Edition) => screen(FirstScene, node("FirstScene", titlePicture(edition)));
