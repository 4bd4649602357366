import { Component } from "../Component";
import type { Picture } from "../Figure";
import type { Node } from "../Node";

/** A component that gives its node something to show. A node shows one thing. */
export abstract class Display extends Component {
  /** Without its colours. */
  abstract grey: boolean;

  #picture: Picture | undefined;

  /** Brings what is shown up to date with the properties. */
  abstract refresh(): void;

  /** Takes the place of what this component showed before. */
  protected show(picture: Picture | undefined): void {
    const { node } = this;
    if (node.picture !== this.#picture) throw new Error(`"${node.name}" shows something else already`);
    if (picture) picture.view.renderable = this.enabled;
    node.picture = picture;
    this.#picture?.view.destroy();
    this.#picture = picture;
  }

  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(on: boolean) {
    super.enabled = on;
    if (this.#picture) this.#picture.view.renderable = on;
  }

  override onDestroy(): void {
    if (this.node.isValid) this.show(undefined);
  }
}

/** Makes a property of a display show its changes at once. */
export function shown<This extends Display, Value>(
  property: ClassAccessorDecoratorTarget<This, Value>,
): ClassAccessorDecoratorResult<This, Value> {
  return {
    set(value) {
      if (value === property.get.call(this)) return;
      property.set.call(this, value);
      if (this.isValid) this.refresh();
    },
  };
}

/** Takes the colours from all that a node and those below it show now, or gives them back. */
export function setGrey(node: Node, grey: boolean): void {
  for (const display of node.inChildren(Display)) display.grey = grey;
}
