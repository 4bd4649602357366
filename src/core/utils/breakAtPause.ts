import type { Label, RichText } from "../../engine";

/** A line ends best where the speaker pauses, unless that takes another line. */
export function breakAtPause(shown: Label | RichText, pause: string | RegExp = "，"): void {
  const { node, text } = shown;
  const { height } = node;
  shown.text = text.replace(pause, "，\n");
  if (node.height > height) shown.text = text;
}
