import { wardrobe } from "../dressUp/content";
import type { Drawing } from "../http/drawings";
import { findItem } from "./catalogue";

const clothes = new Map([...wardrobe.values()].flat().map(({ id, drawing }) => [id, drawing]));

/** What shows an item. Of clothes with several drawings the first one does. */
export function drawingOf(id: number): Drawing {
  const worn = clothes.get(id);
  if (worn) return "art" in worn ? worn : worn[1]!;
  const item = findItem(id);
  return item?.art ? { art: item.art } : { art: "icons/gift", name: item?.name ?? "道具" };
}
