import { EBankID, EMagicFid } from "../../src/wire/enums";
import { EDepositeReqType } from "../../src/wire/kinds";
import type { Account } from "../accounts/Account";
import { type Amount, diamonds } from "../goods/catalogue";
import { pictureOf } from "../goods/storeGoods";
import { timesBought } from "./bought";
import { diamondPrices, packs, shelves } from "./content";

/** Something for money. */
export interface Offer {
  id: number;
  /** Under which a client asks for it. */
  kind: number;
  fen: number;
  goods: readonly Amount[];
  /** Comes on top of the first of the goods, for so many purchases. */
  extra: number;
  times: number;
  /** What else the messages tell of it. */
  told: {
    name: string;
    goodsName: string;
    bankID: number;
    hot: number;
    regularMoney?: number;
    icon?: string;
  };
}

/** The drawings that offers and goods show, by the names of their pictures. */
export const pictures = new Map(
  [...packs, ...Object.values(shelves).flat()].flatMap(({ art }) => (art ? [[pictureOf(art), art]] : [])),
);

const diamondOffers = diamondPrices.map(({ yuan, diamonds: count, hot = 0 }, index): Offer => {
  const name = `${count}钻石`;
  return {
    id: 10_001 + index,
    kind: EDepositeReqType.eMallMenu,
    fen: yuan * 100,
    goods: [diamonds(count)],
    extra: (count / 2) | 0,
    times: 1,
    told: { name, goodsName: name, bankID: EBankID.eBankDiamond, hot },
  };
});

const packOffers = packs.map(
  ({ name, yuan, before, goods, hot = 0, art }, index): Offer => ({
    id: 12_001 + index,
    kind: EDepositeReqType.eBuyItemMenu,
    fen: yuan * 100,
    goods,
    extra: 0,
    times: 0,
    told: { name, goodsName: name, bankID: 0, hot, regularMoney: before * 100, icon: pictureOf(art) },
  }),
);

const offers = [...diamondOffers, ...packOffers];

export const findOffer = (id: number) => offers.find((offer) => offer.id === id);

/** A kind of offer that this server hasn't got is an empty list. */
export const offersOf = (kind: number) => offers.filter((offer) => offer.kind === kind);

const CASH: readonly number[] = [EMagicFid.eFid_Gold, EMagicFid.eFid_Diamond];

/** An offer as the messages tell a player of it. */
export function menuItem(account: Account, { id, fen, goods, extra, times, told }: Offer) {
  const [first] = goods;
  return {
    menuItemID: id,
    description1: `${fen / 100}元购买${told.name}`,
    money: fen,
    cash: first && CASH.includes(first.magicInfo.magicID) ? first.count : 0,
    donateCash: extra,
    donateTimes: times,
    myDonateTimes: Math.min(times, timesBought(account, id)),
    showOrder: id,
    subMagicList: [...goods],
    ...told,
  };
}
