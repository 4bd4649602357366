const PAUSE_MS = 60_000;

/** Tells the operator what fails. What goes on failing at the same place is told once a minute. */
export class Complaints {
  private readonly told = new Map<string, number>();

  tell(what: string, error: unknown) {
    const place = `${what} ${/^ +at .*/m.exec(String((error as Error)?.stack))}`;
    const now = performance.now();
    if (now - (this.told.get(place) ?? Number.NEGATIVE_INFINITY) < PAUSE_MS) return;
    this.told.set(place, now);
    console.error(`${what} failed, and has not happened:`, error);
  }
}
