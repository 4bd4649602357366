import { DUPLICATE_ROOM } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import type { Random } from "../random";
import { type Deal, newSeries, SEATS, type Seat, type Series } from "../table/deal";
import type { Attendance } from "./Invitations";
import { type RoomRule, tableRules } from "./rules";

/** A room of friends, from its opening to its end. It is plain data, stored as JSON, and changed by `act` and `enter`. */
export interface Room {
  no: number;
  rule: RoomRule;
  /** Who has opened it. He keeps his seat until all is played. */
  master: number;
  opened: number;
  guests: Guest[];
  /** Of the sides in seats 0 and 2, and of the others. */
  teamNames: [string, string];
  /** A duplicate room has two. */
  tables: readonly RoomTable[];
  /** What both tables of a duplicate room get to play, as far as one of them has come. */
  dealt: Deal[];
  /** Who has seen, as a spectator, what is dealt. */
  witnesses: number[];
  /** Under which number its games are kept, once there are any. */
  logNo?: number;
  /** The message in the mini game's chats that leads here, and what it says. */
  invitation?: Attendance & { activityId: string };
}

/** Each table of a room goes on at its own pace. */
export interface RoomTable {
  /** Between two deals, in one, or after the last. */
  stage: "gathers" | "plays" | "over";
  series: Series;
  /** How far each side has come: what the series forgets when one has passed the last level. */
  levels: readonly number[];
  /** The oldest first. */
  deals: PlayedDeal[];
}

/** What a deal of a room has brought, also to who has left since. */
export interface PlayedDeal {
  playId: number;
  level: number;
  /** What it meant for the levels. */
  progress: string;
  players: {
    id: number;
    seat: Seat;
    name: string;
    icon: number;
    frame: number;
    vipGrade: number;
    isRobot: boolean;
    place: number;
    won: number;
    points: number;
  }[];
}

/** Who has a seat. */
export interface Guest {
  id: number;
  /** Four at the first table, and four more at the second. */
  seat: Seat;
  /** Robots have no other home than their room. */
  robot?: Account;
  isReady: boolean;
  /** Who has left may come back as long as he has a seat; who is only cut off does so by himself. */
  presence: "here" | "cut off" | "left";
  /** The master has thrown him out while a deal was played. */
  isKicked?: boolean;
  /** With whom he would like to change seats. */
  wants?: Seat;
  /** What he has won in this room. */
  points: number;
  wins: number;
  firsts: number;
}

export function newRoom(no: number, rule: RoomRule, master: number, opened: number, random: Random): Room {
  const tables = Array.from({ length: Math.max(1, rule.mulTables) }, () => {
    const series = newSeries(tableRules(rule), random);
    return { stage: "gathers", series, levels: series.levels, deals: [] } satisfies RoomTable;
  });
  const guests = [newGuest(master, 0)];
  return { no, rule, master, opened, guests, teamNames: ["", ""], tables, dealt: [], witnesses: [] };
}

export const newGuest = (id: number, seat: Seat): Guest => ({
  id,
  seat,
  isReady: false,
  presence: "here",
  points: 0,
  wins: 0,
  firsts: 0,
});

export const newRobotGuest = (robot: Account, seat: Seat): Guest => ({
  ...newGuest(robot.id, seat),
  robot,
  isReady: true,
});

export const isDuplicate = ({ tables }: Room) => tables.length > 1;

/** As the records of players' rooms name it. */
export const playTypeOf = (room: Room) => (isDuplicate(room) ? DUPLICATE_ROOM : room.rule.playType);

/** The number of a seat's table, from 0 on. */
export const tableNoOf = (seat: Seat) => Math.floor(seat / SEATS.length);
export const seatsAt = (tableNo: number) => SEATS.map((seat) => tableNo * SEATS.length + seat);
export const tableOf = ({ tables }: Room, { seat }: Guest) => tables[tableNoOf(seat)]!;

export const guestOf = ({ guests }: Room, id: number) => guests.find((guest) => guest.id === id);
export const guestAt = ({ guests }: Room, seat: Seat) => guests.find((guest) => guest.seat === seat);
export const guestsAt = ({ guests }: Room, tableNo: number) =>
  guests.filter(({ seat }) => tableNoOf(seat) === tableNo);
export const freeSeats = (room: Room) =>
  room.tables.flatMap((_, no) => seatsAt(no)).filter((seat) => !guestAt(room, seat));

/** A room is over with its last table. */
export function stageOf({ tables }: Room): RoomTable["stage"] {
  if (tables.every(({ stage }) => stage === "over")) return "over";
  return tables.some(({ stage }) => stage === "plays") ? "plays" : "gathers";
}

/** A table's guests in the order of their seats; after the deal everybody is asked anew whether he is ready. */
export function beginDeal(room: Room, tableNo: number): Guest[] {
  const guests = guestsAt(room, tableNo);
  room.tables[tableNo]!.stage = "plays";
  for (const guest of guests) Object.assign(guest, { isReady: !!guest.robot, wants: undefined });
  return guests.toSorted((a, b) => a.seat - b.seat);
}

/** Where partners change, the cards have told everybody his new seat. */
export function sitDown(room: Room, tableNo: number, ids: readonly number[]) {
  const seats = seatsAt(tableNo);
  for (const guest of guestsAt(room, tableNo)) guest.seat = seats[ids.indexOf(guest.id)]!;
}

/** Four who want to play, and nobody to wait for. */
export function isReady(room: Room, tableNo: number): boolean {
  const guests = guestsAt(room, tableNo);
  return (
    room.tables[tableNo]!.stage === "gathers" &&
    guests.length === SEATS.length &&
    guests.every((guest) => guest.isReady && guest.presence === "here") &&
    mayBegin(room, tableNo)
  );
}

/** Two tables begin once both are full. Where only robots sit, they follow the players. */
function mayBegin(room: Room, tableNo: number): boolean {
  const isNext = room.dealt.length > room.tables[tableNo]!.deals.length;
  if (guestsAt(room, tableNo).every(({ robot }) => robot)) return isNext;
  return room.dealt.length > 0 || !freeSeats(room).length;
}

/** Takes a guest's seat away. */
export function remove(room: Room, guest: Guest) {
  room.guests = room.guests.filter((other) => other !== guest);
}
