/*
 * Cuts the atlas text into pieces, one for each picture, and reads their fields by name, under the
 * older names (xy, size, orig, offset) or the newer ones (bounds, offsets).
 */
import type { Cut } from "./pictures";

/** Where each picture lies in the file, by the lines of the first page: its name, and then "field: numbers". */
export function readAtlas(atlas: string): Map<string, Cut> {
  const cuts = new Map<string, Cut>();
  const [page = ""] = atlas.trim().split(/\r?\n[ \t]*\r?\n/);
  const [, ...lines] = page.split(/\r?\n/);
  // A line without a colon starts a new piece. The page's own fields come before the first name
  // and are skipped below by their colon.
  const pictures = lines.join("\n").split(/^(?=[^:\n]+$)/m);
  for (const picture of pictures) {
    const [name = "", ...fields] = picture.trim().split("\n");
    if (name.includes(":")) continue;
    const numbers = new Map(
      fields.map((line) => {
        const [field = "", value = ""] = line.split(":");
        return [field.trim(), value.split(",").map((part) => Number.parseFloat(part))] as const;
      }),
    );
    const isTurned = /^\s*rotate:\s*(true|90)\s*$/m.test(picture);
    const [x = 0, y = 0] = numbers.get("xy") ?? numbers.get("bounds") ?? [];
    const [width = 0, height = 0] = numbers.get("size") ?? numbers.get("bounds")?.slice(2) ?? [];
    const [left = 0, bottom = 0] = numbers.get("offset") ?? numbers.get("offsets") ?? [];
    const [fullWidth = width, fullHeight = height] =
      numbers.get("orig") ?? numbers.get("offsets")?.slice(2) ?? [];
    // Sizes are given upright, but the region is the area in the file: a turned 20 by 10 becomes
    // 10 wide and 20 high.
    cuts.set(name, {
      region: isTurned ? { x, y, width: height, height: width } : { x, y, width, height },
      whole: { width: fullWidth, height: fullHeight },
      ...{ left, bottom, isTurned },
    });
  }
  return cuts;
}
