/*
 * Checks what a card shows and where it can be touched, without drawing anything. Most tests build
 * a `CardSprite` and read the pictures of its active parts through `shown`, so a part that was
 * hidden counts the same as one never made.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { startDeal } from "../../test/unit/deal";
import { newSession } from "../../test/unit/session";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { Sprite } from "../engine";
import { ECardSuit, ECardType } from "../rules";
import { ESortCardType } from "./arrangement";
import { Card } from "./Card";
import { CardSprite, ECardState } from "./CardSprite";
import { newCardLayout } from "./cardLayout";

// A `Card` fixes its level marks when it is made, so the deal has to start first. At level 2 both
// twos below are level cards, and the one of hearts is wild.
beforeEach(() => {
  newSession();
  startDeal({ level: 2 });
});

const WILD = 0x3d;
const SPADE_TWO = 0x4d;
const DIAMOND_TEN = 0x18;
const CLUB_FIVE = 0x23;
const RED_JOKER = 0x52;

/** The pictures on a card that are to be seen, by their places. */
const shown = ({ node }: CardSprite) =>
  Object.fromEntries(
    node.children.filter(({ active }) => active).map((part) => [part.name, part.get(Sprite)!.picture]),
  );

test("cards show their rank, their suit and what they are in this deal", () => {
  const ten = CardSprite.create(new Card(DIAMOND_TEN));
  // `toEqual` also proves that an ordinary card has no level or wild mark.
  expect(shown(ten)).toEqual({
    num: "cards/rank-10",
    suit_small: "cards/suit-diamond-small",
    suit_big: "cards/suit-diamond",
  });
  expect(ten.node.child("num")!.get(Sprite)!.color).toBe("#9B0000");
  expect(shown(CardSprite.create(new Card(SPADE_TWO)))).toHaveProperty("flag_level");
  expect(shown(CardSprite.create(new Card(RED_JOKER)))).toEqual({});
});

test("in the own hand each suit may have its own colour", () => {
  // Any index but 0 picks the four-coloured suits.
  const layout = { ...newCardLayout(), cardSuitIdx: 1 };
  expect(shown(CardSprite.create(new Card(DIAMOND_TEN), { layout }))).toMatchObject({
    suit_small: "cards/suit-diamond-blue-small",
    suit_big: "cards/suit-diamond-blue",
  });
});

test("a wild card shows what it stands for, until its group falls apart", () => {
  // `Object.assign` runs the setter, so the card stands for the five before the sprite reads it.
  const card = Object.assign(new Card(WILD), { laiziValue: CLUB_FIVE });
  const wild = CardSprite.create(card, { showSubstitute: true });
  // Number and colour come from the card it stands for, the big suit from the card itself. A wild
  // card has no small suit.
  expect(shown(wild)).toEqual({
    num: "cards/rank-5",
    suit_big: "cards/suit-heart",
    flag_laizi: "cards/mark-wild",
  });
  expect(wild.node.child("num")!.get(Sprite)!.color).toBe("#000000");
  wild.setCardSortInfo(ESortCardType.eInvalid);
  expect(card.changeValue).toBe(0);
});

test("a skin follows the shown suit, and the card is plain until it is there", async () => {
  let arrive = (_isThere: boolean) => {};
  // The promise is made here, so `arrive` already holds its resolver when the card asks for its
  // skin.
  vi.spyOn(Sprite.prototype, "setRemote").mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  const find = vi.spyOn(MultiCategoryResourceManager.instance, "getPictureUrl").mockResolvedValue("skin.png");
  const card = Object.assign(new Card(WILD), { laiziValue: CLUB_FIVE });
  const wild = CardSprite.create(card, { showSubstitute: true, pokerFrameId: 301 });
  expect(find).toHaveBeenCalledWith(301, ECardSuit.eClub);
  // Drawing the suits again while the skin is still loading must not lose the big suit, since the
  // plain face is still worn.
  wild.changeCardSuit(newCardLayout());
  expect(shown(wild)).toHaveProperty("suit_big");
  arrive(true);
  await vi.waitFor(() => expect(shown(wild)).not.toHaveProperty("suit_big"));
});

test("bombs are named, on the table only those that are larger than need be", () => {
  const card = CardSprite.create(new Card(DIAMOND_TEN));
  card.showBombCardTypeFlag(6);
  expect(shown(card).cardTypeFlag).toBe("cards/flag-bomb-6");
  // `showPlayBombFlag` only ever adds a name, so the earlier one has to go before its absence can
  // be checked.
  card.hideSortCardType();
  card.showPlayBombFlag(ECardType.eBOMB, ESortCardType.eBOMB_4, 4);
  expect(shown(card)).not.toHaveProperty("cardTypeFlag");
  // A consecutive bomb is named for its type, whatever its count.
  card.showPlayBombFlag(ECardType.eBOMB_S3, ESortCardType.eBOMB_S3, 12);
  expect(shown(card).cardTypeFlag).toBe("cards/flag-chain-3");
});

test("a selected card is covered, and remembers its state before", () => {
  const card = CardSprite.create(new Card(DIAMOND_TEN));
  card.setCardState(ECardState.eCardSelected);
  expect(shown(card)).toHaveProperty("cardGreyFlag");
  card.setCardState(ECardState.eCardNormal);
  expect(shown(card)).not.toHaveProperty("cardGreyFlag");
  // The last state is the one before the latest change: normal, selected, normal leaves selected.
  expect(card.getLastCardState()).toBe(ECardState.eCardSelected);
  // In a guided deal no state gets a cover. The card is back to normal by now, otherwise setting
  // the same state again would return early and change nothing.
  startDeal({ fresherFixed: true });
  card.setCardState(ECardState.eCardSelected);
  expect(shown(card)).not.toHaveProperty("cardGreyFlag");
});

test("only what its neighbours leave free takes a touch", () => {
  const card = CardSprite.create(new Card(DIAMOND_TEN));
  // Points count from the card's centre with y upwards, so -70 is near the lower edge.
  const hit = (x: number, y: number) => card.isContainsTouch({ position: { x, y } }, newCardLayout());
  card.row = 1;
  expect([hit(0, -70), hit(59, 0), hit(61, 0)]).toEqual([true, true, false]);
  card.isNearCard = true;
  expect(hit(59, 0)).toBe(false);
  // From the second row on only a strip at the top is free. No strip was set, so the layout's
  // vertical spacing is its height, and the centre is already covered.
  card.row = 2;
  expect([hit(0, 70), hit(0, 0)]).toEqual([true, false]);
});
