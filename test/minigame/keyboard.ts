import type { KeyboardOptions } from "../../src/platform/minigame/MiniGameApi";

/** The phone's keyboard writes into a line of its own, which is there as long as the keyboard is. */
export function keyboardOf(tell: (event: string, text: string) => void) {
  const line = document.createElement("input");
  line.addEventListener("input", () => tell("KeyboardInput", line.value));
  line.addEventListener("keydown", ({ key }) => {
    if (key !== "Enter") return;
    tell("KeyboardConfirm", line.value);
    line.remove();
  });
  line.addEventListener("blur", () => tell("KeyboardComplete", line.value));
  return (options?: KeyboardOptions) => {
    line.remove();
    if (!options) return;
    line.value = options.defaultValue;
    line.maxLength = options.maxLength;
    document.body.append(line);
    line.focus({ preventScroll: true });
  };
}
