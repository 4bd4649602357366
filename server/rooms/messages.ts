import type { MessageInitShape } from "@bufbuild/protobuf";
import { ECardNumber } from "../../src/rules";
import type {
  GDBuddyRoomPlayerSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../../src/wire/messages";
import { ROBOT } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { type Guest, guestOf, type News, type Room } from "./Room";

/** Whose account a guest's is. */
export type AccountOf = (guest: Guest) => Account | undefined;

/** The room as one of its guests sees it. */
export function roomMessage(
  room: Room,
  seenBy: number,
  accountOf: AccountOf,
): MessageInitShape<typeof RspGDBuddyRoomInfoSchema> {
  const { no, rule, master, opened, guests } = room;
  const own = guestOf(room, seenBy);
  return {
    roomNo: no,
    roomRule: rule,
    roomPlayers: guests.map((guest) => guestMessage(guest, accountOf(guest))),
    mySeatNo: own ? own.seat + 1 : 0,
    masterId: master,
    startTime: opened,
    playLevel13: ECardNumber.eR2,
    playLevel24: ECardNumber.eR2,
    basePoint: 1,
    baseMultiple: 1,
  };
}

export const newsMessage = (
  { action, guest }: News,
  account: Account | undefined,
): MessageInitShape<typeof RspGDBuddyRoomPlayerSchema> => ({
  action,
  seatNo: guest.seat + 1,
  userID: guest.id,
  roomPlayer: guestMessage(guest, account),
});

const guestMessage = (
  { id, seat, robot, isReady, isAway }: Guest,
  account: Account | undefined,
): MessageInitShape<typeof GDBuddyRoomPlayerSchema> => ({
  userId: id,
  seatNo: seat + 1,
  nickname: account?.nickname,
  icon: account?.icon,
  readyStatus: Number(isReady),
  userType: robot ? ROBOT : 0,
  onlineStatus: Number(!isAway),
});
