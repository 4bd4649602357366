import type { Clock } from "../Clock";
import { Crowd, type Guest } from "../channels/Crowd";
import type { Player } from "../players/Player";
import { readBody } from "./readBody";

const MOST_BYTES = 2 * 1024 * 1024;
const MOST_AT_ONCE = 50;
const PATIENCE_MS = 30_000;

/** Something that comes piece by piece, until the signal calls it off. */
type Source = (signal: AbortSignal) => AsyncIterable<Uint8Array> | Promise<AsyncIterable<Uint8Array> | null>;

interface Upload extends Guest {
  readonly end: AbortController;
}

/** What players send beside their messages: one thing each at a time, in little memory and time. */
export class Uploads {
  private readonly bySender = new Map<number, Upload>();
  private readonly running: Crowd<Upload>;

  constructor(private readonly clock: Clock) {
    this.running = new Crowd(clock, MOST_AT_ONCE);
  }

  /** Nothing when it is too long, breaks off, or has to make room. */
  async take(
    { id, neighbourhood }: Pick<Player, "id" | "neighbourhood">,
    source: Source,
  ): Promise<Buffer | undefined> {
    const upload = { neighbourhood, end: new AbortController() };
    const { signal } = upload.end;
    this.callOff(this.bySender.get(id));
    this.bySender.set(id, upload);
    this.callOff(this.running.add(upload));
    const giveUp = this.clock.after(PATIENCE_MS, () => this.callOff(upload));
    try {
      const body = await source(signal);
      return body ? await readBody(body, MOST_BYTES) : undefined;
    } catch {
      return undefined;
    } finally {
      giveUp();
      this.running.delete(upload);
      if (this.bySender.get(id) === upload) this.bySender.delete(id);
    }
  }

  private callOff(upload: Upload | undefined) {
    if (!upload) return;
    this.running.delete(upload);
    upload.end.abort();
  }
}
