import type { Values } from "../../wire/heads";

/** The play type of a zone or room. */
export const ERoomType = {
  eInvalid: -1,
  eClassicRoom: 1,
  eNoShuffle: 2,
  eTuanTuan: 3,
  eBombMultiple: 4,
  eBombSeq: 5,
} as const;
export type ERoomType = Values<typeof ERoomType>;

export const RoomTypeNameMap: Readonly<Record<number, string>> = {
  [ERoomType.eClassicRoom]: "经典",
  [ERoomType.eNoShuffle]: "不洗牌",
  [ERoomType.eTuanTuan]: "团团转",
  [ERoomType.eBombMultiple]: "炸弹翻倍",
  [ERoomType.eBombSeq]: "连炸",
};

/** The same play types as friends' rooms call them. */
export const InviteRoomNameMap: Readonly<Record<number, string>> = {
  ...RoomTypeNameMap,
  [ERoomType.eClassicRoom]: "经典玩法",
  [ERoomType.eNoShuffle]: "休闲玩法",
};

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
