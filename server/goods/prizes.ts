import { type Amount, bonusItem } from "./catalogue";
import type { Stocked } from "./stock";

/** What a player may draw, with the odds that he reads. */
export interface Prize {
  text: string;
  goods: Amount;
  odds: number;
  /** Of those that cost the operator money there are only so many. */
  stocked?: Stocked;
}

/** Prizes as the messages tell of them: each is known by its place, from 1 on. */
export const prizeItems = (prizes: readonly Prize[]) =>
  prizes.map(({ text, goods, odds }, index) => ({
    ...bonusItem(goods),
    magicIssueId: index + 1,
    desc: text,
    rate: odds,
  }));
