/*
 * Joins neighbouring bombs of equal size into longer ones and passes all other groups on
 * unchanged, ahead of the bombs.
 */
import { CONSEC_NUM_TO_BOMB_TYPE, type DealRules, ECardType, isWild, rankOf } from "../../../src/rules";
import type { Group } from "./Group";

const LONGEST = 6;

/** Makes one of adjacent bombs of equal size. */
export function chainBombs(groups: readonly Group[], deal: DealRules): Group[] {
  // A wild card would give its own rank, so a bomb needs one natural card.
  const rankIn = ({ cards }: Group) => rankOf(cards.find((card) => !isWild(card, deal))!);
  const isBomb = ({ type }: Group) => type === ECardType.eBOMB;
  const chains: Group[][] = [];
  // In rising order, only the last chain can take the next bomb.
  for (const bomb of groups.filter(isBomb).sort((a, b) => rankIn(a) - rankIn(b))) {
    const chain = chains.at(-1);
    const last = chain?.at(-1);
    const fits = last && rankIn(bomb) === rankIn(last) + 1 && bomb.size === last.size;
    // A seventh neighbour starts a new chain.
    if (fits && chain!.length < LONGEST) chain!.push(bomb);
    else chains.push([bomb]);
  }
  return [
    ...groups.filter((group) => !isBomb(group)),
    ...chains.map((chain) => {
      const type = CONSEC_NUM_TO_BOMB_TYPE[chain.length];
      const cards = chain.flatMap((bomb) => bomb.cards);
      return type ? { type, value: rankIn(chain.at(-1)!), size: cards.length, cards } : chain[0]!;
    }),
  ];
}
