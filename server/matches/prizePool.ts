import { EMagicFid } from "../../src/wire/items";
import { EMatchType } from "../../src/wire/matches";
import { offers } from "./content";

/** How much of it a yuan buys. */
const FOR_A_YUAN: Partial<Record<number, number>> = {
  [EMagicFid.eFid_Gold]: 10_000,
  [EMagicFid.eFid_Diamond]: 10,
};

const awards = offers.flatMap(({ plan }) => (plan.type === EMatchType.eESport ? plan.awards : []));

/** What there is to win in the prize matches together, in yuan: clients show it as money. */
export const prizePool = Math.round(
  awards.reduce((sum, { first, last, prize: { magicInfo, count } }) => {
    const each = count / (FOR_A_YUAN[magicInfo.magicID] ?? Number.POSITIVE_INFINITY);
    return sum + (last - first + 1) * each;
  }, 0),
);
