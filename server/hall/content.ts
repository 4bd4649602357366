import { ESPConfig } from "../../src/wire/app";
import { EEntryCategory, EHallModuleId } from "../../src/wire/hall";
import { playTypes } from "../zones/content";

const iconic = playTypes.filter(({ showOnHall }) => showOnHall);

/** The entries in the middle of the hall, the first two of them big. A room entry stands for the next play type. */
const middle = [
  EHallModuleId.eRoomMatching,
  EHallModuleId.eMatch,
  ...iconic.slice(1).map(() => EHallModuleId.eRoomMatching),
  EHallModuleId.eRoomFriend,
];

/** The themed edition has room for four, and one of them for its partner's club. */
const themedMiddle = [
  EHallModuleId.eRoomMatching,
  EHallModuleId.eMatch,
  EHallModuleId.eKovVipZone,
  EHallModuleId.eRoomFriend,
];

const matches = [EHallModuleId.eMatchNormal, EHallModuleId.eMatchPrize, EHallModuleId.eMatchSelfBuild];

/** Four of them show at once; what costs nothing comes first. */
const left = [
  EHallModuleId.eHallLeftSmallIconDailyReward,
  EHallModuleId.eHallLeftSmallIconMonthCard,
  EHallModuleId.eHallLeftSmallIconFirstRecharge,
  EHallModuleId.eHallLeftSmallIconLimitedTimeDiscount,
  EHallModuleId.eHallLeftSmallIconDailySup2,
  EHallModuleId.eHallLeftSmallIconGodSup,
  EHallModuleId.eHallLeftSmallIconDressup4,
];

/** By the category that a client asks for. No pictures are named: the client has its own. */
const entries: Partial<Record<number, readonly EHallModuleId[]>> = {
  [EEntryCategory.eMiddle]: middle,
  [EEntryCategory.eMatches]: matches,
  [EEntryCategory.eLeft]: left,
};

export function hallEntries(category: number, sp: number) {
  const isThemedMiddle = category === EEntryCategory.eMiddle && sp === ESPConfig.eNoctar_WeiXin;
  const list = isThemedMiddle ? themedMiddle : entries[category];
  return list?.map((moduleId, index) => ({ moduleId, showOrder: index + 1 })) ?? [];
}
