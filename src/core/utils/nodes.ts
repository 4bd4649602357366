import { Label, type Node } from "../../engine";

/**
 * Hands a part of a screen to `action` and gives its result; a missing part only warns. A name with "/" is a
 * path, no name the node itself.
 */
export function optNode<T>(
  node: Node | undefined,
  childName?: string,
  action?: (node: Node) => T,
): T | undefined {
  if (!node) {
    console.warn("[Utils] node is null");
    return undefined;
  }
  const found = childName ? node.find(childName) : node;
  if (!found) console.warn(`[Utils]节点不存在: childName=${childName}`);
  return found && action?.(found);
}

/** For answers that may arrive after their screen has closed. */
export function nodeIsValid(node: Node | undefined, label?: string): node is Node {
  const valid = !!node?.isValid;
  if (!valid && label) console.warn(`nodeIsValid: ${label} is not valid`);
  return valid;
}

export function updateLabelString(target: Label | Node | undefined, text: string | undefined): void {
  const label = target instanceof Label ? target : target?.get(Label);
  if (label && text) label.text = text;
}
