import { withSign } from "../../core/utils/numbers";
import { Label, type Node, tween } from "../../engine";

/** What a player has won or lost appears in its place, and stays until the table is cleared. */
export function showResult(node: Node, of: string, change: number, isGain: boolean) {
  const label = node.get(Label)!;
  label.text = of + withSign(change);
  label.color = isGain ? "#FFD978" : "#DCE7F0";
  node.active = true;
  node.opacity = 0;
  tween(node).to(0.4, { opacity: 255 }, { ease: "sineOut" }).start();
}
