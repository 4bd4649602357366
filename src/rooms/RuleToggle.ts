import { Component, Toggle } from "../engine";
import { type Choice, holds, type RoomRule } from "./roomRule";

/** Stands for a part of the rule: one of several radio buttons, or a check box. */
export class RuleToggle extends Component {
  choice!: Choice;

  /** Hears what a tap writes into the rule. */
  listen(choose: (part: RoomRule) => void) {
    const { on, off = on } = this.choice;
    this.toggle.onChange((checked) => choose(checked ? on : off), this);
  }

  show(rule: RoomRule) {
    const { mandateFlag } = this.choice.on;
    this.toggle.checked = holds(rule, this.choice);
    // Who practises plays himself.
    if (mandateFlag !== undefined) this.toggle.interactable = !rule.trainMode;
  }

  private get toggle() {
    return this.part("", Toggle);
  }
}
