/*
 * Builds the wire messages about a room from its live state, as one particular viewer may see
 * them. Seats and tables count from 0 in the room and from 1 in the messages. Names and icons of
 * guests come from their accounts, those in a deal from what the deal has kept. For duplicate
 * rooms the hidden deals are taken out first, and the scores are worked out from what is left.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import type {
  GDBuddyPlayResultSchema,
  GDBuddyRoomPlayerSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingStaticsSchema,
} from "../../src/wire/messages";
import { EPlayStatus, ROBOT, TABLE_DONE } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { outfitOf } from "../players/outfit";
import { vipStanding } from "../players/vip";
import { type Guest, guestOf, isDuplicate, type Room, type RoomTable, tableOf } from "./Room";
import { progressOf, resultOf } from "./standings";
import { teamScores } from "./teams";

/** Whose account a guest's is. */
export type AccountOf = (guest: Guest) => Account | undefined;

/** The room as one of its guests sees it, or who watches one of its tables. */
export function roomMessage(
  room: Room,
  seenBy: number,
  accountOf: AccountOf,
  watchedTable = 0,
): MessageInitShape<typeof RspGDBuddyRoomInfoSchema> {
  // Who is no guest gets seat number 0 and sees the levels and deals of `watchedTable`. That is an
  // index from 0 and must belong to a table of the room, while a guest is shown his own table
  // whatever it says.
  const { no, rule, master, opened, guests, teamNames, tables, invitation } = room;
  const own = guestOf(room, seenBy);
  const { levels, deals } = own ? tableOf(room, own) : tables[watchedTable]!;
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
    tableInfos: tables.map((table, i) => ({ tableNo: i + 1, playNum: table.deals.length })),
    basePoint: 1,
    baseMultiple: 1,
    activityId: invitation?.activityId,
  };
}

/**
 * Typed by stage, so a new stage does not compile until it has a status here.
 */
const playStatus: Record<RoomTable["stage"], EPlayStatus> = {
  gathers: EPlayStatus.eWaits,
  plays: EPlayStatus.ePlays,
  over: EPlayStatus.eDone,
};

export function guestMessage(
  room: Room,
  guest: Guest,
  account: Account | undefined,
): MessageInitShape<typeof GDBuddyRoomPlayerSchema> {
  // `playNum` counts only deals in which this id sat. Who took a seat after two of five deals ends
  // with 3, though his table has played 5.
  const { id, seat, robot, isReady, presence, points, wins, firsts } = guest;
  const { stage, deals } = tableOf(room, guest);
  return {
    userId: id,
    seatNo: seat + 1,
    nickname: account?.nickname,
    icon: account?.icon,
    vipGrade: account && vipStanding(account).grade,
    headID: account && outfitOf(account).headID,
    readyStatus: Number(isReady),
    playStatus: playStatus[stage],
    playNum: deals.filter(({ players }) => players.some((player) => player.id === id)).length,
    userType: robot ? ROBOT : 0,
    onlineStatus: Number(presence === "here"),
    result: resultOf(room, guest),
    roomPoint: points,
    progress: progressOf(room, guest),
    win: wins,
    ranking1: firsts,
  };
}

/**
 * A deal's players carry their own name, frame and points, so an old result reads the same after a
 * guest has left. `firstUserId` stays unset if nobody has place 1.
 */
export const dealMessage = ({
  playId,
  level,
  progress,
  players,
}: RoomTable["deals"][number]): MessageInitShape<typeof GDBuddyPlayResultSchema> => ({
  playId,
  trump: level,
  progress,
  firstUserId: players.find(({ place }) => place === 1)?.id,
  resultUser: players.map(({ id, seat, name, icon, frame, vipGrade, isRobot, place, won, points }) => ({
    userId: id,
    seatNo: seat + 1,
    nickname: name,
    icon,
    headID: frame,
    vipGrade,
    ranking: place,
    addScore: won,
    totalScore: points,
    userType: isRobot ? ROBOT : 0,
  })),
});

/** Where the score of a duplicate room is not shown, a guest sees the other table's once he has played all himself. */
export function seesAllScores(room: Room, id: number): boolean {
  // Who is not a guest sees everything, too.
  const own = guestOf(room, id);
  return !isDuplicate(room) || !!room.rule.scoreShow || !own || tableOf(room, own).stage === "over";
}

/** A room's tables, without the deals that are hidden from a guest. */
export function tablesFor(room: Room, id: number): RoomTable[] {
  // With `scoreShow` off and his own table still playing, a guest gets the other table with its
  // stage but with no deals. That table is copied, so the room itself keeps its deals.
  const own = guestOf(room, id);
  const ownTable = own && tableOf(room, own);
  const seesAll = seesAllScores(room, id);
  return room.tables.map((table) => (seesAll || table === ownTable ? table : { ...table, deals: [] }));
}

/** What both tables of a duplicate room have played. */
export function duplicateMessage(
  room: Room,
  seenBy: number,
): MessageInitShape<typeof RspGDBuddyRoomStandingStaticsSchema> {
  // The team scores must come from these filtered tables. Taken from the room, the totals would
  // give away what the hidden deals brought.
  const tables = tablesFor(room, seenBy);
  const [redScore, blueScore] = teamScores({ ...room, tables });
  return {
    redScore,
    blueScore,
    tableStandings: tables.map(({ stage, deals }, i) => ({
      tableNo: i + 1,
      tableStatus: stage === "over" ? TABLE_DONE : 0,
      playResult: deals.map(dealMessage),
    })),
  };
}
