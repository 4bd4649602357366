import type { EditBox } from "../../engine/controls/EditBox";
import type { Field } from "../../engine/device";
import type { KeyboardText, MiniGameApi } from "./MiniGameApi";

/** The platform wants a limit where the game has none. */
const LONGEST = 10_000;

/** The phone's keyboard, with a line of its own above it that shows what is written. */
export class KeyboardField implements Field {
  readonly hidesLabel = false;
  #written: string;
  #isOpen = true;

  constructor(
    private readonly api: MiniGameApi,
    private readonly box: EditBox,
  ) {
    const { text, longestInput, multiline } = box;
    this.#written = text;
    api.onKeyboardInput(this.#onInput);
    api.onKeyboardConfirm(this.#onConfirm);
    api.showKeyboard({
      defaultValue: text,
      maxLength: longestInput || LONGEST,
      multiple: multiline,
      confirmHold: false,
      confirmType: "done",
      // Not earlier: the end of another box's keyboard may still be told.
      success: () => this.#isOpen && api.onKeyboardComplete(this.#onEnd),
      fail: this.#onEnd,
    });
  }

  get value(): string {
    return this.#written;
  }

  set value(text: string) {
    if (text === this.#written) return;
    this.#written = text;
    this.api.updateKeyboard({ value: text });
  }

  /** The keyboard is where the phone shows it. */
  cover(): void {}

  /** All that is written has been told. */
  settle(): void {}

  remove(): void {
    this.#isOpen = false;
    this.api.offKeyboardInput(this.#onInput);
    this.api.offKeyboardConfirm(this.#onConfirm);
    this.api.offKeyboardComplete(this.#onEnd);
    // It may have gone by itself.
    this.api.hideKeyboard({ fail() {} });
  }

  readonly #onInput = ({ value }: KeyboardText) => {
    this.#written = value;
    this.box.type(value);
  };

  readonly #onConfirm = (text: KeyboardText) => {
    this.#onInput(text);
    if (!this.box.multiline) this.box.pressReturn();
  };

  readonly #onEnd = () => this.box.blur();
}
