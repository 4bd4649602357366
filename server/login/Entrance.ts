import type { Allowance } from "../accounts/Allowance";
import type { Channel } from "../channels/Channel";
import type { Channels } from "../channels/Channels";

/** Lets strangers in one after the other, those of each neighbourhood in the order in which they came. */
export class Entrance {
  /** By neighbourhoods, whom each turn calls. */
  private readonly lines = new Map<string, Map<Channel, () => void>>();

  constructor(
    private readonly turns: Allowance,
    private readonly channels: Channels,
  ) {}

  has(channel: Channel): boolean {
    return !!this.lines.get(channel.neighbourhood)?.has(channel);
  }

  /** Done when it is his turn. */
  turnOf(channel: Channel): Promise<void> {
    return new Promise((call) => {
      const { neighbourhood } = channel;
      const line = this.lines.get(neighbourhood) ?? new Map<Channel, () => void>();
      line.set(channel, call);
      if (this.lines.has(neighbourhood)) return;
      this.lines.set(neighbourhood, line);
      this.callNext(neighbourhood, line);
    });
  }

  /** For who has cost nothing. */
  giveBack({ neighbourhood }: Channel) {
    this.turns.giveBack(neighbourhood);
  }

  /** Who has gone meanwhile takes nobody's turn. */
  private async callNext(neighbourhood: string, line: Map<Channel, () => void>) {
    while (line.size) {
      await this.turns.turn(neighbourhood);
      for (const channel of line.keys()) if (!this.channels.has(channel)) line.delete(channel);
      const [next] = line;
      if (!next) this.turns.giveBack(neighbourhood);
      else {
        const [channel, call] = next;
        line.delete(channel);
        call();
      }
    }
    this.lines.delete(neighbourhood);
  }
}
