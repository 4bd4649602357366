import type { Label, RichText } from "../../engine";

/** Clauses begin lines of their own, the last ones before others, where that takes no more lines. */
export function breakAtPause(shown: Label | RichText): void {
  const { height } = shown.node;
  const pauses = [...shown.text.matchAll(/，(?=[^\n])/g)].map(({ index }) => index + 1);
  for (const pause of pauses.reverse()) {
    const { text } = shown;
    shown.text = `${text.slice(0, pause)}\n${text.slice(pause)}`;
    if (shown.node.height > height) shown.text = text;
  }
}
