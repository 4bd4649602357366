import { Label, type Node, tween } from "../engine";

const RISE = 150;

/** What a player has won or lost rises from his seat, stays for a while and is gone. */
export function showResult(
  node: Node,
  of: string,
  change: number,
  isGain: boolean,
  rising = 1,
  staying = 1.5,
) {
  const label = node.get(Label)!;
  label.text = `${of}${change > 0 ? "+" : ""}${change}`;
  label.color = isGain ? "#FFD978" : "#DCE7F0";
  node.active = true;
  tween(node)
    .by(rising, { y: RISE })
    .delay(staying)
    .call(() => {
      node.active = false;
    })
    .by(0, { y: -RISE })
    .start();
}
