import type { GameZoneInfo } from "../wire/messages";
import type { Values } from "../wire/values";

/** Where a seat is seen from the own one; play passes in rising order. */
export const EPlayerPos = {
  eNoSeatPlayer: -1,
  eSelfPlayer: 0,
  eRightPlayer: 1,
  eFacePlayer: 2,
  eLeftPlayer: 3,
} as const;
export type EPlayerPos = Values<typeof EPlayerPos>;

export const SEATS_AT_A_TABLE = 4;

/** Of the four players of a deal. */
export const LAST_PLACE = 4;

/** The measures of the own hand, in design pixels. */
export const ECardLayout = {
  eCardWidth: 119,
  eCardHeight: 158,
  /** From one column to the next. */
  eSmallCardHorizSpacing: 106,
  /** From one card of a column to the next, for each card size. */
  eSmallCardVertSpacing: 52,
  eBigCardVertSpacing: 58,
} as const;

/** The measures of played cards, in design pixels. */
export const GameConst = {
  PLAY_CARD_DISTANCEX: 70,
  PLAY_CARD_HEIGHT: 114,
} as const;

/** How a zone suits the player's gold. */
export const ESuitGameZoneInfoState = {
  eUnknown: -1,
  eNormal: 0,
  /** A richer zone would suit better. */
  eUpgrade: 1,
  /** Only a poorer one will do. */
  eDegrade: 2,
  /** The player cannot afford any. */
  eBankruptcy: 3,
} as const;
export type ESuitGameZoneInfoState = Values<typeof ESuitGameZoneInfoState>;

/** That verdict, and the zone that it suggests. */
export class SuitGameZoneInfo {
  constructor(
    readonly state: ESuitGameZoneInfoState,
    readonly suitRoom: GameZoneInfo | undefined,
  ) {}
}

/** How a recorded deal is watched. */
export const EReviewMode = {
  eUnknown: 0,
  /** The recording plays by itself. */
  eReplayMode: 1,
  /** The viewer plays any seat from a position of the recording. */
  eManualMode: 2,
  /** The server's robot does. */
  eAutoMode: 3,
} as const;
export type EReviewMode = Values<typeof EReviewMode>;

/** Where a replay was opened. */
export const EReplayFromWay = {
  eUnknown: 0,
  /** The history of plays. */
  eNormal: 1,
  eShare: 2,
  eGoldGameResult: 3,
  eRoomOverReplay: 4,
  eDuplicateRoomOverReplay: 5,
  eDuplicateRoomOverReview: 6,
  eRoomLogReplay: 7,
  eDuplicateRoomLogReplay: 8,
  eDuplicateRoomLogReview: 9,
} as const;
export type EReplayFromWay = Values<typeof EReplayFromWay>;
