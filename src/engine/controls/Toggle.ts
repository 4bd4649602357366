import { sprite } from "../display/Sprite";
import { Emitter } from "../Emitter";
import { type Children, make, type Place } from "../make";
import type { Node } from "../Node";
import { type PictureName, rimOf } from "../textures/pictures";
import { Button, bindClick, type ClickOptions } from "./Button";
import type { ToggleGroup } from "./ToggleGroup";

/** A switch. Its child "on" shows while it is checked, its child "off" while it is not; either may be missing. */
export class Toggle extends Button {
  #checked = false;
  readonly #changed = new Emitter<{ change: [checked: boolean, toggle: Toggle] }>();

  override onLoad(): void {
    super.onLoad();
    this.#show();
  }

  get checked(): boolean {
    return this.#checked;
  }

  /** Setting it raises no event; in a group the others go off. */
  set checked(on: boolean) {
    this.#checked = on;
    if (on) this.#group?.choose(this);
    if (this.node) this.#show();
  }

  onChange(fn: (checked: boolean, toggle: Toggle) => void, target?: object): void {
    this.#changed.on("change", fn, target);
  }

  override tap(): void {
    if (this.#checked && this.#group?.allowNone === false) return;
    this.checked = !this.#checked;
    this.#changed.emit("change", this.#checked, this);
    super.tap();
  }

  /** Found by name, since the two classes know each other. */
  get #group(): ToggleGroup | undefined {
    for (let node = this.node.parent; node; node = node.parent) {
      const group = node.get("ToggleGroup");
      if (group) return group as ToggleGroup;
    }
    return undefined;
  }

  #show(): void {
    const on = this.node.child("on");
    const off = this.node.child("off");
    if (on) on.active = this.#checked;
    if (off) off.active = !this.#checked;
  }
}

type ToggleOptions = ClickOptions & Partial<Pick<Toggle, "checked" | "interactable">>;
/** How it looks in either state: a picture, or a node with more to it. */
type Faces = { on?: PictureName | Node; off?: PictureName | Node };

/** The kit's switch unless it is given other faces, such as a check box's or a tab's. */
export function toggle(name: string, options: Place & ToggleOptions & Faces, children: Children = []): Node {
  const { on = "buttons/toggle-on", off = "buttons/toggle-off", ...rest } = options;
  const faces = [face("off", off), face("on", on)];
  return make<ToggleOptions>(name, [rest, [...faces, ...children]], (node, { click, data, ...values }) => {
    bindClick(node.add(Toggle, values), { click, data });
  });
}

function face(name: string, look: PictureName | Node): Node {
  if (typeof look === "string") return sprite(name, look, { fill: !!rimOf(look) });
  look.name = name;
  return look;
}
