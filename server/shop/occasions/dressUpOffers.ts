/*
 * Builds the offers for head frames from the content: one for each frame with some gold, then one
 * for all of them with more. Both sorts share the limits named after the frames, so buying either
 * counts for the other.
 */
import { EBankID, EDepositeReqType } from "../../../src/wire/shop";
import { type Amount, amountOf, gold } from "../../goods/catalogue";
import type { Limit } from "../limits";
import type { Offer } from "../Offer";
import { dressUp } from "./content";

/**
 * Offers are numbered on from here by position: four frames take 14701 to 14704, the set 14705.
 * Reordering the frames changes which id sells which.
 */
const FIRST_ID = 14_701;

/** Frames one by one, and all of them. Who has one already is not sold it again among the others. */
export function dressUpOffers(): Offer[] {
  const { packs, yuanForAll, goldForAll } = dressUp;
  const frames = packs.map(({ frame }) => amountOf(frame, 1));
  const limits = packs.map(({ frame }) => ({ name: `frame ${frame}`, most: 1 }));
  return [
    ...packs.map((pack, index) => {
      const frame = frames[index]!;
      return offer(index, frame.magicInfo.magicName, pack.yuan, [frame, gold(pack.gold)], [limits[index]!]);
    }),
    offer(packs.length, "节日装扮", yuanForAll, [...frames, gold(goldForAll)], limits),
  ];
}

const offer = (index: number, name: string, yuan: number, goods: Amount[], limits: Limit[]): Offer => ({
  ...{ id: FIRST_ID + index, kind: EDepositeReqType.eDressUp4, fen: yuan * 100, extra: 0, times: 0 },
  ...{ goods, limits },
  told: { name, goodsName: name, bankID: EBankID.eBankGold, hot: 0, showOrder: index + 1 },
});
