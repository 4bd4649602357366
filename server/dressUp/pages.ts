/*
 * Serves the wardrobe under three kinds of paths: the list of a category, the files of a moving
 * figure, and still pictures. The list tells the client the type and path of each thing, and the
 * other two patterns answer the requests that follow from it, so the paths here and there must
 * agree. An unknown category, or an id without a figure where one is asked for, yields undefined
 * instead of a page.
 */
import { show } from "../http/drawings";
import { json, type Page, type Shown, text } from "../http/page";
import { type Thing, wardrobe } from "./content";
import { dragonBones, type Starry, sheetOf, spine } from "./figures";

/**
 * Lists of what can be worn or chosen, "head/head-config.json", the pictures, "head/1001.png", "card/3001-2.png", and
 * the files of figures that move, "head/1002/1002_ske.json", "clock/4002/4002.atlas".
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
    /^\/minigame\/rzgd\/dressup\/(\w+)\/(\d+)\/\2(_ske\.json|_tex\.json|_tex\.png|\.json|\.atlas|\.png)$/,
    ([category = "", id, file = ""]) => {
      const figure = wardrobe.get(category)?.find((thing) => thing.id === Number(id))?.figure;
      // The ending alone picks the format; the kind of the figure isn't looked at.
      return figure && FILES[file]?.(figure);
    },
  ],

  [
    /^\/minigame\/rzgd\/dressup\/(\w+)\/(\d+)(?:-(\d))?\.png$/,
    ([category = "", id, part]) => {
      const drawing = wardrobe.get(category)?.find((thing) => thing.id === Number(id))?.drawing;
      // A single drawing ignores the part. One in numbered parts has nothing to show without it,
      // as Number(undefined) is NaN and finds no key.
      const wanted = drawing && ("art" in drawing ? drawing : drawing[Number(part)]);
      return show(wanted);
    },
  ],
];

/** By the ends of their names. */
const FILES: Partial<Record<string, (figure: Starry) => Shown>> = {
  "_ske.json": (figure) => json(dragonBones(figure).skeleton),
  "_tex.json": (figure) => json(dragonBones(figure).atlas),
  "_tex.png": (figure) => show(sheetOf(figure)),
  ".json": (figure) => json(spine(figure).skeleton),
  ".atlas": (figure) => text(spine(figure).atlas),
  ".png": (figure) => show(sheetOf(figure)),
};

function resourceOf({ id, name, drawing, figure }: Thing) {
  const files = { name: String(id), path: String(id) };
  if (figure?.kind === "mixed") {
    const drawn = { name, type: "png", path: `${id}.png`, zOrder: 0 };
    // The drawing lies at the bottom, and the figure with its stars moves above it.
    return {
      id,
      name,
      type: "mixed",
      path: "",
      layers: [drawn, { ...files, type: "dragonBones", zOrder: 1 }],
    };
  }
  // `files` brings a name of its own, so the entry of 1002 has the name "1002".
  if (figure) return { id, ...files, type: figure.kind };
  if ("art" in drawing) return { id, name, type: "png", path: `${id}.png` };
  const images = Object.keys(drawing).map((part) => ({
    id: Number(part),
    name: part,
    path: `${id}-${part}.png`,
  }));
  return { id, name, type: "multi-png", path: String(id), images };
}
