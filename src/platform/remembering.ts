import type { TextStore } from "./Platform";

/** What a full or forbidden store refuses is known at least until the game ends. That it was refused is still thrown. */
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
