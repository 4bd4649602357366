/*
 * Turns the price lists into one flat table of offers when the module loads, then answers lookups
 * by id, by kind and item, or by the gold that is needed. An id is a base number plus the place in
 * its list, and a paid order finds its goods again by that id, so a new entry in the middle of a
 * list changes what orders still on their way would bring. The same offers become menu entries,
 * worked out for the player who asks.
 */
import { EMagicFid } from "../../src/wire/items";
import { EBankID, EChargeInstMenu, EDepositeReqType } from "../../src/wire/shop";
import { amountOf, diamonds, gold } from "../goods/catalogue";
import { pictureOf } from "../goods/storeGoods";
import { hasClothing } from "../players/outfit";
import type { Player } from "../players/Player";
import { cards } from "../vip/content";
import { timesBought } from "./bought";
import { adCard, diamondPrices, packs, quickGold, shelves } from "./content";
import { usedOf } from "./limits";
import type { Offer } from "./Offer";
import { shortOfGold } from "./occasions/content";
import { occasions } from "./occasions/occasions";
import { choiceOffers } from "./occasions/packOffers";
import { toldOfGold } from "./toldOfGold";

/** The drawings that offers and goods show, by the names of their pictures. */
export const pictures = new Map(
  [...diamondPrices, ...packs, ...Object.values(shelves).flat()].flatMap(({ art }) =>
    art ? [[pictureOf(art), art]] : [],
  ),
);

/**
 * The extra is half the count with any fraction dropped, and counts for one purchase: 60 diamonds
 * bring 90 the first time and 60 after that.
 */
const diamondOffers = diamondPrices.map(({ yuan, diamonds: count, hot = 0, art }, index): Offer => {
  const name = `${count}钻石`;
  return {
    id: 10_001 + index,
    kind: EDepositeReqType.eMallMenu,
    fen: yuan * 100,
    goods: [diamonds(count)],
    extra: (count / 2) | 0,
    times: 1,
    told: { name, goodsName: name, bankID: EBankID.eBankDiamond, hot, icon: pictureOf(art) },
  };
});

/**
 * These ids must stay below 12_101, where the cards begin, so the list has room for 100 packs.
 */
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

/** A client asks for a card by its item. */
function cardOffer(id: number, item: number, yuan: number): Offer {
  const card = amountOf(item, 1);
  const { magicName: name } = card.magicInfo;
  return {
    ...{ id, item, fen: yuan * 100, goods: [card], extra: 0, times: 0 },
    kind: EDepositeReqType.eBuyItemMenu,
    told: { name, goodsName: name, bankID: 0, hot: 0, showOrder: 0, magicInfo: card.magicInfo },
  };
}

const cardOffers = [
  cardOffer(12_101, EMagicFid.eFid_AD_Card, adCard.yuan),
  ...Object.values(cards).map(({ offer, item, yuan, goods, clothes }): Offer => {
    // The card stays first among the goods: delivery ties the clothes to the first item.
    const card = cardOffer(offer, item, yuan);
    return { ...card, goods: [...card.goods, ...goods], clothes };
  }),
];

/**
 * Name and regular price count the extra in: 60000 gold with 10000 extra is told as 70000金币, at
 * 700 fen.
 */
const quickGoldOffers = quickGold.map(
  ({ yuan, gold: count, extra, goods }, index): Offer => ({
    id: 13_001 + index,
    kind: EDepositeReqType.eFastChargeList,
    fen: yuan * 100,
    goods: [gold(count), ...goods],
    extra,
    times: 0,
    told: toldOfGold(count + extra, EChargeInstMenu.eLose),
  }),
);

/** A choice for who lacks much. */
const shortOffers = choiceOffers(shortOfGold, {
  ...{ id: 13_101, kind: EDepositeReqType.eFastChargeList, menu: EChargeInstMenu.eLose },
});

/**
 * Ids must differ across all these lists, since a lookup stops at the first match.
 */
const offers = [
  ...[...diamondOffers, ...packOffers, ...cardOffers, ...quickGoldOffers, ...shortOffers],
  ...occasions.flatMap((occasion) => occasion.offers),
];

export const findOffer = (id: number) => offers.find((offer) => offer.id === id);

/** The smallest pack with so much gold, and the next one to choose from; a larger choice for who lacks much. */
export function goldPacksWith(wanted: number): Offer[] {
  if (wanted >= shortOfGold.lack) return shortOffers;
  // Finds the smallest only while the list runs from little gold to much.
  const first = quickGoldOffers.findIndex(({ extra, goods: [pack] }) => pack!.count + extra >= wanted);
  // When no pack is large enough the index is -1: the slice then starts at the last pack, which is
  // offered alone.
  return quickGoldOffers.slice(first).slice(0, first < 0 ? 1 : 2);
}

/** A kind of offer that this server hasn't got is an empty list. */
export const offersOf = (kind: number, item: number) =>
  offers.filter((offer) => offer.kind === kind && (offer.item ?? 0) === item);

const CASH: readonly number[] = [EMagicFid.eFid_Gold, EMagicFid.eFid_Diamond];

/** An offer as the messages tell a player of it. */
export function menuItem(
  { account, clock }: Player,
  { id, fen, goods, extra, times, limits = [], told }: Offer,
) {
  const [first] = goods;
  const bought = limits.map((limit) => usedOf(account, limit, clock.now()));
  // Clothing already owned counts as one purchase made, like a limit that is used up.
  const owned = goods.map(({ magicInfo }) => Number(hasClothing(account, magicInfo.magicID)));
  // The offer's own words are spread last and win: a card's showOrder of 0 replaces the id.
  return {
    menuItemID: id,
    description1: `${fen / 100}元购买${told.name}`,
    money: fen,
    cash: first && CASH.includes(first.magicInfo.magicID) ? first.count : 0,
    donateCash: extra,
    donateTimes: times,
    myDonateTimes: Math.max(Math.min(times, timesBought(account, id)), ...bought, ...owned),
    showOrder: id,
    subMagicList: [...goods],
    exSubMagicList: goods.slice(1),
    ...told,
  };
}
