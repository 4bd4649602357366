/*
 * Seats a player with the hand he has left at some point of the lesson and checks that `nextStep`
 * finds the step from these cards alone.
 */
import { expect, test } from "vitest";
import { sitDown } from "../hand/ownSeat.fixture";
import { GuideStep, nextStep } from "./guideSteps";

const CHAIN = "3D 3C 3H 3S 4D 4C 4H 4S 5D 5C 5H 5S";
const TENS = "TD TD TC TC TH TH TS";

// Jacks to kings count as a chain too, since `nextStep` only sets sevens, eights and tens apart.
test.each([
  ["before his first play", `7D 7C ${TENS} ${CHAIN} 8D 8C`, GuideStep.STEP1_SYSTEM_SORT],
  ["after the sevens", `${TENS} ${CHAIN} 8D 8C`, GuideStep.STEP4_SEVEN_10_BOMB],
  ["after the tens", `${CHAIN} 8D 8C`, GuideStep.STEP5_TRIPLE_BOMB_AGAIN],
  ["to another chain", "JD JC JH JS QD QC QH QS KD KC KH KS 8D 8C", GuideStep.STEP5_TRIPLE_BOMB_AGAIN],
  ["before his last play", "8D 8C", GuideStep.STEP6_PAIR_8_WIN],
])("a player who comes back %s learns on from there", (_, hand, step) => {
  expect(nextStep(sitDown(hand, { fresherFixed: true }).seat)).toBe(step);
});
