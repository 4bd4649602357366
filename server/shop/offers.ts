import { EBankID, EMagicFid } from "../../src/wire/enums";
import { EDepositeReqType } from "../../src/wire/kinds";
import type { Account } from "../accounts/Account";
import { type Amount, diamonds } from "../goods/catalogue";
import { pictureOf } from "../goods/storeGoods";
import { timesBought } from "./bought";
import { adCard, diamondPrices, packs, shelves } from "./content";

/** Something for money. */
export interface Offer {
  id: number;
  /** Under which a client asks for it. */
  kind: number;
  /** An item that a client asks for by name, beside the kind. */
  item?: number;
  fen: number;
  goods: readonly Amount[];
  /** Comes on top of the first of the goods, for so many purchases. */
  extra: number;
  times: number;
  /** Its picture, a drawing in `art/`. */
  art?: string;
  /** What else the messages tell of it. */
  told: {
    name: string;
    goodsName: string;
    bankID: number;
    hot: number;
    regularMoney?: number;
    icon?: string;
    showOrder?: number;
    magicInfo?: Amount["magicInfo"];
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
    art,
    told: { name, goodsName: name, bankID: 0, hot, regularMoney: before * 100, icon: pictureOf(art) },
  }),
);

const [card] = adCard.goods;
const adCardOffer: Offer = {
  id: 12_101,
  kind: EDepositeReqType.eBuyItemMenu,
  item: EMagicFid.eFid_AD_Card,
  fen: adCard.yuan * 100,
  goods: adCard.goods,
  extra: 0,
  times: 0,
  told: {
    name: card.magicInfo.magicName,
    goodsName: card.magicInfo.magicName,
    bankID: 0,
    hot: 0,
    showOrder: 0,
    magicInfo: card.magicInfo,
  },
};

const offers = [...diamondOffers, ...packOffers, adCardOffer];

export const findOffer = (id: number) => offers.find((offer) => offer.id === id);

/** A kind of offer that this server hasn't got is an empty list. */
export function offersOf(kind: number, item = 0) {
  const wanted = kind === EDepositeReqType.eBuyItemMenu ? item : 0;
  return offers.filter((offer) => offer.kind === kind && (offer.item ?? 0) === wanted);
}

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
