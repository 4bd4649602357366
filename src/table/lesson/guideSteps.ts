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

const { eR3, eR4, eR5, eR7, eR8, eR10 } = ECardNumber;
const CHAIN = [eR3, eR4, eR5];

/** What the player sees of a step. */
export interface Scene {
  /** What the teacher says. */
  says?: string;
  /** What stands above the cards of these ranks. */
  tip?: string;
  ranks?: readonly ECardNumber[];
  /** What he has to tap; with "play" only the cards that he plays are bright. */
  button?: "sort" | "play";
}

export const SCENES: Partial<Record<GuideStep, Scene>> = {
  [GuideStep.STEP1_SYSTEM_SORT]: { says: "连炸玩法教学", button: "sort" },
  [GuideStep.STEP2_TRIPLE_BOMB]: { says: "点击任意区域，进入下一步", tip: "这是3连炸", ranks: CHAIN },
  [GuideStep.STEP3_PAIR_7]: { tip: "先打一对7", ranks: [eR7], button: "play" },
  [GuideStep.STEP4_SEVEN_10_BOMB]: { tip: "压他一手，打出7个10", ranks: [eR10], button: "play" },
  [GuideStep.STEP5_TRIPLE_BOMB_AGAIN]: {
    tip: "对方打出二连炸，我们用3连炸打他",
    ranks: CHAIN,
    button: "play",
  },
  [GuideStep.STEP6_PAIR_8_WIN]: { tip: "最后打出一对8，我们就赢了", ranks: [eR8], button: "play" },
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
  return holds(eR5) ? GuideStep.STEP5_TRIPLE_BOMB_AGAIN : GuideStep.STEP6_PAIR_8_WIN;
}
