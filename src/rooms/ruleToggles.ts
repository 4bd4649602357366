/*
 * Builds rows of toggles from lists of choices, each toggle carrying a RuleToggle with its choice.
 * Both exported builders share one row and differ in the kit function that makes the toggle.
 */
import { CHOICE_HEIGHT, check, edition, radio } from "../core/kit";
import { Layout, label, node, use } from "../engine";
import { RuleToggle } from "./RuleToggle";
import type { Choice } from "./roomRule";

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
    { box: [left, top, 0, CHOICE_HEIGHT], anchor: [0, 0.5], with: [use(Layout, { spacingX, resize: true })] },
    choices.map((choice) => of(choice.text, choice.text, { with: [use(RuleToggle, { choice })] })),
  );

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
  // The options begin 12 beyond the title's measured width, so the label has to exist before its
  // row.
  const made = node(title, { box: [left, top, 0, CHOICE_HEIGHT], anchor: [0, 0.5] }, [
    words,
    row("options", words.width + 12, 0, spacing, choices, radio),
  ]);
  // Shifted by half its width, a label anchored at its centre begins at the node's left edge.
  words.x = words.width / 2;
  return made;
}
