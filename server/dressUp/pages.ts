import { draw } from "../http/drawings";
import { json, type Page, picture } from "../http/page";
import { type Thing, wardrobe } from "./content";

/** Lists of what can be worn or chosen, "head/head-config.json", and the pictures, "head/1001.png", "card/3001-2.png". */
export const dressUpPages: Page[] = [
  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/\1-config\.json$/,
    ([category = ""]) => {
      const things = wardrobe.get(category);
      return things && json({ category, resources: things.map(resourceOf) });
    },
  ],

  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/(\d+)(?:-(\d))?\.png$/,
    async ([category = "", id, part]) => {
      const drawing = wardrobe.get(category)?.find((thing) => thing.id === Number(id))?.drawing;
      const wanted = drawing && ("art" in drawing ? drawing : drawing[Number(part)]);
      return wanted && picture(await draw(wanted));
    },
  ],
];

function resourceOf({ id, name, drawing }: Thing) {
  if ("art" in drawing) return { id, name, type: "png", path: `${id}.png` };
  const images = Object.keys(drawing).map((part) => ({
    id: Number(part),
    name: part,
    path: `${id}-${part}.png`,
  }));
  return { id, name, type: "multi-png", path: String(id), images };
}
