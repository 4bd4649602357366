import { changeLevelToString } from "../core/utils/numbers";
import type { Fields } from "../net/MessageProxy";
import type { GDBuddyRoomRule } from "../wire/messages";
import { DUPLICATE_DEALS, EVEN_CARDS, OVER_LEVELS, ROOM_DEALS } from "../wire/rooms";
import { EGuandanPlayType } from "../wire/table";

/** By what a room will play, as far as its master has a say in it. */
export type RoomRule = Fields<GDBuddyRoomRule>;

const { eGdClassic, eGdAnyOne, eGdTurnRound } = EGuandanPlayType;

const USUAL: RoomRule = {
  overNum: 6,
  overAReset: 0,
  playNum: 0,
  contributeBack: 0,
  doubleDownLevel: 3,
  playLevel: 0,
  waningCardNum: 0,
  mandateFlag: 1,
  dismissTimeOut: 1,
  spectator: 1,
  settleCardFlag: 0,
  ttzPartner: 1,
  tributeLimit: 0,
  trainMode: 0,
  allowAI: false,
};

/** Where climbing ends. */
export const LAST_LEVEL = OVER_LEVELS.at(-1);

/** A duplicate room begins with this whenever the master turns to it. */
export const DUPLICATE: RoomRule = {
  mulTables: 2,
  playNum: 8,
  dealCardType: EVEN_CARDS,
  playLevel: 2,
  doubleDownLevel: 3,
  waningCardNum: 0,
  scoreShow: 1,
  mandateFlag: 0,
  playLevelShow: 0,
  playStepTimeSec: 15,
  settleCardFlag: 0,
  allowAI: true,
};

/** The kinds of rooms, and what their rules are unless the master wants them otherwise. */
export const MODES = {
  classic: { ...USUAL, playType: eGdClassic },
  casual: { ...USUAL, playType: eGdAnyOne, playNum: 5 },
  turnRound: { ...USUAL, playType: eGdTurnRound, playNum: 4 },
  duplicate: { ...USUAL, playType: eGdAnyOne, ...DUPLICATE },
} satisfies Record<string, RoomRule>;

export type Mode = keyof typeof MODES;

/** Who practises plays himself. */
export const ruleToSend = (rule: RoomRule): RoomRule => (rule.trainMode ? { ...rule, mandateFlag: 0 } : rule);

/** A part of the rule in words, and what it writes there; a check box writes something else when it is cleared. */
export interface Choice {
  text: string;
  on: RoomRule;
  off?: RoomRule;
}

/** Whether the rule says what a choice would write into it. */
export const holds = (rule: RoomRule, { on }: Choice) =>
  Object.entries(on).every(([field, value]) => rule[field as keyof RoomRule] === value);

const choose = <Field extends keyof RoomRule>(
  field: Field,
  options: readonly (readonly [text: string, value: RoomRule[Field]])[],
): Choice[] => options.map(([text, value]) => ({ text, on: { [field]: value } }));

const deals = (numbers: readonly number[] = []) =>
  choose(
    "playNum",
    numbers.map((number) => [`${number}局`, number]),
  );

/** One of each list is true. */
export const OPTIONS = {
  classicLength: [
    ...OVER_LEVELS.map((level) => ({
      text: `过${changeLevelToString(level)}`,
      on: { playNum: 0, overNum: level },
    })),
    ...ROOM_DEALS[eGdClassic]!.map((playNum) => ({ text: `打${playNum}局`, on: { playNum, overNum: 0 } })),
  ],
  casualLength: deals(ROOM_DEALS[eGdAnyOne]),
  turnRoundLength: deals(ROOM_DEALS[eGdTurnRound]),
  duplicateLength: DUPLICATE_DEALS.map((playNum) => ({
    text: playNum === 2 ? "2局-方便测试" : `${playNum}局`,
    on: { playNum },
  })),
  levelsWon: choose("doubleDownLevel", [
    ["双上升3级", 3],
    ["双上升4级", 4],
  ]),
  pointsWon: choose("doubleDownLevel", [
    ["3分制", 3],
    ["5分制", 5],
  ]),
  contributeBack: choose("contributeBack", [
    ["点数10及以下", 0],
    ["任意牌（逢人配除外）", 1],
  ]),
  waningCardNum: choose("waningCardNum", [
    ["剩余10张报牌", 0],
    ["实时报牌", 1],
  ]),
  mandateFlag: choose("mandateFlag", [
    ["有托管", 1],
    ["无托管", 0],
  ]),
  playLevel: choose("playLevel", [
    ["固定打2", 0],
    ["随机级牌", 1],
  ]),
  duplicateLevel: choose("playLevel", [
    ["固定打2", 0],
    ["随机打", 1],
    ["顺序打", 2],
  ]),
  ttzPartner: choose("ttzPartner", [
    ["轮流配对", 1],
    ["随机配对", 0],
  ]),
  dealCardType: choose("dealCardType", [
    ["随机发", 0],
    ["均衡牌", EVEN_CARDS],
  ]),
  scoreShow: choose("scoreShow", [
    ["不实时显示", 0],
    ["实时显示", 1],
  ]),
  playLevelShow: choose("playLevelShow", [
    ["关闭", 0],
    ["开启", 1],
  ]),
  playStepTimeSec: choose("playStepTimeSec", [
    ["15秒", 15],
    ["30秒", 30],
  ]),
} satisfies Record<string, readonly Choice[]>;

/** Each is true or not. */
export const CHECKS = {
  overAReset: { text: "3把不过A回2", on: { overAReset: 3 }, off: { overAReset: 0 } },
  dismissTimeOut: { text: "超时解散（5分钟）", on: { dismissTimeOut: 1 }, off: { dismissTimeOut: 0 } },
  allowAI: { text: "AI加入（限时体验）", on: { allowAI: true }, off: { allowAI: false } },
  spectator: { text: "可观战", on: { spectator: 1 }, off: { spectator: 0 } },
  settleCardFlag: { text: "一键理牌", on: { settleCardFlag: 1 }, off: { settleCardFlag: 0 } },
  tributeLimit: { text: "进贡还贡", on: { tributeLimit: 0 }, off: { tributeLimit: 1 } },
  trainMode: { text: "练习模式", on: { trainMode: 1 }, off: { trainMode: 0 } },
} satisfies Record<string, Choice>;
