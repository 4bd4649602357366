/*
 * Fills a department's entry, adds a row for each of its parts and repaints both when told what is
 * chosen. A tap goes out through `choose` and changes nothing here, so the owner has to answer it
 * with `show`. `initItem` comes first, since taps and `show` read what it stores.
 */
import { edition } from "../../core/kit";
import { Button, Component, Label, type Node, type PictureName, Sprite } from "../../engine";
import type { MagicStoreDept } from "../../wire/messages";

/** In the order of the departments. */
const ICONS: readonly PictureName[] = ["goods/point", "goods/piece", "icons/coin"];

/** A department of the mall, and below it the parts that it has. */
export class ExchangeDept extends Component {
  choose: (dept: MagicStoreDept) => void = () => {};
  private storeDept!: MagicStoreDept;
  /**
   * Keyed by the message objects themselves: `show` recognises a part only when it gets the same
   * object that `initItem` got, not an equal copy.
   */
  private readonly parts = new Map<MagicStoreDept, Node>();

  initItem(index: number, dept: MagicStoreDept) {
    this.storeDept = dept;
    this.part("btn_dept/txt", Label).text = dept.deptName;
    this.part("btn_dept/icon", Sprite).picture = ICONS[index] ?? "icons/gift";
    // A department without parts has nothing to unfold, so it gets no arrow.
    this.at("btn_dept/arrow").active = dept.subDept.length > 0;
    for (const part of dept.subDept) this.add(part);
  }

  onClickBtnDept() {
    this.choose(this.storeDept);
  }

  /** `chosen` is what the player looks at: this department, one of its parts, or another one. */
  show(chosen: MagicStoreDept, isOpen: boolean) {
    const isOn = chosen === this.storeDept || this.parts.has(chosen);
    const { cream, ink, faint } = edition().palette;
    const color = isOn ? cream : "#7A4A1E";
    this.part("btn_dept", Sprite).picture = isOn ? "buttons/tab-on" : "buttons/tab-off";
    this.part("btn_dept/txt", Label).color = color;
    this.part("btn_dept/arrow", Sprite).color = color;
    // Being open counts only for the department that is on; the others stay folded whatever
    // `isOpen` says.
    this.at("btn_dept/arrow").angle = isOn && isOpen ? -90 : 0;
    for (const [part, node] of this.parts) {
      const isChosen = part === chosen;
      node.active = isOn && isOpen;
      node.get(Sprite)!.picture = isChosen ? "panels/row-own" : "panels/row";
      node.child("txt")!.get(Label)!.color = isChosen ? ink : faint;
    }
  }

  private add(part: MagicStoreDept) {
    const row = this.node.addChild(this.template("btn_part"));
    row.child("txt")!.get(Label)!.text = part.deptName;
    // `choose` is read at the tap, so a handler set after `initItem` is still called.
    row.get(Button)!.onClick(() => this.choose(part), this);
    this.parts.set(part, row);
  }
}
