import { label, node, type PictureName, type Place, sprite, toggle } from "../../engine";
import { edition } from "./Edition";

/** As high as a finger needs it. */
export const CHOICE_HEIGHT = 72;
const MARK = 44;
const GAP = 10;

interface ChoiceOptions extends Omit<Place, "box"> {
  /** What a tap calls. */
  click?: string;
  data?: string;
  fontSize?: number;
}

const choice =
  (kind: "rooms/radio" | "buttons/check") =>
  (name: string, text: string, { fontSize = 26, ...options }: ChoiceOptions = {}) => {
    const { ink, faint } = edition().palette;
    const on = face(`${kind}-on`, text, ink, fontSize);
    const off = face(`${kind}-off`, text, faint, fontSize);
    return toggle(name, { ...options, box: [0, 0, on.width, CHOICE_HEIGHT], on, off });
  };

/** One of several, for a `ToggleGroup`. It is as wide as its words. */
export const radio = choice("rooms/radio");
/** Yes or no. */
export const check = choice("buttons/check");

/** The chosen word is dark, the others are not. */
function face(picture: PictureName, text: string, color: string, fontSize: number) {
  const words = label("txt", text, { fontSize, color });
  const made = node("face", { box: [0, 0, MARK + GAP + words.width, CHOICE_HEIGHT] }, [
    sprite("mark", picture, { box: [0, (CHOICE_HEIGHT - MARK) / 2, MARK, MARK] }),
    words,
  ]);
  words.x = (MARK + GAP) / 2;
  return made;
}
