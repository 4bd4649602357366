import { isRedTeam, tableNoOf } from "../../core/utils/seats";
import type {
  GDBuddyPlayResult,
  GDBuddyPlayResultUser,
  GDBuddyRoomPlayer,
  GDBuddyRoomRule,
  RspGDBuddyRoomInfo,
  RspGDBuddyRoomStandingStatics,
} from "../../wire/messages";

export const TEAMS = ["red", "blue"] as const;
export type Team = (typeof TEAMS)[number];

/** Those that have chosen no name are called by their colours. */
export const teamNames = (room: RspGDBuddyRoomInfo | undefined): Readonly<Record<Team, string>> => ({
  red: room?.redTeamName || "红队",
  blue: room?.blueTeamName || "蓝队",
});

export const teamOf = (seatNo: number): Team => (isRedTeam(seatNo) ? "red" : "blue");

/** What a team has won in a deal. Partners get the same. */
export const scoreOf = ({ resultUser }: GDBuddyPlayResult, team: Team): number =>
  resultUser.find(({ seatNo }) => teamOf(seatNo) === team)?.addScore ?? 0;

export const dealsAt = (
  standings: RspGDBuddyRoomStandingStatics | undefined,
  tableNo: number,
): readonly GDBuddyPlayResult[] =>
  standings?.tableStandings.find((table) => table.tableNo === tableNo)?.playResult ?? [];

/** Who sits at a table, and on the seats of those who have left, who played there. */
export function playersAt(
  tableNo: number,
  room: RspGDBuddyRoomInfo | undefined,
  standings: RspGDBuddyRoomStandingStatics | undefined,
): ReadonlyMap<number, GDBuddyRoomPlayer | GDBuddyPlayResultUser> {
  const isHere = ({ seatNo }: { seatNo: number }) => tableNoOf(seatNo) === tableNo;
  const played = dealsAt(standings, tableNo).at(-1)?.resultUser ?? [];
  const seated = room?.roomPlayers.filter(isHere) ?? [];
  return new Map([...played, ...seated].map((player) => [player.seatNo, player]));
}

const LEVELS = ["只打2", "随机打", "顺序打"];

/** By what the room plays, in a line. */
export const shortRule = ({ playNum, playLevel, doubleDownLevel }: GDBuddyRoomRule) =>
  `共${playNum}局 ${LEVELS[playLevel]} 双上加${doubleDownLevel}分`;
