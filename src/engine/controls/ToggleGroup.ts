import { Component } from "../Component";
import { Toggle } from "./Toggle";

/** At most one of the toggles below its node is checked. */
export class ToggleGroup extends Component {
  /** Whether a tap on the checked toggle leaves none. */
  allowNone = false;

  /** In the order in which they stand. */
  get toggles(): Toggle[] {
    return this.node.inChildren(Toggle);
  }

  get chosen(): Toggle | undefined {
    return this.toggles.find((toggle) => toggle.checked);
  }

  choose(chosen: Toggle): void {
    for (const toggle of this.toggles) if (toggle !== chosen) toggle.checked = false;
  }
}
