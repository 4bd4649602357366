import type { CardSprite } from "../../cards/CardSprite";
import { ECardNumber } from "../../rules";
import type { Values } from "../../wire/values";
import type { MyPlayer } from "../hand/MyPlayer";

export const GuideStep = {
  NONE: -1,
  STEP1_SYSTEM_SORT: 1,
  STEP2_TRIPLE_BOMB: 2,
  STEP3_PAIR_7: 3,
  STEP4_SEVEN_10_BOMB: 4,
  STEP5_TRIPLE_BOMB_AGAIN: 5,
  STEP6_PAIR_8_WIN: 6,
  COMPLETE: 10,
} as const;
export type GuideStep = Values<typeof GuideStep>;

const { eR7, eR8, eR10 } = ECardNumber;
/** What he plays rank by rank. */
const SINGLY: readonly ECardNumber[] = [eR7, eR8, eR10];

const ofRank = (rank: ECardNumber) => (seat: MyPlayer) => seat.findCardNodesByNum(rank);
/** The consecutive bombs are whatever else he holds. */
const chain = (seat: MyPlayer) => seat.cardSpriteArray.filter(({ cardNum }) => !SINGLY.includes(cardNum));

/** What the player sees of a step. */
export interface Scene {
  /** What the teacher says. */
  says?: string;
  /** What stands above these cards. */
  tip?: string;
  cards?: (seat: MyPlayer) => readonly CardSprite[];
  /** What he has to tap; with "play" only the cards that he plays are bright. */
  button?: "sort" | "play";
}

export const SCENES: Partial<Record<GuideStep, Scene>> = {
  [GuideStep.STEP1_SYSTEM_SORT]: { says: "连炸玩法教学", button: "sort" },
  [GuideStep.STEP2_TRIPLE_BOMB]: { says: "点击任意区域，进入下一步", tip: "这是3连炸", cards: chain },
  [GuideStep.STEP3_PAIR_7]: { tip: "先打一对7", cards: ofRank(eR7), button: "play" },
  [GuideStep.STEP4_SEVEN_10_BOMB]: { tip: "压他一手，打出7个10", cards: ofRank(eR10), button: "play" },
  [GuideStep.STEP5_TRIPLE_BOMB_AGAIN]: {
    tip: "对方打出二连炸，我们用3连炸打他",
    cards: chain,
    button: "play",
  },
  [GuideStep.STEP6_PAIR_8_WIN]: { tip: "最后打出一对8，我们就赢了", cards: ofRank(eR8), button: "play" },
};

export const WAITING: Scene = { says: "等待其他玩家出牌..." };

/** What the player has to learn next. His hand tells it, also after he was away. */
export function nextStep(seat: MyPlayer): GuideStep {
  const holds = (rank: ECardNumber) => seat.findCardNodesByNum(rank).length > 0;
  if (holds(eR7)) {
    const isSorted = seat.findTripleBombNodes().length > 0;
    return isSorted ? GuideStep.STEP2_TRIPLE_BOMB : GuideStep.STEP1_SYSTEM_SORT;
  }
  if (holds(eR10)) return GuideStep.STEP4_SEVEN_10_BOMB;
  return chain(seat).length > 0 ? GuideStep.STEP5_TRIPLE_BOMB_AGAIN : GuideStep.STEP6_PAIR_8_WIN;
}
