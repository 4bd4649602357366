import type { GDBuddyRoomRule } from "../../src/wire/messages";
import { DUPLICATE_DEALS, EVEN_CARDS, isDuplicateRule, OVER_LEVELS, ROOM_DEALS } from "../../src/wire/rooms";
import { EGuandanPlayType } from "../../src/wire/table";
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
  mulTables: [0, 1],
};

/** In a duplicate room. */
const duplicateChoices: typeof choices = {
  ...choices,
  playType: [EGuandanPlayType.eGdAnyOne],
  playNum: DUPLICATE_DEALS,
  doubleDownLevel: [3, 5],
  playLevel: [0, 1, 2],
  dealCardType: [0, EVEN_CARDS],
  mulTables: [2],
};

/** A room that counts its deals ends after the last one, any other when a side has passed its level. */
export const countsDeals = ({ playType, playNum }: RoomRule) =>
  playType !== EGuandanPlayType.eGdClassic || playNum > 0;

/** Why there can be no such room; nothing when all is well. */
export function whyNot(rule: RoomRule): string | undefined {
  const isDuplicate = isDuplicateRule(rule);
  const isKnown = Object.entries(isDuplicate ? duplicateChoices : choices).every(([name, values]) =>
    values.includes(Number(rule[name as keyof RoomRule])),
  );
  return isKnown && (isDuplicate || hasEnd(rule)) ? undefined : "没有这样的玩法";
}

const hasEnd = (rule: RoomRule): boolean =>
  countsDeals(rule)
    ? !!ROOM_DEALS[rule.playType]?.includes(rule.playNum)
    : OVER_LEVELS.includes(rule.overNum);

const ANY_CARD = Number.MAX_SAFE_INTEGER;

/** By the number of the choice. */
const LEVELS = ["two", "drawn", "in order"] as const;

/** What the choice means at the table. Where two tables play the same cards, none of them change hands before. */
export function tableRules(rule: RoomRule): PlayTypeRules {
  const { playType, overNum, overAReset, contributeBack, doubleDownLevel, playLevel } = rule;
  const usual = playTypeRules[playType]!;
  const isTurnRound = playType === EGuandanPlayType.eGdTurnRound;
  const worth = { ...houseRules.levelsWon, 2: doubleDownLevel };
  const lastLevel = countsDeals(rule) ? houseRules.lastLevel : overNum;
  return {
    ...usual,
    levels: usual.levels === "climb" ? "climb" : LEVELS[playLevel]!,
    partners: isTurnRound && rule.ttzPartner ? "in turn" : usual.partners,
    levelsWon: worth,
    stakesWon: worth,
    lastLevel,
    triesAtLast: lastLevel === houseRules.lastLevel ? overAReset : 0,
    hasTribute: !rule.tributeLimit && !isDuplicateRule(rule),
    highestReturn: contributeBack ? ANY_CARD : houseRules.highestReturn,
  };
}
