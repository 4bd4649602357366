import type { ArgsOf, EventKey } from "./EventDefs";
import { EventMgr } from "./EventMgr";

type Listeners = { readonly [Key in EventKey]?: (...args: ArgsOf<Key>) => void };

/** Hears all these events until the returned function is called. */
export function listen(listeners: Listeners): () => void {
  const target = {};
  const entries = Object.entries(listeners) as [EventKey, () => void][];
  for (const [key, hear] of entries) EventMgr.on(key, hear, target);
  return () => {
    for (const [key, hear] of entries) EventMgr.off(key, hear, target);
  };
}
