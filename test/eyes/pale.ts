import { Button, stage } from "../../src/engine";
import { boxAround } from "../../src/engine/space";
import { lineage } from "../../src/engine/touch";
import { type Photos, printOf } from "./contrast";
import { type Fault, hides, onScreen, pathOf, quote, touches } from "./faults";
import type { SeenText, View } from "./seen";

/** In design pixels: 12 of the 375 that a phone is high. */
const LARGE = 24;
/** What large letters need, and smaller ones. */
const CONTRAST = { large: 3, small: 3.5 };
/** Short last lines leave much of a text's box free. */
const UNSEEN = 1 / 3;

/** Which of the texts are hard to read, or can't be seen at all. What a panel covers in part is no matter of colours. */
export function paleIn({ texts, solids, pictures }: Omit<View, "targets">, photos: Photos): Fault[] {
  const isOpen = (text: SeenText) =>
    !(text.isRank || text.isScrolled || isOff(text)) &&
    !solids.some((solid) => touches(solid, text) && !hides(solid, text));
  return texts.filter(isOpen).flatMap((text) => paleFault(text, pictures, photos));
}

/** A button that can't be pressed is pale on purpose. */
const isOff = ({ node }: SeenText) =>
  lineage(node).some((around) => around.get(Button)?.interactable === false);

function paleFault(text: SeenText, pictures: View["pictures"], photos: Photos): Fault[] {
  const scale = photos.full.height / stage.height;
  const { x, y, width, height } = boxAround(text.shape);
  const box = { x: x * scale, y: y * scale, width: width * scale, height: height * scale };
  const { contrast, colors, seen } = printOf(box, text.fontSize * scale, photos);
  const tell = (kind: Fault["kind"], detail: string) => [
    { kind, node: pathOf(text.node), detail: `${quote(text)} ${detail}` },
  ];
  const cover = pictures.findLast((picture) => touches(picture, text));
  if (seen < UNSEEN) return tell("covered", cover ? `lies under ${pathOf(cover.node)}` : "can't be seen");
  const enough = text.fontSize / onScreen(1) < LARGE ? CONTRAST.small : CONTRAST.large;
  if (cover || contrast >= enough) return [];
  return tell("pale", `is ${contrast.toFixed(1)}:1, ${colors.join(" on ")}`);
}
