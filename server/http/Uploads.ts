import type { Clock } from "../Clock";

const MOST_BYTES = 2 * 1024 * 1024;
const MOST_AT_ONCE = 50;
const PATIENCE_MS = 30_000;

/** Something that comes piece by piece, until the signal calls it off. */
type Source = (signal: AbortSignal) => AsyncIterable<Uint8Array> | Promise<AsyncIterable<Uint8Array> | null>;

/** What players send beside their messages: one thing each at a time, in little memory and time. */
export class Uploads {
  /** By their senders. Whose has taken longest stands first. */
  private readonly running = new Map<number, AbortController>();

  constructor(private readonly clock: Clock) {}

  /** Nothing when it is too long, or breaks off. Where too many send at once, whose has taken longest makes room. */
  async take(sender: number, source: Source): Promise<Buffer | undefined> {
    this.callOff(sender);
    if (this.running.size >= MOST_AT_ONCE) this.callOff([...this.running.keys()][0]!);
    const upload = new AbortController();
    this.running.set(sender, upload);
    const giveUp = this.clock.after(PATIENCE_MS, () => upload.abort());
    try {
      const body = await source(upload.signal);
      return body ? await read(body) : undefined;
    } catch {
      return undefined;
    } finally {
      giveUp();
      if (this.running.get(sender) === upload) this.running.delete(sender);
    }
  }

  private callOff(sender: number) {
    this.running.get(sender)?.abort();
    this.running.delete(sender);
  }
}

/** What is too long is read to its end too, since nobody hears an answer while he still sends. */
async function read(body: AsyncIterable<Uint8Array>): Promise<Buffer | undefined> {
  const chunks: Uint8Array[] = [];
  let size = 0;
  for await (const chunk of body) {
    size += chunk.length;
    if (size <= MOST_BYTES) chunks.push(chunk);
  }
  return size <= MOST_BYTES ? Buffer.concat(chunks) : undefined;
}
