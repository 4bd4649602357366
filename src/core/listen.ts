import type { Component } from "../engine";
import type { ArgsOf, EventKey } from "./EventDefs";
import { EventMgr } from "./EventMgr";

type Listeners = { readonly [Key in EventKey]?: (...args: ArgsOf<Key>) => void };

/**
 * Lets a component hear these events: what it begins in `onEnable` ends when it is disabled, what it begins in
 * `onLoad` when it is destroyed. What this returns ends it earlier.
 */
export function listen(owner: Component, listeners: Listeners): () => void {
  const stop = hear(listeners);
  owner.life.atEnd(stop);
  return stop;
}

/** Hears all these events until the returned function is called. */
export function hear(listeners: Listeners): () => void {
  const target = {};
  const entries = Object.entries(listeners) as [EventKey, () => void][];
  for (const [key, hearing] of entries) EventMgr.on(key, hearing, target);
  return () => {
    for (const [key, hearing] of entries) EventMgr.off(key, hearing, target);
  };
}
