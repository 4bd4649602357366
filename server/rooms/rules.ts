import { EGuandanPlayType } from "../../src/wire/enums";
import type { GDBuddyRoomRule } from "../../src/wire/messages";
import { OVER_LEVELS, ROOM_DEALS } from "../../src/wire/rooms";
import { houseRules, type PlayTypeRules, playTypeRules } from "../table/rules";

/** By what a room plays, as its master has chosen it. */
export type RoomRule = Omit<GDBuddyRoomRule, "$typeName" | "$unknown">;

const FLAG = [0, 1];

/** What can be chosen. How long a room lasts depends on its play type. */
const choices: Partial<Record<keyof RoomRule, readonly number[]>> = {
  overAReset: [0, 3],
  contributeBack: FLAG,
  doubleDownLevel: [3, 4],
  playLevel: FLAG,
  waningCardNum: FLAG,
  mandateFlag: FLAG,
  dismissTimeOut: FLAG,
  spectator: FLAG,
  settleCardFlag: FLAG,
  ttzPartner: FLAG,
  tributeLimit: FLAG,
  trainMode: FLAG,
  scoreShow: FLAG,
  playLevelShow: FLAG,
  playStepTimeSec: [0, 15, 30],
  dealCardType: [0],
  roomType: [0],
};

/** A room that counts its deals ends after the last one, any other when a side has passed its level. */
export const countsDeals = ({ playType, playNum }: RoomRule) =>
  playType !== EGuandanPlayType.eGdClassic || playNum > 0;

/** Why there can be no such room; nothing when all is well. */
export function whyNot(rule: RoomRule): string | undefined {
  if (rule.mulTables > 1) return "复式房间即将开放，敬请期待";
  const deals = ROOM_DEALS[rule.playType];
  const lasts = countsDeals(rule) ? deals?.includes(rule.playNum) : OVER_LEVELS.includes(rule.overNum);
  const isKnown = Object.entries(choices).every(([name, values]) =>
    values.includes(Number(rule[name as keyof RoomRule])),
  );
  return lasts && isKnown ? undefined : "没有这样的玩法";
}

const ANY_CARD = Number.MAX_SAFE_INTEGER;

/** What the choice means at the table. */
export function tableRules(rule: RoomRule): PlayTypeRules {
  const { playType, overNum, overAReset, contributeBack, doubleDownLevel, playLevel } = rule;
  const usual = playTypeRules[playType]!;
  const isTurnRound = playType === EGuandanPlayType.eGdTurnRound;
  const worth = { ...houseRules.levelsWon, 2: doubleDownLevel };
  const lastLevel = countsDeals(rule) ? houseRules.lastLevel : overNum;
  return {
    ...usual,
    levels: usual.levels === "climb" ? "climb" : playLevel ? "drawn" : "two",
    partners: isTurnRound && rule.ttzPartner ? "in turn" : usual.partners,
    levelsWon: worth,
    stakesWon: worth,
    lastLevel,
    triesAtLast: lastLevel === houseRules.lastLevel ? overAReset : 0,
    hasTribute: !rule.tributeLimit,
    highestReturn: contributeBack ? ANY_CARD : houseRules.highestReturn,
  };
}
