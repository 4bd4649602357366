import { edition } from "../core/kit";
import { Layout, label, node, type PictureName, sprite, toggle, use } from "../engine";
import { RuleToggle } from "./RuleToggle";
import type { Choice } from "./roomRule";

/** As high as a finger needs it. */
export const HEIGHT = 72;
const MARK = 44;
const GAP = 10;

const mark = (kind: "rooms/radio" | "buttons/check") => (choice: Choice) => {
  const { ink, faint } = edition().palette;
  const on = face(`${kind}-on`, choice.text, ink);
  const off = face(`${kind}-off`, choice.text, faint);
  const box = [0, 0, on.width, HEIGHT] as const;
  return toggle(choice.text, { box, on, off, with: [use(RuleToggle, { choice })] });
};

/** The chosen word is dark, the others are not. */
function face(picture: PictureName, text: string, color: string) {
  const words = label("txt", text, { fontSize: 26, color });
  const width = MARK + GAP + words.width;
  const made = node("face", { box: [0, 0, width, HEIGHT] }, [
    sprite("mark", picture, { box: [0, (HEIGHT - MARK) / 2, MARK, MARK] }),
    words,
  ]);
  words.x = (MARK + GAP) / 2;
  return made;
}

const row = (
  name: string,
  left: number,
  top: number,
  spacingX: number,
  choices: readonly Choice[],
  of: typeof radio,
) =>
  node(
    name,
    { box: [left, top, 0, HEIGHT], anchor: [0, 0.5], with: [use(Layout, { spacingX, resize: true })] },
    choices.map(of),
  );

const radio = mark("rooms/radio");
const check = mark("buttons/check");

/** Check boxes beside each other. */
export const checks = (
  name: string,
  [left, top]: readonly [number, number],
  spacing: number,
  choices: readonly Choice[],
) => row(name, left, top, spacing, choices, check);

/** Radio buttons after what they are about. */
export function radios(
  title: string,
  [left, top]: readonly [number, number],
  choices: readonly Choice[],
  spacing = 40,
) {
  const words = label("title", title, { fontSize: 27, color: edition().palette.faint });
  const made = node(title, { box: [left, top, 0, HEIGHT], anchor: [0, 0.5] }, [
    words,
    row("options", words.width + 12, 0, spacing, choices, radio),
  ]);
  words.x = words.width / 2;
  return made;
}
