import { show } from "../http/drawings";
import { json, type Page } from "../http/page";
import { breathing } from "./breathing";
import { type Thing, wardrobe } from "./content";

/**
 * Lists of what can be worn or chosen, "head/head-config.json", the pictures, "head/1001.png", "card/3001-2.png", and
 * the files of figures that move, "head/1002/1002_ske.json".
 */
export const dressUpPages: Page[] = [
  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/\1-config\.json$/,
    ([category = ""]) => {
      const things = wardrobe.get(category);
      return things && json({ category, resources: things.map(resourceOf) });
    },
  ],

  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/(\d+)\/\2(_ske|_tex)\.(json|png)$/,
    ([category = "", id, file = "", kind]) => {
      const thing = wardrobe.get(category)?.find((thing) => thing.id === Number(id));
      if (!thing?.breathes || !("art" in thing.drawing)) return undefined;
      if (kind === "png") return file === "_tex" ? show(thing.drawing) : undefined;
      return json(file === "_ske" ? breathing._ske : breathing._tex);
    },
  ],

  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/(\d+)(?:-(\d))?\.png$/,
    ([category = "", id, part]) => {
      const drawing = wardrobe.get(category)?.find((thing) => thing.id === Number(id))?.drawing;
      const wanted = drawing && ("art" in drawing ? drawing : drawing[Number(part)]);
      return show(wanted);
    },
  ],
];

function resourceOf({ id, name, drawing, breathes }: Thing) {
  if (breathes) return { id, name: String(id), type: "dragonBones", path: String(id) };
  if ("art" in drawing) return { id, name, type: "png", path: `${id}.png` };
  const images = Object.keys(drawing).map((part) => ({
    id: Number(part),
    name: part,
    path: `${id}-${part}.png`,
  }));
  return { id, name, type: "multi-png", path: String(id), images };
}
