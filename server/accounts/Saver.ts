/** Changes of one moment are written together. */
const SOON = 500;
/** A disk that is full may have room again by then. */
const LATER = 10_000;

/** Decides when to write what changes all the time: never twice at once, and never older than what was asked for. */
export class Saver {
  private soonTimer: NodeJS.Timeout | undefined;
  private running: Promise<void> | undefined;
  private next: Promise<void> | undefined;

  constructor(private readonly write: () => Promise<void>) {}

  /** For whoever has nothing to wait for. */
  soon(delay = SOON) {
    this.soonTimer ??= setTimeout(() => {
      this.now().catch((error) => console.error("Accounts can't be written", error));
    }, delay);
  }

  /** Done once all that is true now is written. Who comes during a writing shares the next one. */
  now(): Promise<void> {
    clearTimeout(this.soonTimer);
    this.soonTimer = undefined;
    if (!this.running) {
      this.running = this.tryToWrite();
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

  /** What can't be written now is written later, also when nobody asks again. */
  private async tryToWrite() {
    try {
      await this.write();
    } catch (error) {
      this.soon(LATER);
      throw error;
    } finally {
      this.running = undefined;
    }
  }
}
