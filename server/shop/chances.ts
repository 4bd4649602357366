import { EMagicFid } from "../../src/wire/items";
import { RespChargeMenuItemListSchema } from "../../src/wire/messages";
import { EChargeInstMenu, EDepositeReqType } from "../../src/wire/shop";
import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { type Amount, amountOf, gold } from "../goods/catalogue";
import { givePass, giveTimesCard } from "../players/boughtHelp";
import type { Player } from "../players/Player";
import { leastGold } from "../zones/content";
import { doubleCards, pass, protectCards, quickGold, timesCard } from "./content";
import type { Offer } from "./Offer";
import { menuItem } from "./offers";
import { toldOfGold } from "./toldOfGold";

const { eFastCharge, eDowngrade, eLose, eWin, ePlay, eLoseFree, eWinDouble, eSubCard } = EChargeInstMenu;
const { eFastChargeList, eWinFirstFastCharge } = EDepositeReqType;

/** What single players are offered for what has just happened to them. Each offer can be bought once. */
const chances = accountPart("chances", () => ({ lastId: 20_000, open: [] as Offer[] }));
/** Newer ones take the place of older ones. */
const MOST_OPEN = 3;

interface Terms {
  yuan: number;
  goods: readonly Amount[];
  extra?: number;
  /** Gold that the player gets when he has none. */
  later?: number;
  /** What the screen says beside the price. */
  param?: string;
}

/** What each chance brings to a player who has lost so much. */
const TERMS = {
  [eDowngrade]: (loss: number): Terms => {
    const pack = packFor(loss);
    return { yuan: pack.yuan, goods: [gold(allOf(pack))], extra: loss };
  },
  [eLoseFree]: (loss: number): Terms => {
    const pack = packFor(loss);
    return { yuan: pack.yuan, goods: [gold(loss)], extra: allOf(pack) };
  },
  [eLose]: (loss: number): Terms => withRecorders(packFor(loss)),
  /** While a deal goes on: a line that has room for one amount. */
  [eFastCharge]: (): Terms => {
    const pack = quickGold[0]!;
    return { yuan: pack.yuan, goods: [gold(allOf(pack)), ...pack.goods] };
  },
  [eSubCard]: (): Terms => ({
    yuan: timesCard.yuan,
    goods: [gold(timesCard.gold)],
    later: timesCard.gold * timesCard.times,
    param: `${leastGold},${timesCard.times}`,
  }),
  [ePlay]: (): Terms => ({ yuan: pass.yuan, goods: [gold(pass.gold)] }),
  [eWinDouble]: (): Terms => withCards(doubleCards, EMagicFid.eFid_Win_Dbl_Card),
  [eWin]: (): Terms => withCards(protectCards, EMagicFid.eFid_Loss_Protection_Card),
};

export type Chance = keyof typeof TERMS;

/** The lists of some chances have numbers of their own. */
const LISTS: Partial<Record<Chance, number>> = {
  [eFastCharge]: eWinFirstFastCharge,
  [eDowngrade]: eFastChargeList,
};

type Pack = (typeof quickGold)[number];

const allOf = (pack: Pack) => pack.gold + pack.extra;

/** The cheapest pack with as much gold as a player has lost. */
const packFor = (loss: number) => quickGold.find((pack) => allOf(pack) >= loss) ?? quickGold.at(-1)!;

const withRecorders = ({ yuan, gold: count, extra, goods }: Pack): Terms => ({
  ...{ yuan, extra },
  goods: [gold(count), ...goods],
});

const withCards = ({ yuan, gold: count, cards }: typeof doubleCards, item: number): Terms => ({
  yuan,
  goods: [gold(count), amountOf(item, cards)],
});

export const chanceOf = (account: Account, id: number) =>
  chances.of(account).open.find((offer) => offer.id === id);

export function offerChance(player: Player, chance: Chance, loss = 0) {
  const { yuan, goods, extra = 0, later, param } = TERMS[chance](loss);
  const kept = chances.of(player.account);
  const offer: Offer = {
    id: ++kept.lastId,
    kind: eFastChargeList,
    fen: yuan * 100,
    goods,
    extra,
    times: 0,
    told: toldOfGold(goods[0]!.count + extra, chance, later),
  };
  kept.open = [...kept.open, offer].slice(-MOST_OPEN);
  player.save();
  player.send(RespChargeMenuItemListSchema, {
    reqType: LISTS[chance] ?? chance,
    menuItemList: [menuItem(player, offer)],
    param,
  });
}

/** The player has paid: what he was promised for later begins. */
export function takeChance(player: Player, { id, told }: Offer) {
  const kept = chances.of(player.account);
  kept.open = kept.open.filter((offer) => offer.id !== id);
  if (told.instMenu === ePlay) givePass(player, pass.gold);
  if (told.instMenu === eSubCard) giveTimesCard(player, timesCard);
  player.save();
}
