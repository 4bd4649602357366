import { ERoomType, RoomTypeNameMap } from "../TypeDefs";

/** The room kind of a zone or room record; one that names none is a classic room. */
export function getRoomType({ playType }: { playType: number }): ERoomType {
  return isRoomType(playType) ? playType : ERoomType.eClassicRoom;
}

function isRoomType(value: number): value is ERoomType {
  return value > 0 && Object.values<number>(ERoomType).includes(value);
}

export function getRoomTypeName(type: ERoomType = ERoomType.eClassicRoom): string {
  return RoomTypeNameMap[type] ?? "经典";
}

/** Whether somebody with so much gold may play in the zone. */
export function admits({ fortuneMin, fortuneMax }: { fortuneMin: number; fortuneMax: number }, gold: number) {
  return gold >= fortuneMin && (gold <= fortuneMax || fortuneMax === 0);
}

/** The beginnings of zone names, by level. */
const ZONE_LEVELS = ["新手", "初级", "中级", "高级", "大师", "过A"];

export function getGameZoneLevel(zone?: { name: string }): number {
  return Math.max(
    ZONE_LEVELS.findIndex((name) => zone?.name.startsWith(name)),
    0,
  );
}

/** In some matches the players don't learn who the others are. */
export function isAnonymous(match?: { matchId: number; individual: number }): boolean {
  return !!match && match.matchId > 0 && match.individual === 0;
}

/** Whether a friend room lets the system arrange the hand. */
export function isSysSortCardSupported(room?: {
  roomRule?: { roomType: number; settleCardFlag: number };
}): boolean {
  return room?.roomRule?.roomType === 0 && room.roomRule.settleCardFlag === 1;
}
