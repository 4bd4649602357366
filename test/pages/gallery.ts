import { game, loadPictures, scenes } from "../../src/engine";
import gallery from "../../src/gallery/Gallery.prefab";

await game.start();
await loadPictures("table", "panels/page");
scenes.show(gallery());
