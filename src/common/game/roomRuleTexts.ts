/*
 * Turns the rules of a friends' room into the short Chinese texts that describe it. The functions
 * are pure and independent of each other, and values they don't know lead to a default or an empty
 * text, not to an error.
 */
import { ERoomType, InviteRoomNameMap } from "../../core/TypeDefs";
import { changeLevelToString } from "../../core/utils/numbers";
import { ECardNumber } from "../../rules";
import type { GDBuddyRoomRule } from "../../wire/messages";
import { DUPLICATE_ROOM, isDuplicateRule } from "../../wire/rooms";

const DUPLICATE_NAME = "复式玩法";

/** Of a rule, or of a room that has been played. */
export function playName(rule: { playType: number; mulTables?: number }): string {
  // Either sign is enough, and both come before the map, whose fallback would call such a room
  // classic.
  if (rule.playType === DUPLICATE_ROOM || isDuplicateRule(rule)) return DUPLICATE_NAME;
  return InviteRoomNameMap[rule.playType] ?? InviteRoomNameMap[ERoomType.eClassicRoom]!;
}

/** How long a friends' room plays: so many games, or until a side has passed a level. */
export function formatOverNum(rule: GDBuddyRoomRule, withReset = true): string {
  const { playType, playNum, overNum, overAReset } = rule;
  const isClassic = playType === ERoomType.eClassicRoom;
  if (isClassic && playNum > 0) return `打${playNum}局`;
  // A classic room with playNum 8 has already returned "打8局", whatever its overNum. Here a level
  // outside 1 to eRA gives no text.
  if (overNum < 1 || overNum > ECardNumber.eRA) return "";
  // Only a classic room that ends with the ace gets the addition: overAReset 3 adds "(3把不过A回2)".
  const resets = overNum === ECardNumber.eRA && withReset && isClassic && overAReset > 0;
  return `过${changeLevelToString(overNum)}${resets ? `(${overAReset}把不过A回2)` : ""}`;
}

export const getPlayNum = ({ playNum }: GDBuddyRoomRule) => `${playNum}局`;

export const getDoubleDownLevel = ({ doubleDownLevel }: GDBuddyRoomRule) => `双下升${doubleDownLevel}级`;

const LEVELS = ["固定打2", "随机级牌", "顺序打"];

/**
 * A playLevel beyond the list reads like 0.
 */
export const getPlayLevel = ({ playLevel }: GDBuddyRoomRule) => LEVELS[playLevel] ?? LEVELS[0]!;

export const getWaningCardNum = ({ waningCardNum }: GDBuddyRoomRule) =>
  waningCardNum === 0 ? "剩余10张报牌" : "实时报牌";
