import type { Account } from "../accounts/Account";
import type { Random } from "../random";
import { type Match, newMatch, SEATS, type Seat } from "../table/deal";
import { type RoomRule, tableRules } from "./rules";
import type { PlayedDeal } from "./standings";

/** A room of friends, from its opening to its end. It is plain data, stored as JSON, and changed by `act` and `enter`. */
export interface Room {
  no: number;
  rule: RoomRule;
  /** Who has opened it. He keeps his seat until all is played. */
  master: number;
  opened: number;
  /** Between two deals, in one, or after the last. */
  stage: "gathers" | "plays" | "over";
  guests: Guest[];
  /** Of the sides in seats 0 and 2, and of the others. */
  teamNames: [string, string];
  match: Match;
  /** How far each side has come: what the match forgets when one has passed the last level. */
  levels: readonly number[];
  /** The oldest first. */
  deals: PlayedDeal[];
}

/** Who has a seat. */
export interface Guest {
  id: number;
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
  const match = newMatch(tableRules(rule), random);
  const guests = [newGuest(master, 0)];
  return {
    no,
    rule,
    master,
    opened,
    stage: "gathers",
    guests,
    teamNames: ["", ""],
    match,
    levels: match.levels,
    deals: [],
  };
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

export const guestOf = ({ guests }: Room, id: number) => guests.find((guest) => guest.id === id);
export const guestAt = ({ guests }: Room, seat: Seat) => guests.find((guest) => guest.seat === seat);
export const freeSeats = (room: Room) => SEATS.filter((seat) => !guestAt(room, seat));

/** The guests in the order of their seats; after the deal everybody is asked anew whether he is ready. */
export function beginDeal(room: Room): Guest[] {
  room.stage = "plays";
  for (const guest of room.guests) Object.assign(guest, { isReady: !!guest.robot, wants: undefined });
  return room.guests.toSorted((a, b) => a.seat - b.seat);
}

/** Where partners change, the cards have told everybody his new seat. */
export function sitDown(room: Room, ids: readonly number[]) {
  for (const guest of room.guests) guest.seat = ids.indexOf(guest.id);
}

/** Four who want to play, and nobody to wait for. */
export const isReady = ({ stage, guests }: Room) =>
  stage === "gathers" &&
  guests.length === SEATS.length &&
  guests.every((guest) => guest.isReady && guest.presence === "here");

/** Takes a guest's seat away. */
export function remove(room: Room, guest: Guest) {
  room.guests = room.guests.filter((other) => other !== guest);
}
