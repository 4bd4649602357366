import { EInviteRoomAction, ERoomPlayerActionType } from "../../src/wire/kinds";
import type { Account } from "../accounts/Account";
import { SEATS, type Seat } from "../table/deal";
import type { RoomRule } from "./rules";

/** A room of friends, from its opening to its end. It is plain data, stored as JSON: `act` moves it on. */
export interface Room {
  no: number;
  rule: RoomRule;
  /** Who opened it. He has a seat until it closes. */
  master: number;
  opened: number;
  stage: "gathers" | "plays" | "over";
  guests: Guest[];
}

/** Who has a seat. */
export interface Guest {
  id: number;
  seat: Seat;
  /** Robots have no other home than their room. */
  robot?: Account;
  isReady: boolean;
  /** He has left, and may come back. */
  isAway: boolean;
}

/** What a guest has done, for the others to hear. */
export interface News {
  action: ERoomPlayerActionType;
  guest: Guest;
}

/** What came of a request: the news, or why it is refused. */
type Outcome = readonly News[] | string;

interface Right {
  /** Other guests may not. */
  isMasters?: boolean;
  /** Without one it may be done at any time. */
  stage?: Room["stage"];
  act(room: Room, guest: Guest, data: string): Outcome;
}

const { eLeaveRoom, eReady, eCancelReady, eChangeSeatId, eReturnRoom, eEnterRoom } = ERoomPlayerActionType;

const TOO_EARLY = {
  gathers: "牌局进行中，请在本局结束后操作",
  plays: "牌局还没有开始",
  over: "牌局还没有打完",
};

/** All that guests can do, and which of them when. */
const rights: Partial<Record<EInviteRoomAction, Right>> = {
  [EInviteRoomAction.eLeaveRoom]: { act: leave },
  [EInviteRoomAction.eReady]: { stage: "gathers", act: (_, guest) => getReady(guest, true) },
  [EInviteRoomAction.eCancelReady]: { stage: "gathers", act: (_, guest) => getReady(guest, false) },
  [EInviteRoomAction.eChangeSeatId]: { stage: "gathers", act: changeSeat },
};

export const guestOf = ({ guests }: Room, id: number) => guests.find((guest) => guest.id === id);
const at = ({ guests }: Room, seat: Seat) => guests.find((guest) => guest.seat === seat);

/** A guest wants something of his room. */
export function act(room: Room, id: number, action: EInviteRoomAction, data = ""): Outcome {
  const guest = guestOf(room, id);
  const right = rights[action];
  if (!guest || !right) return "您不在这个房间里";
  if (right.isMasters && id !== room.master) return "只有房主可以操作";
  if (right.stage && right.stage !== room.stage) return TOO_EARLY[right.stage];
  return right.act(room, guest, data);
}

/** Somebody takes the first free seat, or the one that he has kept. */
export function enter(room: Room, id: number): Outcome {
  const guest = guestOf(room, id);
  if (guest) return comeBack(guest);
  const seat = SEATS.find((free) => !at(room, free));
  if (seat === undefined) return "房间已满";
  const newcomer = { id, seat, isReady: false, isAway: false };
  room.guests.push(newcomer);
  return [{ action: eEnterRoom, guest: newcomer }];
}

function comeBack(guest: Guest): News[] {
  if (!guest.isAway) return [];
  guest.isAway = false;
  return [{ action: eReturnRoom, guest }];
}

/** The master's seat waits for him; all others give theirs up. */
function leave(room: Room, guest: Guest): News[] {
  guest.isReady = false;
  guest.isAway = true;
  if (guest.id !== room.master) room.guests = room.guests.filter((other) => other !== guest);
  return [{ action: eLeaveRoom, guest }];
}

function getReady(guest: Guest, isReady: boolean): News[] {
  guest.isReady = isReady;
  return [{ action: isReady ? eReady : eCancelReady, guest }];
}

function changeSeat(room: Room, guest: Guest, data: string): Outcome {
  const seat = Number(data) - 1;
  if (!SEATS.includes(seat) || at(room, seat)) return "这个座位已经有人了";
  guest.seat = seat;
  return [{ action: eChangeSeatId, guest }];
}
