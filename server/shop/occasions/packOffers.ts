import type { EChargeInstMenu } from "../../../src/wire/shop";
import { amountOf, gold } from "../../goods/catalogue";
import type { Limit } from "../limits";
import type { Offer } from "../Offer";
import { toldOfGold } from "../toldOfGold";
import type { Choice, Pack } from "./content";

interface Terms {
  /** Of the first offer; the others follow. */
  id: number;
  kind: number;
  menu: EChargeInstMenu;
  /** By the pack's place on the list. */
  limits?: (index: number) => readonly Limit[];
}

/** Each pack can be bought once, in each period if there is one. */
export const once = (name: string, per?: Limit["per"]) => (index: number) => [
  { name: `${name} ${index + 1}`, most: 1, per },
];

export function packOffers(packs: readonly Pack[], { id, kind, menu, limits }: Terms): Offer[] {
  return packs.map(({ yuan, gold: count, extras = [] }, index) => {
    const told = toldOfGold(count, menu);
    const fen = yuan * 100;
    return {
      ...{ id: id + index, kind, fen, extra: 0, times: 0 },
      goods: [gold(count), ...extras],
      limits: limits?.(index),
      told: { ...told, showOrder: index + 1, discount: told.regularMoney / fen - 1 },
    };
  });
}

/** The last offer is all the others. */
export const choiceOffers = ({ packs, yuanForAll }: Choice, terms: Terms) =>
  packOffers([...packs, together(packs, yuanForAll)], terms);

function together(packs: readonly Pack[], yuan: number): Pack {
  const counts = new Map<number, number>();
  for (const { magicInfo, count } of packs.flatMap(({ extras = [] }) => extras)) {
    counts.set(magicInfo.magicID, (counts.get(magicInfo.magicID) ?? 0) + count);
  }
  return {
    yuan,
    gold: packs.reduce((sum, pack) => sum + pack.gold, 0),
    extras: [...counts].map(([item, count]) => amountOf(item, count)),
  };
}
