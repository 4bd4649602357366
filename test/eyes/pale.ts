import { Button, stage } from "../../src/engine";
import { boxAround } from "../../src/engine/space";
import { lineage } from "../../src/engine/touch";
import { type Photos, type Print, printOf } from "./contrast";
import { type Fault, hides, onScreen, pathOf, quote, touches } from "./faults";
import type { SeenText, View } from "./seen";

/** In design pixels: 12 of the 375 that a phone is high. */
const LARGE = 24;
/** What large letters need, and smaller ones. */
const CONTRAST = { large: 3, small: 3.5 };
/** Short last lines leave much of a text's box free. */
const UNSEEN = 0.2;

/** Dots and dashes needn't stand out. */
const READABLE = /[\p{L}\p{N}]/u;

/** Which texts are hard to read, or can't be seen at all. What a panel covers in part is no matter of colours. */
export function paleIn({ texts, solids, pictures }: View, photos: Photos): Fault[] {
  const isOpen = (text: SeenText) =>
    READABLE.test(text.text) &&
    !(text.isRank || text.isScrolled || isOff(text)) &&
    !solids.some((solid) => touches(solid, text) && !hides(solid, text));
  return texts.filter(isOpen).flatMap((text): Fault[] => {
    const print = look(text, photos);
    // Photos don't tell two texts in one place apart.
    const isAlone = !texts.some((other) => touches(other, text));
    if (isAlone && isClear(text, print)) return [];
    const fault = { node: pathOf(text.node) };
    const cover = [...solids, ...pictures].find((picture) => touches(picture, text));
    if (cover)
      return [{ ...fault, kind: "covered", detail: `${quote(text)} lies under ${pathOf(cover.node)}` }];
    return isAlone ? [{ ...fault, kind: "pale", detail: `${quote(text)} ${colorsOf(print)}` }] : [];
  });
}

/** A button that can't be pressed is pale on purpose. */
const isOff = ({ node }: SeenText) =>
  lineage(node).some((around) => around.get(Button)?.interactable === false);

function look({ shape, fontSize }: SeenText, photos: Photos): Print {
  const scale = photos.full.height / stage.height;
  const { x, y, width, height } = boxAround(shape);
  const box = { x: x * scale, y: y * scale, width: width * scale, height: height * scale };
  return printOf(box, fontSize * scale, photos);
}

const colorsOf = ({ seen, contrast, colors }: Print) =>
  seen > 0 ? `is ${contrast.toFixed(1)}:1, ${colors.join(" on ")}` : "has the colour of its ground";

function isClear({ fontSize }: SeenText, { contrast, seen }: Print): boolean {
  const enough = fontSize / onScreen(1) < LARGE ? CONTRAST.small : CONTRAST.large;
  return seen >= UNSEEN && contrast >= enough;
}
