import type { Clock } from "../Clock";

/** So long nobody makes room who has just come: he is about to do what he came for. */
const FIRST_MS = 10_000;

export interface Guest {
  readonly neighbourhood: string;
  /** The server keeps him waiting, not he the server. */
  readonly isWaiting?: boolean;
}

/** Those who are at something at the same time. When they are too many, the neighbourhood with most of them makes room. */
export class Crowd<Who extends Guest> {
  /** By neighbourhoods, each with the time when he came. The first to come stands first. */
  private readonly groups = new Map<string, Map<Who, number>>();
  private size = 0;

  constructor(
    private readonly clock: Pick<Clock, "elapsed">,
    private readonly most: number,
  ) {}

  /** Tells who has to go, if anybody. It may be the one who has just come. */
  add(guest: Who): Who | undefined {
    const group = this.groups.get(guest.neighbourhood) ?? new Map<Who, number>();
    this.groups.set(guest.neighbourhood, group.set(guest, this.clock.elapsed()));
    this.size += 1;
    if (this.size <= this.most) return undefined;
    const leaver = this.whoMakesRoom();
    this.delete(leaver);
    return leaver;
  }

  delete(guest: Who) {
    const group = this.groups.get(guest.neighbourhood);
    if (!group?.delete(guest)) return;
    this.size -= 1;
    if (!group.size) this.groups.delete(guest.neighbourhood);
  }

  /** Lets go of those who are no part of it any more. */
  keepOnly(belongs: (guest: Who) => boolean) {
    for (const group of this.groups.values())
      for (const guest of group.keys()) if (!belongs(guest)) this.delete(guest);
  }

  /** Who has been there for longest, or else the last to come: those before him get done. */
  private whoMakesRoom(): Who {
    const largest = [...this.groups.values()].reduce((a, b) => (b.size > a.size ? b : a));
    const latest = this.clock.elapsed() - FIRST_MS;
    let last: Who | undefined;
    for (const [guest, came] of largest) {
      if (came <= latest && !guest.isWaiting) return guest;
      last = guest;
    }
    return last!;
  }
}
