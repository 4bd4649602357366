import type { CasualPlayLog, GdBuddyRoomPlayLog, GdBuddyTablePlayLog } from "../wire/messages";
import { DUPLICATE_ROOM } from "../wire/rooms";

/** What a row of the list shows. */
export type LogEntry = GameEntry | RoomEntry | DealEntry;

/** A game on its own. */
export interface GameEntry {
  kind: "game";
  log: CasualPlayLog;
}

/** A friends' room, which opens into its deals. */
export interface RoomEntry {
  kind: "room" | "duplicate";
  log: GdBuddyRoomPlayLog;
  isOpen: boolean;
}

/** One of them, as it was played at each table that has played it. */
export interface DealEntry {
  kind: "deal" | "duplicateDeal";
  number: number;
  plays: readonly GdBuddyTablePlayLog[];
}

/** The rooms, each followed by its deals if it is open. */
export const entriesOf = (
  logs: readonly GdBuddyRoomPlayLog[],
  open: ReadonlySet<GdBuddyRoomPlayLog>,
): LogEntry[] =>
  logs.flatMap((log) => {
    const isOpen = open.has(log);
    const room: RoomEntry = { kind: isDuplicate(log) ? "duplicate" : "room", log, isOpen };
    return isOpen ? [room, ...dealsOf(log)] : [room];
  });

const isDuplicate = ({ playType }: GdBuddyRoomPlayLog) => playType === DUPLICATE_ROOM;

/** One table may have played more of them than the other. */
export function dealsOf(log: GdBuddyRoomPlayLog): DealEntry[] {
  const tables = log.tableLogs.map(({ tablePlayLogs }) => tablePlayLogs);
  return Array.from({ length: Math.max(0, ...tables.map((deals) => deals.length)) }, (_, index) => ({
    kind: isDuplicate(log) ? "duplicateDeal" : "deal",
    number: index + 1,
    plays: tables.flatMap((deals) => deals[index] ?? []),
  }));
}

/** The same deal at the other table of its room; nothing where it was played at one only. */
export function otherPlayOf(logs: readonly GdBuddyRoomPlayLog[], playId: number): number | undefined {
  const deals = logs.filter(isDuplicate).flatMap(dealsOf);
  const deal = deals.find(({ plays }) => plays.some((play) => play.playId === playId));
  return deal?.plays.find((play) => play.playId !== playId)?.playId;
}
