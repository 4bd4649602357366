import type { MessageInitShape } from "@bufbuild/protobuf";
import type {
  GDBuddyPlayResultSchema,
  GDBuddyRoomPlayerSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../src/wire/messages";
import { ROBOT } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { vipStanding } from "../players/vip";
import { type Guest, guestOf, type Room } from "./Room";
import { type PlayedDeal, progressOf, resultOf } from "./standings";

/** Whose account a guest's is. */
export type AccountOf = (guest: Guest) => Account | undefined;

/** The room as one of its guests sees it. */
export function roomMessage(
  room: Room,
  seenBy: number,
  accountOf: AccountOf,
): MessageInitShape<typeof RspGDBuddyRoomInfoSchema> {
  const { no, rule, master, opened, guests, levels, deals, teamNames } = room;
  const own = guestOf(room, seenBy);
  return {
    roomNo: no,
    roomRule: rule,
    roomPlayers: guests.map((guest) => guestMessage(room, guest, accountOf(guest))),
    mySeatNo: own ? own.seat + 1 : 0,
    masterId: master,
    startTime: opened,
    playNum: deals.length,
    redTeamName: teamNames[0],
    blueTeamName: teamNames[1],
    playLevel13: levels[0],
    playLevel24: levels[1],
    basePoint: 1,
    baseMultiple: 1,
  };
}

export function guestMessage(
  room: Room,
  guest: Guest,
  account: Account | undefined,
): MessageInitShape<typeof GDBuddyRoomPlayerSchema> {
  const { id, seat, robot, isReady, presence, points, wins, firsts } = guest;
  return {
    userId: id,
    seatNo: seat + 1,
    nickname: account?.nickname,
    icon: account?.icon,
    vipGrade: account && vipStanding(account).grade,
    readyStatus: Number(isReady),
    playNum: room.deals.filter(({ players }) => players.some((player) => player.id === id)).length,
    userType: robot ? ROBOT : 0,
    onlineStatus: Number(presence === "here"),
    result: resultOf(room, guest),
    roomPoint: points,
    progress: progressOf(room, guest),
    win: wins,
    ranking1: firsts,
  };
}

export const dealMessage = ({
  playId,
  level,
  progress,
  players,
}: PlayedDeal): MessageInitShape<typeof GDBuddyPlayResultSchema> => ({
  playId,
  trump: level,
  progress,
  firstUserId: players.find(({ place }) => place === 1)?.id,
  resultUser: players.map(({ id, seat, name, icon, isRobot, place, won, points }) => ({
    userId: id,
    seatNo: seat + 1,
    nickname: name,
    icon,
    ranking: place,
    addScore: won,
    totalScore: points,
    userType: isRobot ? ROBOT : 0,
  })),
});
