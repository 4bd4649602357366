/*
 * Turns a room into the log that its players look back at, with one entry for each table. An entry
 * holds the sums of both sides, the players, and who played in each deal. Seats count from 0 in
 * the room and from 1 in the log.
 */
import { ROBOT } from "../../src/wire/rooms";
import type { RoomLog } from "../games/Games";
import type { Seat } from "../table/deal";
import type { AccountOf } from "./messages";
import { guestsAt, type PlayedDeal, playTypeOf, type Room } from "./Room";

/** What was played in a room, for who looks back at it. */
export const logOf = (room: Room, accountOf: AccountOf): RoomLog => ({
  playType: playTypeOf(room),
  roomNo: room.no,
  createTime: room.opened,
  tableLogs: room.tables.map(({ deals }, tableNo) => {
    // Who sat in the last deal is shown, even if the guests have changed since. Without a deal the
    // present guests stand in with 0 won.
    const players = deals.at(-1)?.players ?? newPlayersAt(room, tableNo, accountOf);
    return {
      score13: wonAt(0, deals),
      score24: wonAt(1, deals),
      tablePlayers: players.map(playerMessage),
      tablePlayLogs: deals.map(({ playId, players }) => ({
        playId,
        tablePlayers: players.map(playerMessage),
      })),
    };
  }),
});

/** By a side, whoever has played for it. */
const wonAt = (seat: Seat, deals: readonly PlayedDeal[]) =>
  deals.reduce((sum, { players }) => sum + players[seat]!.won, 0);

type LoggedPlayer = Pick<PlayedDeal["players"][number], "id" | "seat" | "name" | "icon" | "isRobot" | "won">;

/** At a table that has not played yet. */
const newPlayersAt = (room: Room, tableNo: number, accountOf: AccountOf): LoggedPlayer[] =>
  guestsAt(room, tableNo).map((guest) => {
    // A guest without an account gets an empty name and icon 0.
    const { nickname = "", icon = 0 } = accountOf(guest) ?? {};
    return { id: guest.id, seat: guest.seat, name: nickname, icon, isRobot: !!guest.robot, won: 0 };
  });

const playerMessage = ({ id, seat, name, icon, isRobot, won }: LoggedPlayer) => ({
  userId: id,
  seatNo: seat + 1,
  nickname: name,
  iconId: icon,
  userScore: won,
  userType: isRobot ? ROBOT : 0,
});
