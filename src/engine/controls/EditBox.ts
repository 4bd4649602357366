import { Component } from "../Component";
import { device, type Field } from "../device";
import { Label, label } from "../display/Label";
import { Sprite } from "../display/Sprite";
import { Emitter } from "../Emitter";
import { covers } from "../hit";
import { type Children, make, type Place } from "../make";
import type { Node, Touch } from "../Node";
import type { PictureName } from "../textures/pictures";
import { isOpen } from "../touch";

interface EditEvents {
  /** The player has written something; words that an input method still offers do not count yet. */
  change: [text: string];
  return: [text: string];
  end: [text: string];
}

const DOT = "•";

/** A line, or more, that the player writes. */
export class EditBox extends Component {
  /** 0 for as much as the player likes. */
  maxLength = 0;
  /** What of it counts, before it is measured: who pastes a number may bring its blanks along. */
  tidy: ((text: string) => string) | undefined;
  password = false;
  multiline = false;
  /** A tap marks what stands there, and the first key takes its place. */
  marks = false;
  /** Which keyboard a phone shows. */
  inputMode: "text" | "numeric" | "decimal" | "tel" | "email" | "search" = "text";

  #text = "";
  readonly #events = new Emitter<EditEvents>();
  #focused = false;
  #field: Field | undefined;

  override onLoad(): void {
    this.#show();
  }

  override onEnable(): void {
    this.node.on("touchEnd", this.#onTouch, this);
  }

  override onDisable(): void {
    this.node.forget(this);
    this.#close();
  }

  on<K extends keyof EditEvents>(event: K, fn: (...args: EditEvents[K]) => void, target?: object): void {
    this.#events.on(event, fn, target);
  }

  off<K extends keyof EditEvents>(event: K, fn?: (...args: EditEvents[K]) => void, target?: object): void {
    this.#events.off(event, fn, target);
  }

  get text(): string {
    return this.#text;
  }

  /** Setting it raises no event. */
  set text(text: string) {
    this.#text = text;
    if (this.#field) this.#field.value = text;
    this.#show();
  }

  /** How much a keyboard may write, 0 for any length. What is tidied is measured afterwards. */
  get longestInput(): number {
    return this.tidy ? 0 : this.maxLength;
  }

  get placeholder(): string {
    return this.part("placeholder", Label).text;
  }

  set placeholder(text: string) {
    this.part("placeholder", Label).text = text;
  }

  focus(): void {
    if (this.#focused || !this.node.activeInHierarchy) return;
    this.#focused = true;
    this.#field = device.openField(this, this.part("text", Label));
    if (!this.#field) return;
    this.schedule(this.#follow);
    this.#show();
  }

  blur(): void {
    this.#field?.settle();
    if (!this.#focused) return;
    this.#close();
    this.#events.emit("end", this.#text);
  }

  /** What the player's keyboard does; in tests too. */
  type(text: string): void {
    const before = this.#text;
    const tidied = this.tidy?.(text) ?? text;
    this.text = this.maxLength > 0 ? beginningOf(tidied, this.maxLength) : tidied;
    if (this.#text !== before) this.#events.emit("change", this.#text);
  }

  pressReturn(): void {
    this.#events.emit("return", this.#text);
    this.blur();
  }

  #onTouch({ position }: Touch): void {
    if (covers(this.node, position)) this.focus();
  }

  /** The field goes with its node, and goes away when something opens over it. */
  readonly #follow = () => {
    if (!isOpen(this.node)) return this.blur();
    this.#field?.cover(this.at("text"));
    this.#show();
  };

  #close(): void {
    this.#focused = false;
    this.unschedule(this.#follow);
    this.#field?.remove();
    this.#field = undefined;
    this.#show();
  }

  #show(): void {
    const text = this.node.child("text");
    const placeholder = this.node.child("placeholder");
    if (text) {
      text.active = !this.#field?.hidesLabel;
      text.get(Label)!.text = this.password ? DOT.repeat(this.#text.length) : this.#text;
    }
    if (placeholder) placeholder.active = (this.#field?.value ?? this.#text) === "";
  }
}

/** Some letters take two places, and none is cut in half. */
const beginningOf = (text: string, length: number) => text.slice(0, length).replace(/\p{Cs}$/u, "");

type Kind = Partial<Pick<EditBox, "maxLength" | "tidy" | "password" | "multiline" | "marks" | "inputMode">>;
type Look = Partial<Pick<Label, "fontSize" | "color" | "align">> & { picture?: PictureName };
type Box = Required<Pick<Place, "box">>;

const MARGIN_X = 20;
const MARGIN_Y = 12;

/** The placeholder says what to write. */
export function editBox(
  name: string,
  placeholder: string,
  options: Place & Box & Kind & Look,
  children: Children = [],
): Node {
  const { picture = "panels/input", fontSize, color, align = "left", ...rest } = options;
  const [, , width, height] = options.box;
  const look = {
    box: [MARGIN_X, MARGIN_Y, width - 2 * MARGIN_X, height - 2 * MARGIN_Y],
    hold: "stretch",
    overflow: options.multiline ? "shrink" : "clip",
    valign: options.multiline ? "top" : "middle",
    bold: false,
    fontSize,
    color,
    align,
  } as const;
  const texts = [label("placeholder", placeholder, { ...look, opacity: 145 }), label("text", "", look)];
  return make<Kind>(name, [rest, [...texts, ...children]], (node, values) => {
    node.add(Sprite, { picture });
    node.add(EditBox, values);
  });
}
