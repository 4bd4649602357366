import type { NetMsg } from "../wire/messages";

/** Ids run from 0 to 255 and around; one that lies so little ahead belongs to a later request. */
const LATER_IDS = 100;

/** A request that has left. */
interface Sent {
  id: number;
  message: NetMsg;
  isGivenUp?: boolean;
}

/** The requests on their way: those that wait for their turn, and those that may yet have to go again. */
export class Requests {
  private waiting: NetMsg[] = [];
  private unconfirmed: Sent[] = [];
  /** Nobody will confirm these any more. */
  private lost: readonly Sent[] = [];
  /** Given up, and taken by the server, which has yet to repeat what it has said to them. */
  private unanswered: readonly NetMsg[] = [];
  /** The last one that was added. */
  newest: NetMsg | undefined;

  get next(): NetMsg | undefined {
    return this.waiting[0];
  }

  add(message: NetMsg) {
    this.waiting.push(message);
    this.newest = message;
  }

  /** The next one is off. */
  shift() {
    this.waiting.shift();
  }

  /** Until the server confirms it, the message may get lost. */
  keep(id: number, message: NetMsg) {
    this.unconfirmed = this.unconfirmed.filter((request) => request.id !== id);
    this.unconfirmed.push({ id, message });
  }

  /**
   * The server has the request of this id, and with it every earlier one. Says which of those that were given up it has
   * answered by now. A greeting comes before the answers that a cut line has swallowed.
   */
  confirm(id: number, isGreeting = false): NetMsg[] {
    if (!this.unconfirmed.some((request) => request.id === id)) return [];
    const isLater = (request: Sent) => {
      const ahead = (request.id - id) & 0xff;
      return ahead >= 1 && ahead <= LATER_IDS;
    };
    const taken = this.unconfirmed.filter((request) => request.isGivenUp && !isLater(request));
    const givenUp = [...this.unanswered, ...taken.map(({ message }) => message)];
    this.unconfirmed = this.unconfirmed.filter(isLater);
    this.unanswered = isGreeting ? givenUp : [];
    return isGreeting ? [] : givenUp;
  }

  /** Whether the server may not have it yet. */
  isOnItsWay(message: NetMsg): boolean {
    return this.waiting.includes(message) || this.unconfirmed.some((request) => request.message === message);
  }

  /** What the server doesn't have goes again, once, in its order and before all that waits. */
  repeat() {
    const wanted = this.unconfirmed.filter(({ isGivenUp }) => !isGivenUp);
    this.waiting.unshift(...wanted.map(({ message }) => message));
    this.unconfirmed = [];
  }

  /** It won't go, or not again. Says whether the server may have it without a word of it. */
  giveUp(message: NetMsg): boolean {
    this.waiting = this.waiting.filter((other) => other !== message);
    const sent = [...this.unconfirmed, ...this.lost].find((request) => request.message === message);
    if (sent) sent.isGivenUp = true;
    return !!sent;
  }

  withdraw(isMeant: (message: NetMsg) => boolean) {
    this.waiting = this.waiting.filter((message) => !isMeant(message));
    this.unconfirmed = this.unconfirmed.filter(({ message }) => !isMeant(message));
  }

  clear() {
    this.waiting = [];
    this.lost = this.unconfirmed;
    this.unconfirmed = [];
    this.unanswered = [];
  }
}
