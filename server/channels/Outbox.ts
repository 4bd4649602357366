import { numberAnswer } from "../../src/wire/frame";

/** A client that is heard so long after an answer was sent has got it, or would have asked for it. */
const ARRIVED_AFTER = 60_000;
const MOST_BYTES = 512 * 1024;
/** What it takes to keep an answer, beside its own bytes. */
const BYTES_A_PIECE = 500;

interface Sent {
  serial: number;
  at: number;
  frame: Uint8Array;
}

const sizeOf = ({ frame }: Sent) => frame.length + BYTES_A_PIECE;

/** Numbers a channel's answers, and keeps those that a lost connection may have swallowed. */
export class Outbox {
  private readonly sent: Sent[] = [];
  private serial = 0;
  private bytes = 0;

  /** An answer that no client would miss has no number of its own, and isn't kept. */
  pass(frame: Uint8Array, taken: number) {
    numberAnswer(frame, taken, this.serial);
  }

  add(frame: Uint8Array, taken: number, now: number) {
    const sent = { serial: ++this.serial, at: now, frame };
    numberAnswer(frame, taken, sent.serial);
    this.sent.push(sent);
    this.bytes += sizeOf(sent);
    while (this.bytes > MOST_BYTES) this.forgetFirst();
  }

  /** Whether every answer after the given one is still here. */
  reaches(serial: number): boolean {
    return serial >= this.firstKept - 1 && serial <= this.serial;
  }

  /** The answers after the given one, in order, as they read now that `taken` is the last request taken. They leave anew. */
  after(serial: number, taken: number, now: number): Uint8Array[] {
    const missed = this.sent.slice(serial - this.firstKept + 1);
    for (const sent of missed) {
      sent.at = now;
      numberAnswer(sent.frame, taken, sent.serial);
    }
    return missed.map(({ frame }) => frame);
  }

  /** The client is there: what was sent long ago has arrived. */
  settle(now: number) {
    while (this.sent[0] && this.sent[0].at < now - ARRIVED_AFTER) this.forgetFirst();
  }

  private get firstKept() {
    return this.sent[0]?.serial ?? this.serial + 1;
  }

  private forgetFirst() {
    const first = this.sent.shift();
    if (first) this.bytes -= sizeOf(first);
  }
}
