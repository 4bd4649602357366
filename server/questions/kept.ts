/*
 * Keeps each player's questions with his account, newest first, and saves whenever one is added.
 */
import { accountPart } from "../accounts/accountPart";
import type { Player } from "../players/Player";
import { MOST_KEPT } from "./content";

interface Question {
  createTime: number;
  subject: string;
  content: string;
}

/** The newest first. */
const questions = accountPart("questions", () => ({ asked: [] as Question[] }));

export const questionsOf = ({ account }: Player): readonly Question[] => questions.of(account).asked;

export function keepQuestion(player: Player, question: Question) {
  const kept = questions.of(player.account);
  // Beyond MOST_KEPT the oldest drop out. MOST_A_DAY must stay below that, or the daily count
  // would fall short.
  kept.asked = [question, ...kept.asked].slice(0, MOST_KEPT);
  player.save();
}
