import { ON_ANOTHER_DEVICE } from "../../src/wire/accounts";
import { wrap } from "../../src/wire/envelope";
import { RefuseLoginMsgSchema } from "../../src/wire/messages";
import type { Clock } from "../Clock";
import type { Player } from "../players/Player";
import type { Store } from "../store/Store";
import { UndoMap } from "../store/UndoMap";
import { Channel } from "./Channel";

/** A client that was away for more than 150 s starts afresh by itself. */
const KEPT = 180_000;

/** Who doesn't hear it logs in again, and throws himself out elsewhere. */
export const goneOn = wrap(RefuseLoginMsgSchema, { reasonType: ON_ANOTHER_DEVICE });

/** Every open channel, also those that wait for their client to come back. */
export class Channels {
  private readonly byId = new UndoMap<number, Channel>();
  private readonly lost = new UndoMap<Channel, () => void>();
  /** The ids of those whose players have gone on on another device. */
  private readonly replaced = new UndoMap<number, true>();
  /** Hears when a player is cut off, and when he is back. */
  onPresence = (_player: Player, _isOnline: boolean) => {};

  constructor(
    private readonly clock: Clock,
    private readonly store: Store,
  ) {}

  open(address: string): Channel {
    const channel = new Channel(address, this.clock, this.store);
    this.byId.set(channel.id, channel);
    return channel;
  }

  /** Only the player who logged in on a channel can go on with it, and only while no answer is missing. */
  resume(id: number, userId: number, lastAnswer: number): Channel | undefined {
    const channel = this.byId.get(id);
    if (channel?.player?.id !== userId || !channel.canGoOnAfter(lastAnswer)) return undefined;
    this.found(channel);
    if (channel.player) this.onPresence(channel.player, true);
    return channel;
  }

  /** Everybody who is there, or may be back in a moment. */
  players(): Player[] {
    return [...this.byId.values()].map(({ player }) => player).filter((player) => !!player);
  }

  has(channel: Channel): boolean {
    return this.byId.has(channel.id);
  }

  /** The client is gone, perhaps for a moment. Before a login there is nothing to come back to. */
  lose(channel: Channel) {
    channel.disconnect();
    if (!channel.player) return this.close(channel);
    this.onPresence(channel.player, false);
    const end = this.clock.after(KEPT, () => this.close(channel));
    this.lost.set(channel, end);
  }

  close(channel: Channel) {
    this.found(channel);
    this.byId.delete(channel.id);
    channel.disconnect();
    if (!channel.player) return;
    this.onPresence(channel.player, false);
    channel.player.leave(channel);
  }

  /** Its player goes on on another device. This one hears of it, at the latest when its line is back. */
  replace(channel: Channel) {
    channel.tell(goneOn);
    this.close(channel);
    this.replaced.set(channel.id, true);
    this.clock.after(KEPT, () => this.replaced.delete(channel.id));
  }

  isReplaced(id: number): boolean {
    return this.replaced.has(id);
  }

  private found(channel: Channel) {
    this.lost.get(channel)?.();
    this.lost.delete(channel);
  }
}
