import type { Fault } from "./faults";
import { isMeant, needless } from "./meant";

/** What a tour has found, by the places where it was. */
export class Findings {
  /** All screens that can be opened, and those that were. */
  readonly screens = new Set<string>();
  readonly opened = new Set<string>();

  /** The same fault is told once, with the shapes of screen that show it. */
  private readonly places = new Map<string, Map<string, Set<string>>>();

  get isGood(): boolean {
    return this.places.size === 0;
  }

  add(place: string, shape: string, faults: readonly Fault[]) {
    for (const { kind, node, detail } of faults) {
      const fault = `${kind} ${node}: ${detail}`;
      if (!isMeant(fault)) this.tell(place, shape, fault);
    }
  }

  /** The journey could not go on, or the game has complained. */
  fail(place: string, shape: string, why: string) {
    this.tell(place, shape, `failed ${why.split("\n", 1)[0]}`);
  }

  print(journey: string) {
    const isOnIt = (place: string) => place === journey || place.startsWith(`${journey}-`);
    const places = [...this.places].filter(([place]) => isOnIt(place)).sort();
    for (const [place, faults] of places) {
      console.log(`\n${place}`);
      for (const [fault, shapes] of faults)
        console.log(`  ${[...shapes].sort().join(" ").padEnd(13)} ${fault}`);
    }
  }

  /** What only a tour through everything can tell. */
  printGaps() {
    list(
      "No stop has opened",
      [...this.screens].filter((screen) => !this.opened.has(screen)),
    );
    list("No longer needed in test/eyes/meant.ts", needless());
  }

  private tell(place: string, shape: string, what: string) {
    const faults = this.places.get(place) ?? new Map<string, Set<string>>();
    this.places.set(place, faults.set(what, (faults.get(what) ?? new Set()).add(shape)));
  }
}

function list(title: string, lines: readonly string[]) {
  if (lines.length > 0) console.log(`\n${title}:\n  ${lines.join("\n  ")}`);
}
