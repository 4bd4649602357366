import { kl } from "../core/kl";
import { wear } from "../core/wear";
import { Node, type PictureName, type PlaceBox, type Point, type Size, Sprite } from "../engine";
import { ECardType, SMALLEST_BOMB } from "../rules";
import type { Values } from "../wire/values";
import { cardTypeToSortType, ESortCardType, isLoose } from "./arrangement";
import type { Card } from "./Card";
import { CardSlot } from "./CardSlot";
import { ConsecBombsCardTools } from "./ConsecBombsCardTools";
import { BIG_CARDS, type CardLayout } from "./cardLayout";
import { FACES, FLAGS, FOUR_COLOURS, LETTERS, PARTS, type Part, RANKS, SUITS } from "./cardLook";
import { ECardLayout } from "./GameEnums";

export const ECardState = {
  eCardNormal: 1,
  eCardSelected: 2,
  /** Being dealt. */
  eCardDistribute: 3,
  /** Under a finger that is still down. */
  eCardSelecting: 4,
  eCardDisable: 5,
  /** Still shown to its new owner, before it comes to its place in his hand. */
  eCardArriving: 6,
} as const;
export type ECardState = Values<typeof ECardState>;

/** What lies over a card in each state. A disabled one is only a little darker. */
const COVERS: Partial<Record<ECardState, { picture: PictureName; color?: string; opacity: number }>> = {
  [ECardState.eCardSelecting]: { picture: "cards/cover", opacity: 255 },
  [ECardState.eCardSelected]: { picture: "cards/cover", opacity: 255 },
  [ECardState.eCardDisable]: { picture: "cards/face", color: "#0A4A3C", opacity: 61 },
  [ECardState.eCardArriving]: { picture: "cards/face", color: "#0A4A3C", opacity: 140 },
};

const PART_NAMES = Object.keys(PARTS);
/** What tells a card of which only the upper edge shows. */
const IN_STRIP: readonly Part[] = ["num", "suit_small", "flag_level"];
/** The star where it has no room beside the suit: over that, where the suits of level cards leave a corner free. */
const SMALL_STAR = { top: 3, size: 20 };
/** Between what a card shows and the next one. */
const GAP = 2;
type Sides = [left: number, top: number, width: number, height: number];

export interface CardLook {
  /** 1 is the size of a card in the own hand. */
  size?: number;
  /** What the card wears, 0 for the plain face. */
  pokerFrameId?: number;
  /** A wild card shows what it stands for. */
  showSubstitute?: boolean;
  /** The own hand's letters. */
  layout?: CardLayout;
}

/** Shows a card; in a hand it is the slot as well. */
export class CardSprite extends CardSlot {
  /** The size of cards that lie on the table. */
  static readonly SMALL = 0.8;

  clickState: ECardState = ECardState.eCardNormal;
  lastCardState: ECardState = ECardState.eCardNormal;
  /** The card is in the hand's last column. */
  isLastCol = false;
  /** A card of the next column covers the right part. */
  isNearCard = false;
  /** How much of it shows above the card that covers it, and how much its letters have to shrink for that. */
  strip = 0;
  pokerFrameId = 0;

  private letters: Partial<Record<Part, PlaceBox>> = {};
  private squeeze = 1;
  /** How much of its width the next card leaves free. */
  private freeWidth: number = ECardLayout.eCardWidth;
  private suits = SUITS;
  /** The suit that a skin shows: that of the card for which a wild one stands. */
  private shownSuit: number = 0;

  /** Makes a node with the card. */
  static create(card: Card, { size = 1, pokerFrameId, showSubstitute, layout }: CardLook = {}): CardSprite {
    const node = new Node();
    node.setSize(ECardLayout.eCardWidth * size, ECardLayout.eCardHeight * size);
    node.add(Sprite);
    const sprite = node.add(CardSprite);
    sprite.initByCard(card, pokerFrameId, showSubstitute, layout);
    return sprite;
  }

  initByCard(card: Card, pokerFrameId = 0, showSubstitute = false, layout?: CardLayout): void {
    this.card = card;
    this.shownSuit = showSubstitute ? card.changeSuit : card.suit;
    this.node.name = card.name;
    this.changeCardSuit(layout);
    if (this.isSuited) {
      const num = showSubstitute ? card.changeNum : card.num;
      this.showPart("num", RANKS[num], SUITS[this.shownSuit]?.color);
      this.showPart("flag_level", card.isLevelCard && !card.isLaizi ? "cards/mark-level" : undefined);
      this.showPart("flag_laizi", card.isLaizi ? "cards/mark-wild" : undefined);
    }
    this.dress(pokerFrameId);
  }

  /** Draws the suits, in the own hand as its layout says. */
  changeCardSuit(layout?: CardLayout): void {
    if (layout) {
      this.letters = layout.cardSizeIdx === BIG_CARDS ? LETTERS.big : LETTERS.normal;
      this.suits = layout.cardSuitIdx === 0 ? SUITS : FOUR_COLOURS;
    }
    const suit = this.suits[this.card.suit];
    if (!suit) return;
    this.showPart("suit_small", this.card.isLaizi ? undefined : suit.small);
    this.showPart("suit_big", this.node.get(Sprite)!.picture ? suit.big : undefined);
    this.replace("num");
  }

  /** For a screen of another shape. */
  resize(size: number): void {
    this.node.setSize(ECardLayout.eCardWidth * size, ECardLayout.eCardHeight * size);
    for (const name of PART_NAMES) this.replace(name as Part);
  }

  /** Jokers keep their faces. */
  override setStrip(strip: number, usual: number): void {
    const isCovered = this.row > 1 && this.isSuited;
    const squeeze = isCovered ? Math.min(1, strip / usual) : 1;
    this.strip = strip;
    if (squeeze === this.squeeze) return;
    this.squeeze = squeeze;
    for (const name of IN_STRIP) this.replace(name);
  }

  /** Its suit, a level card's star and the name of its group fit into the part that the next card leaves free. */
  fitWidth(part: number): void {
    this.freeWidth = part * ECardLayout.eCardWidth;
    for (const name of ["suit_small", "flag_level", "cardTypeFlag"] as const) this.replace(name);
  }

  override setCardSortInfo(cardType: ESortCardType, maxNum = 0, key = 0, pokerCnt = 0): void {
    super.setCardSortInfo(cardType, maxNum, key, pokerCnt);
    this.showCardTypeFlag(ESortCardType.eInvalid);
    this.showSeqBombHookFlag(false);
  }

  get cardState() {
    return this.clickState;
  }
  get isEnable() {
    return this.clickState !== ECardState.eCardDisable;
  }
  getLastCardState(): ECardState {
    return this.lastCardState;
  }
  setCardState(state: ECardState): void {
    if (state === this.clickState) return;
    this.lastCardState = this.clickState;
    this.clickState = state;
    const isGuide = kl.DATACENTER.GAME_DATA.startData?.isGuide;
    const cover = isGuide ? undefined : COVERS[state];
    this.showPart("cardGreyFlag", cover?.picture, cover?.color);
    if (cover) this.node.child("cardGreyFlag")!.opacity = cover.opacity;
  }

  override select(on: boolean): void {
    this.setCardState(on ? ECardState.eCardSelected : ECardState.eCardNormal);
  }

  /** Whether a point of the screen lies on the part of the card that its neighbours leave free. */
  isContainsTouch({ position }: { position: Point }, layout: CardLayout): boolean {
    if (this.clickState === ECardState.eCardDistribute) return false;
    const { x, y } = this.node.toLocal(position);
    const right = x + this.node.width / 2;
    const down = this.node.height / 2 - y;
    const { width, height } = this.freeSize(layout);
    return right >= 0 && right <= width && down >= 0 && down <= height;
  }

  /** How much of the card, from its upper left corner, its neighbours leave free. */
  freeSize({ cardWidth, cardHeight, cardHorizSpacing, cardVertSpacing }: CardLayout): Size {
    return {
      width: this.isNearCard ? cardHorizSpacing : cardWidth,
      height: this.row > 1 ? this.strip || cardVertSpacing : cardHeight,
    };
  }

  /** Names the arranged group that begins with this card. */
  showCardTypeFlag(type: ESortCardType): void {
    this.showPart("cardTypeFlag", FLAGS[type]);
  }
  hideSortCardType(): void {
    this.showPart("cardTypeFlag", undefined);
  }
  /** Names a bomb on the table, the last card of which this is; the smallest ones need no name. */
  showPlayBombFlag(type: ECardType, sortType: ESortCardType, cardCount: number): void {
    const isNamed =
      type === ECardType.eBOMB ? cardCount > SMALLEST_BOMB : ConsecBombsCardTools.isSeqBomb(type);
    if (isNamed) this.showCardTypeFlag(sortType);
  }
  /** Names a column of loose cards that is a bomb. */
  showBombCardTypeFlag(cardCount: number): void {
    if (isLoose(this) && this.isSuited) this.showCardTypeFlag(cardTypeToSortType(ECardType.eBOMB, cardCount));
  }
  /** Marks the other columns of a consecutive bomb. */
  showSeqBombHookFlag(on: boolean): void {
    this.showPart("flag_hook", on ? "buttons/check-on" : undefined);
  }

  private get isSuited() {
    return !(this.card.num in FACES);
  }

  /** The picture that a card wears has its own big suit. */
  private async dress(pokerFrameId: number) {
    if (pokerFrameId > 0 && pokerFrameId === this.pokerFrameId) return;
    const { suit, num } = this.card;
    const face = this.node.get(Sprite)!;
    this.pokerFrameId = pokerFrameId;
    face.picture = FACES[num] ?? "cards/face";
    this.showPart("suit_big", this.suits[suit]?.big);
    const worn = await wear(face, pokerFrameId, this.isSuited ? this.shownSuit : num);
    if (worn === "picture") this.showPart("suit_big", undefined);
    else if (!worn && this.pokerFrameId === pokerFrameId) this.pokerFrameId = 0;
  }

  /** Parts are made when they are first needed, and hidden without a picture. */
  private showPart(name: Part, picture: PictureName | undefined, color = "#FFFFFF") {
    let part = this.node.child(name);
    if (part) part.active = !!picture;
    if (!picture || !this.isValid) return;
    if (!part) {
      const order = PART_NAMES.indexOf(name);
      const below = this.node.children.filter((other) => PART_NAMES.indexOf(other.name) < order);
      part = this.node.addChild(new Node(name), below.length);
      part.add(Sprite, { fit: "contain" });
    }
    this.place(part, name);
    Object.assign(part.get(Sprite)!, { picture, color });
  }

  private replace(name: Part) {
    const part = this.node.child(name);
    if (part) this.place(part, name);
  }

  private place(part: Node, name: Part) {
    const by = IN_STRIP.includes(name) ? this.squeeze : 1;
    const sides = (this.letters[name] ?? PARTS[name]).map((side) => side * by) as Sides;
    const [left, top, width, height] = this.fit(name, sides);
    const size = this.node.width / ECardLayout.eCardWidth;
    const x = left + (width - ECardLayout.eCardWidth) / 2;
    const y = (ECardLayout.eCardHeight - height) / 2 - top;
    part.setSize(width * size, height * size);
    part.setPosition(x * size, y * size);
  }

  /** What has no room beside the number lies wholly under the next card. */
  private fit(name: Part, [left, top, width, height]: Sides): Sides {
    const end = this.freeWidth - GAP;
    if (name === "cardTypeFlag") return [left, top, Math.min(width, end - left), height];
    const [numLeft, , numWidth] = this.letters.num ?? PARTS.num;
    const numEnd = (numLeft + numWidth) * this.squeeze;
    if (name === "suit_small") {
      const x = Math.max(numEnd, Math.min(left, end - width));
      const isTold = end - x >= width / 3;
      return isTold ? [x, top, Math.min(width, end - x), height] : [this.freeWidth, top, width, height];
    }
    if (name !== "flag_level" || left + width <= end) return [left, top, width, height];
    const size = SMALL_STAR.size * this.squeeze;
    const x = end - size < numEnd ? this.freeWidth : end - size;
    return [x, SMALL_STAR.top * this.squeeze, size, size];
  }
}
