import { numberAnswer } from "../../src/wire/frame";

/** A client that is heard so long after an answer was sent has got it, or would have asked for it. */
const ARRIVED_AFTER = 60_000;
const MOST_BYTES = 512 * 1024;

interface Sent {
  serial: number;
  at: number;
  frame: Uint8Array;
}

/** Numbers a channel's answers, and keeps those that a lost connection may have swallowed. */
export class Outbox {
  private readonly sent: Sent[] = [];
  private serial = 0;
  private bytes = 0;

  add(frame: Uint8Array, taken: number, now: number) {
    numberAnswer(frame, taken, ++this.serial);
    this.sent.push({ serial: this.serial, at: now, frame });
    this.bytes += frame.length;
    while (this.bytes > MOST_BYTES) this.forgetFirst();
  }

  /** Whether every answer after the given one is still here. */
  reaches(serial: number): boolean {
    return serial >= this.firstKept - 1 && serial <= this.serial;
  }

  /** The answers after the given one, in order, as they read now that `taken` is the last request taken. */
  after(serial: number, taken: number): Uint8Array[] {
    const missed = this.sent.slice(serial - this.firstKept + 1);
    for (const { frame, serial } of missed) numberAnswer(frame, taken, serial);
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
    this.bytes -= this.sent.shift()?.frame.length ?? 0;
  }
}
