/** Changes of one moment are written together. */
const SOON = 500;

/** Decides when to write what changes all the time: never twice at once, and never older than what was asked for. */
export class Saver {
  private soonTimer: NodeJS.Timeout | undefined;
  private running: Promise<void> | undefined;
  private next: Promise<void> | undefined;

  constructor(private readonly write: () => Promise<void>) {}

  /** For whoever has nothing to wait for. */
  soon() {
    this.soonTimer ??= setTimeout(() => {
      this.now().catch((error) => console.error("Accounts can't be written", error));
    }, SOON);
  }

  /** Done once all that is true now is written. Who comes during a writing shares the next one. */
  now(): Promise<void> {
    clearTimeout(this.soonTimer);
    this.soonTimer = undefined;
    if (!this.running) {
      this.running = this.write().finally(() => {
        this.running = undefined;
      });
      return this.running;
    }
    this.next ??= this.running
      .catch(() => {})
      .then(() => {
        this.next = undefined;
        return this.now();
      });
    return this.next;
  }
}
