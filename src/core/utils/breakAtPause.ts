import type { Label, RichText } from "../../engine";

const LAST_PAUSE = /，(?=[^，\n]*$)/;

/** The last clause begins a line of its own, unless that takes another line. */
export function breakAtPause(shown: Label | RichText): void {
  const { node, text } = shown;
  const { height } = node;
  shown.text = text.replace(LAST_PAUSE, "，\n");
  if (node.height > height) shown.text = text;
}
