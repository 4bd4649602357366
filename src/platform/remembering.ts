import type { TextStore } from "./Platform";

/** Remembers until the game ends what a full or forbidden store refuses to keep. The refusal is still thrown. */
export function remembering(open: () => TextStore): TextStore {
  const refused = new Map<string, string>();
  return {
    getItem: (key) => refused.get(key) ?? open().getItem(key),
    setItem(key, text) {
      refused.set(key, text);
      open().setItem(key, text);
      refused.delete(key);
    },
    removeItem(key) {
      refused.delete(key);
      open().removeItem(key);
    },
    clear() {
      refused.clear();
      open().clear();
    },
  };
}
