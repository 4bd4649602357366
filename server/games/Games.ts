import { deflateRawSync, inflateRawSync } from "node:zlib";
import type { CasualPlayLogSchema, GdBuddyRoomPlayLogSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { Allowance } from "../accounts/Allowance";
import type { Clock } from "../Clock";
import type { Store } from "../store/Store";
import type { Fields } from "../table/House";
import type { Table } from "../table/Table";
import { logOf } from "../table/Transcript";
import { Shelf } from "./Shelf";

type GameLog = Fields<typeof CasualPlayLogSchema>;
export type RoomLog = Fields<typeof GdBuddyRoomPlayLogSchema>;

/** A game that is over. */
interface Game {
  /** All that spectators were told, packed. */
  told: string;
  /** What the list of his games shows a player; nothing for a deal of a room, which that lists. */
  log?: GameLog;
  room?: number;
}

/** What is kept of a table. */
export type Played = Pick<Table, "playId" | "transcript" | "sitters">;

const PAGE = 10;

/** So many moves of a deal that he tries out a player may ask for at once, and then one in so long. */
const TRIALS = 5;
const TRIAL_PAUSE_MS = 500;

/** What has been played, for its players to look at again. */
export class Games {
  readonly trials;
  private readonly games;
  private readonly rooms;

  constructor(
    store: Store,
    private readonly clock: Clock,
  ) {
    this.trials = new Allowance(clock, TRIALS, TRIAL_PAUSE_MS);
    this.games = new Shelf<Game>(store, "games");
    this.rooms = new Shelf<RoomLog>(store, "room logs", ({ tableLogs = [] }) => {
      for (const { tablePlayLogs = [] } of tableLogs) {
        for (const { playId = 0 } of tablePlayLogs) this.games.drop(playId);
      }
    });
  }

  /** A game on its own, with what it has brought each player. */
  keep(table: Played, gzName: string, won: readonly number[]) {
    const now = this.clock.now();
    const players = table.sitters.map(({ account }, seat) => ({
      userId: account.id,
      iconId: account.icon,
      nickname: account.nickname,
      score: won[seat]!,
    }));
    const log = { playId: table.playId, gzName, beginTime: table.transcript.begun, endTime: now, players };
    this.games.put(table.playId, { told: pack(table), log }, accountsAt(table), now);
  }

  /** The last deal of a room, and with it all that has been played there. */
  keepInRoom(table: Played, room: number, log: RoomLog) {
    const now = this.clock.now();
    this.games.put(table.playId, { told: pack(table), room }, [], now);
    this.rooms.put(room, log, accountsAt(table), now);
  }

  /**
   * What spectators heard of a game, for a player who keeps it, or has it from another who does; or why he may not hear
   * it while its room goes on.
   */
  replayFor(
    account: Account,
    playId: number,
    goesOn = (_roomNo: number, _logNo: number) => true,
    keeper = account,
  ): Uint8Array | string {
    const game = this.games.get(playId);
    const [room] = game?.room ? this.roomsFor(keeper, game.room) : [];
    const isKept = room || this.games.keptBy(keeper, this.clock.now()).includes(playId);
    if (!game || !isKept) return "对局记录已过期";
    if (room && goesOn(room.roomNo!, game.room!) && !isOpenTo(account, room, playId))
      return "这副牌还没有打完，打完后才能看";
    return inflateRawSync(Buffer.from(game.told, "base64"));
  }

  /** He doesn't look back any more. Those who have played with him may. */
  forget(account: Account) {
    this.games.forget(account);
    this.rooms.forget(account);
  }

  /** The last games of a player, or those before a given one. */
  pageFor(account: Account, before = Number.POSITIVE_INFINITY): GameLog[] {
    const kept = this.games.keptBy(account, this.clock.now()).filter((no) => no < before);
    const page = kept.sort((a, b) => b - a).slice(0, PAGE);
    return page.flatMap((no) => this.games.get(no)?.log ?? []);
  }

  /** The rooms in which a player has played, or one of them. */
  roomsFor(account: Account, wanted?: number): RoomLog[] {
    const kept = this.rooms.keptBy(account, this.clock.now());
    const nos = wanted === undefined ? kept : kept.filter((no) => no === wanted);
    return nos.flatMap((no) => this.rooms.get(no) ?? []);
  }
}

/**
 * Two tables of a room get the same cards: who still has to play a deal doesn't see how others did, and who has played
 * at neither waits for both.
 */
function isOpenTo({ id }: Account, { tableLogs = [] }: RoomLog, playId: number): boolean {
  const tables = tableLogs.map(({ tablePlayLogs = [] }) => tablePlayLogs);
  const deal = Math.max(...tables.map((deals) => deals.findIndex((deal) => deal.playId === playId)));
  const sitsAt = (deals: (typeof tables)[number]) =>
    deals.some(({ tablePlayers = [] }) => tablePlayers.some(({ userId }) => userId === id));
  const own = tables.filter(sitsAt);
  return (own.length ? own : tables).every((deals) => deals.length > deal);
}

const pack = ({ transcript }: Played) => deflateRawSync(logOf(transcript)).toString("base64");

/** Robots don't look back. */
const accountsAt = ({ sitters }: Played) => sitters.flatMap(({ player }) => player?.account ?? []);
