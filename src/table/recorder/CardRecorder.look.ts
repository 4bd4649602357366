import type { Card } from "../../cards/Card";
import { RANKS, SUITS } from "../../cards/cardLook";
import { currentDeal } from "../../cards/deal";
import { type Node, type PictureName, Sprite, sprite } from "../../engine";
import { ECardNumber } from "../../rules";
import type { KindCount } from "./unseenKinds";

const INK = "#4A2816";
const FAINT = "#3C4F47";

const MARKS: Partial<Record<ECardNumber, PictureName>> = {
  [ECardNumber.eLaizi]: "recorder/wild",
  [ECardNumber.eRedJoker]: "recorder/joker-red",
  [ECardNumber.eBlackJoker]: "recorder/joker-black",
};

/** There are eight of each rank at most. The cards' own figures need no painting when they change. */
const countPicture = (num: number): PictureName | undefined =>
  num > 1 ? RANKS[num] : num === 1 ? "recorder/count-1" : "recorder/count-0";

/** Writes a kind of cards and how many of it are left into a cell. */
export function showCount(cell: Node, { value, num }: KindCount) {
  const isLevel = value === ECardNumber.eRLevel;
  const sign = (name: string) => cell.child(name)!.get(Sprite)!;
  cell.get(Sprite)!.picture =
    num === 0 ? "recorder/cell-none" : isLevel ? "recorder/cell-level" : "recorder/cell";
  sign("lb_value").picture = MARKS[value] ?? RANKS[isLevel ? currentDeal().level : value];
  Object.assign(sign("lb_num"), { picture: countPicture(num), color: num === 0 ? FAINT : INK });
}

const CARD = { width: 32, height: 40 };
/** From card to card; long rows move together. */
const STEP = 24;
const ROOM = 456;

/** Lays out what a player has played. Only what is new is made. */
export function showPlayed(row: Node, cards: readonly Card[]) {
  if (row.children.length > cards.length) row.removeAllChildren();
  for (const card of cards.slice(row.children.length)) row.addChild(smallCard(card));
  const step = Math.min(STEP, ROOM / (cards.length - 1));
  for (const [i, card] of row.children.entries()) card.x = CARD.width / 2 + i * step;
}

/** Rank above suit, since the next card covers the rest. */
function smallCard({ num, suit, isLaizi }: Card): Node {
  const joker = MARKS[num];
  const look = SUITS[suit];
  return sprite("card", "recorder/card", { box: [0, 0, CARD.width, CARD.height] }, [
    joker && sprite("joker", joker, { box: [4, 4, 22, 19] }),
    look && sprite("num", RANKS[num]!, { box: [4, 2, 18, 21], color: look.color }),
    look && sprite("suit", isLaizi ? "recorder/wild" : look.small, { box: [5, 23, 15, 15], fit: "contain" }),
  ]);
}
