/** Friends' rooms: what happens there, and what a room may be set to. */
import { EGuandanPlayType } from "./table";
import type { Values } from "./values";

/** What a player asks of a friends' room. */
export const EInviteRoomAction = {
  eUnknown: 0,
  eEnterRoom: 1,
  eMyStandings: 2,
  eLeaveRoom: 3,
  eDismissRoom: 4,
  eContinueGame: 5,
  eChangeSeatId: 6,
  eReady: 7,
  eCancelReady: 8,
  eReturnMyRoomInfo: 9,
  eReqMyRoomInfo: 10,
  eRoomStandings: 11,
  eKickPlayer: 12,
  eCancelKickPlayer: 13,
  eInviteAi: 14,
  eEditTeamName: 15,
  eBuddyRoomStaticsDuplicate: 16,
  eChangeLookPlayTableNo: 17,
  eTrainModeStartGame: 20,
  eSwitchSeatAgree: 21,
  eReqRoomLogs: 30,
} as const;
export type EInviteRoomAction = Values<typeof EInviteRoomAction>;

/** What a player in a friends' room has done. The numbers are not those of the requests. */
export const ERoomPlayerActionType = {
  eUnknown: 0,
  eEnterRoom: 1,
  eLeaveRoom: 2,
  eChangeSeatId: 3,
  eReady: 4,
  eCancelReady: 5,
  eContinueGame: 6,
  eReturnRoom: 7,
  eOnline: 8,
  eOffline: 9,
  eLeaveRoomInGame: 10,
  eKickPlayer: 12,
  eCancelKickPlayer: 13,
  eEditTeamName: 15,
  eEndTable: 16,
  eSwitchSeatReq: 17,
  eSwitchSeat: 21,
} as const;
export type ERoomPlayerActionType = Values<typeof ERoomPlayerActionType>;

/** The `userType` of a robot that the master has seated. */
export const ROBOT = 3;

/** Why a room has ended. */
export const EDismissType = {
  /** All its deals are played. */
  ePlayedOut: 0,
  eByMaster: 1,
  eMasterAway: 2,
  ePlayerAway: 3,
  /** Nobody was away, and yet nothing happened. */
  eIdle: 4,
} as const;
export type EDismissType = Values<typeof EDismissType>;

/** For so many days players can look back at their rooms. */
export const STANDINGS_DAYS = 7;

/** How a player has done in a room that is over. */
export const ERoomResult = {
  eOpen: 0,
  eWon: 1,
  eLost: 2,
  eDrawn: 3,
} as const;
export type ERoomResult = Values<typeof ERoomResult>;

/** Who has not lost may call himself a winner. */
export const hasWonRoom = ({ result }: { result: number }) =>
  result === ERoomResult.eWon || result === ERoomResult.eDrawn;

/** How the records of a player's rooms name a duplicate room among the play types. */
export const DUPLICATE_ROOM = 101;

/** Whether eight players sit at two tables, which play the same deals. */
export const isDuplicateRule = (rule?: { mulTables?: number }) => (rule?.mulTables ?? 0) > 1;

/** How many letters a team's name may have. */
export const LONGEST_TEAM_NAME = 8;

/** Where a player of a duplicate room is in it. */
export const EPlayStatus = {
  eWaits: 0,
  ePlays: 1,
  /** His table has played all its deals. */
  eDone: 3,
} as const;
export type EPlayStatus = Values<typeof EPlayStatus>;

/** A table of a duplicate room that has played all its deals. */
export const TABLE_DONE = 3;

/** The level that a side has to pass in classic rooms, or else so many deals: what a room may be set to. */
export const OVER_LEVELS = [6, 8, 10, 14];
export const ROOM_DEALS: Readonly<Record<number, readonly number[]>> = {
  [EGuandanPlayType.eGdClassic]: [8],
  [EGuandanPlayType.eGdAnyOne]: [5, 10, 15, 20],
  [EGuandanPlayType.eGdTurnRound]: [4, 8, 12, 24],
};
export const DUPLICATE_DEALS = [4, 8, 10, 13, 2];
/** The `dealCardType` of a room whose strongest hand is not much stronger than the weakest. */
export const EVEN_CARDS = 7;
