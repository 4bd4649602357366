/*
 * Shows the gallery once the pictures it needs are held.
 */
import { game, holdPictures, scenes } from "../../src/engine";
import gallery from "../gallery/Gallery.prefab";

await game.start();
await holdPictures(["kit", "common", "cards", "panels/page"]);
scenes.show(gallery());
