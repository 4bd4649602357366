import { Button, isOpen, type Node, press } from "../../engine";

/** The buttons that lead out of a screen, the surest first. The page's own comes after those in it. */
const NAMES = ["btn_close", "btn_back", "btn_exit", "btn_ok", "btn_sure", "backdrop"];

function wayOutOf(screen: Node): Node | undefined {
  const buttons = screen.inChildren(Button).map(({ node }) => node);
  const shown = (name: string) => buttons.findLast((node) => node.name === name && node.activeInHierarchy);
  return NAMES.map(shown).find((node) => node);
}

/** Taps it, if it is there and nothing lies over it. */
export function leave(screen: Node): boolean {
  const wayOut = wayOutOf(screen);
  if (!wayOut || !isOpen(wayOut)) return false;
  press(wayOut);
  return true;
}
