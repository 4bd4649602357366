import { create } from "@bufbuild/protobuf";
import { Card } from "../../cards/Card";
import type { CardSlot } from "../../cards/CardSlot";
import { EReviewMode } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import { bytesOf, type PlayCardData, playOf } from "../../cards/slots";
import { effectPoint, fromMiddle } from "../../common/effects/effectPoint";
import { putAt, putInto, putOver } from "../../common/game/putInto";
import type { Field } from "../../common/game/tablePlaces";
import { BasePlayer } from "../../common/players/BasePlayer";
import { RankIcon } from "../../common/players/RankIcon";
import { SeatDirection } from "../../common/players/SeatDirection";
import { kl } from "../../core/kl";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { type Box, Button, Layout, type PictureName, Sprite, stopTweens, tween } from "../../engine";
import { type CardByte, ECardType } from "../../rules";
import {
  type GDBuddyRoomPlayer,
  type GuandanOverPlayer,
  type GuandanSelectCard,
  type GuandanSettleCard,
  GuandanSettleCardSchema,
} from "../../wire/messages";
import { takeByValue } from "../hand/handColumns";
import { groupAll, loosen, tellColumns } from "../hand/handGroups";
import { PlayedCards } from "../seats/PlayedCards";
import { sayPlay } from "../seats/sayPlay";
import { DOUBLE_MARKS, TRIBUTE_MARKS } from "../seats/seatMarks";
import { groupsIn, selectedIn } from "./arrangement";
import { layHand, makeCard } from "./layHand";
import { WatchClock } from "./WatchClock";
import type { WatchedSeat } from "./watchPlaces";

const KANG_GONG_SECONDS = 3;
const LAST_PASS_SECONDS = 1;
const CARDS_COME_SECONDS = 0.3;

/** The room for a name, in characters. */
const NAME_LENGTH = 7;

/** The middle of the word that names a play lies so far above the lower edge of the cards. */
const TYPE_HEIGHT = 18;
const TYPE_SIZE = 0.8;

const TYPES: Partial<Record<number, PictureName>> = {
  [ECardType.eTHREE]: "replay/type-triple",
  [ECardType.ePAIRS]: "replay/type-pairs",
  [ECardType.eTHREES]: "replay/type-plate",
  [ECardType.eTHREE_PAIR]: "replay/type-full",
  [ECardType.eSEQ]: "replay/type-straight",
  [ECardType.eBOMB]: "replay/type-bomb",
  [ECardType.eFLUSH_BOMB]: "replay/type-flush",
  [ECardType.eROCKET_BOMB]: "replay/type-rocket",
  [ECardType.eBOMB_S2]: "replay/type-chain-2",
  [ECardType.eBOMB_S3]: "replay/type-chain-3",
  [ECardType.eBOMB_S4]: "replay/type-chain-4",
  [ECardType.eBOMB_S5]: "replay/type-chain-5",
  [ECardType.eBOMB_S6]: "replay/type-chain-6",
};

/** A seat of the watch table, whose hand lies open. */
export class WatchPlayer extends BasePlayer {
  cardSpriteArray: CardSlot[] = [];
  startData: GameStartData | undefined;
  userData: GameUserData | undefined;
  /** Who sits here in a friends' room, also before and after its deals. */
  roomPlayer: GDBuddyRoomPlayer | undefined;
  reviewMode: EReviewMode = EReviewMode.eUnknown;

  private size = 1;
  private field: Field | undefined;
  private word: Box | undefined;

  get userId() {
    return this.userData?.userId ?? this.roomPlayer?.userId ?? 0;
  }
  get seatId() {
    return this.userData?.seatId ?? this.roomPlayer?.seatNo ?? 0;
  }
  get gender() {
    return this.userData?.gender ?? 0;
  }
  get nickname() {
    const { startData, userData, roomPlayer } = this;
    return startData && userData ? startData.watchedNameOf(userData) : (roomPlayer?.nickname ?? "");
  }

  /** Makes the seat ready for another deal. Its guest stays. */
  clear() {
    this.startData = undefined;
    this.userData = undefined;
    this.handNode.removeAllChildren();
    this.cardSpriteArray = [];
    this.clearField();
    this.showReady(false);
    this.showRanking(0);
    this.showName("");
    this.part("name/bg", Button).interactable = false;
  }

  /** Shows a player as the record of his deal says. */
  onGameStart(start: GameStartData, reviewMode: EReviewMode) {
    const user = start.getUserDataByPos(this.playerPos);
    this.clear();
    if (!user) return;
    this.startData = start;
    this.userData = user;
    this.reviewMode = reviewMode;
    this.showName(this.nickname, user.vipGrade);
    this.showRanking(user.currRanking);
    this.showDirection(user.seatId);
    this.addCard(kl.CARD_UTILS.cardValuesToCards(user.card));
    this.part("name/bg", Button).interactable = true;
  }

  /** Somebody in a friends' room sits here, or nobody. */
  onBuddyRoomPlayer(guest: GDBuddyRoomPlayer | undefined) {
    // Who has played a deal may leave after it, and another take his seat.
    if (this.startData?.isOver && guest?.userId !== this.userData?.userId) this.clear();
    this.roomPlayer = guest;
    if (guest || !this.userData) this.showName(guest?.nickname ?? "", guest?.vipGrade);
    if (this.userData) return;
    this.showReady(guest?.readyStatus === 1);
    this.showDirection(guest?.seatNo ?? 0);
  }

  /** He waits for the next deal, and what is left of the last one goes. */
  onRoomReady(on: boolean) {
    if (on) this.clearField();
    this.showReady(on);
  }

  // The hand.

  addCard(cards: readonly Card[]) {
    for (const card of cards) {
      const slot = makeCard(card, this.playerPos);
      this.handNode.addChild(slot.node);
      this.cardSpriteArray.push(slot);
    }
    this.sortHandCardNodes();
  }

  removeCard(cards: readonly Card[], cardType = 0, maxNum = 0) {
    kl.CARD_UTILS.removeCards(cards, cardType, maxNum, this.cardSpriteArray);
    this.sortHandCardNodes();
  }

  /** From now on the hand is these cards. Those that are in it already stay where they are. */
  hold(cardValues: Iterable<CardByte>) {
    const wanted = [...cardValues];
    const kept = takeByValue(this.cardSpriteArray, wanted);
    const surplus = this.cardSpriteArray.filter((slot) => !kept.includes(slot));
    for (const { cardValue } of kept) wanted.splice(wanted.indexOf(cardValue), 1);
    this.removeCard(surplus.map((slot) => slot.getCard()));
    this.addCard(kl.CARD_UTILS.cardValuesToCards(wanted));
  }

  /** Lays the hand out again. The record knows it then, too. */
  sortHandCardNodes() {
    layHand(this.handNode, this.cardSpriteArray, this.playerPos);
    if (this.userData) this.userData.card = Uint8Array.from(bytesOf(this.cardSpriteArray));
  }

  /** The hand lies as its player has arranged it. */
  onGuandanSettleCard({ playCardTips }: GuandanSettleCard) {
    loosen(this.cardSpriteArray);
    groupAll(this.cardSpriteArray, groupsIn(playCardTips));
    this.sortHandCardNodes();
    this.select([]);
  }

  onGuandanSelectCard(selected: GuandanSelectCard) {
    this.select(selectedIn(this.cardSpriteArray, selected));
  }

  /** For another seat that is to lay the hand out in the same way. */
  buildGuandanSettleCard() {
    return create(GuandanSettleCardSchema, { playCardTips: tellColumns(this.cardSpriteArray) });
  }

  private select(slots: readonly CardSlot[]) {
    for (const slot of this.cardSpriteArray) slot.select(slots.includes(slot));
  }

  // What the player does.

  /** His turn begins. */
  readyPlayCard(seconds: number) {
    this.clearField();
    this.clock.show(seconds);
    this.placeMarks();
  }

  /** Shows a play or a pass. One that has been there before is neither heard nor laid down again. */
  showPlayCardResult(data: PlayCardData, isNew = true) {
    const play = playOf(data);
    this.clearField();
    if (isNew) sayPlay(play, this, this.startData);
    if (play.srcCards.length === 0) {
      this.showPassSprite(true);
      return;
    }
    this.played.layDown(play, this.userData?.pokerFrameId, isNew);
    this.nameCards(TYPES[play.cardType]);
    if (isNew) this.nameLater();
  }

  /** The end of the round takes the cards away, and a moment later the pass. */
  endRound() {
    this.removePlayCards();
    this.scheduleOnce(this.endPass, LAST_PASS_SECONDS);
  }
  private readonly endPass = () => this.showPassSprite(false);

  removePlayCards() {
    this.played.clear();
    this.at("cardType").active = false;
  }
  showPassSprite(on = false) {
    this.showMark("flag_pass", on ? "table/mark-pass" : undefined);
  }

  /** He has to choose a card to give away. */
  askForCard(state: number, seconds: number) {
    this.readyPlayCard(seconds);
    this.showMark("flag_jingonging", TRIBUTE_MARKS[state]);
  }

  /** He gives a card away: it lies before him until all cards change hands. */
  onTribute(cardValue: number) {
    const card = new Card(cardValue);
    this.clearField();
    this.removeCard([card]);
    this.played.showCards([card]);
  }

  /** A card has come from another player. */
  onTributecCompleted(cardValue: number) {
    const card = new Card(cardValue);
    this.addCard([card]);
    return this.cardSpriteArray.find((slot) => slot.getCard() === card)!;
  }

  /** He holds red jokers up and pays no tribute. */
  showKangGong(cardValue: number, count: number) {
    this.clearField();
    this.played.showCards(Array.from({ length: count }, () => new Card(cardValue)));
    this.nameCards("table/mark-resist");
    this.scheduleOnce(this.endKangGong, KANG_GONG_SECONDS);
  }
  private readonly endKangGong = () => this.removePlayCards();

  showDoubleStatus() {
    this.clearField();
    this.showMark("flag_double", DOUBLE_MARKS[this.userData?.doubleFlag ?? 0]);
  }

  /** The lead has passed on to him. */
  showJiefeng(on = true) {
    this.showMark("flagJiefeng", on ? "replay/mark-relay" : undefined);
  }

  showRanking(place: number) {
    if (this.userData) this.userData.currRanking = place;
    this.part("name/flagRank", RankIcon).updateRank(place, false, true);
    const eye = this.node.find(`name/btn_change_${this.playerPos}`);
    const mayTurn = !!this.startData?.isWatch || this.reviewMode === EReviewMode.eManualMode;
    if (eye) eye.active = mayTurn && place === 0;
  }

  showReady(on: boolean) {
    this.showMark("flag_ready", on ? "table/mark-ready" : undefined);
  }

  onGameOver({ result }: Pick<GuandanOverPlayer, "result">) {
    this.showRanking(result?.ranking ?? 0);
    this.clock.hide();
    this.showPassSprite(false);
    this.part("name/bg", Button).interactable = false;
  }

  /** What he has played, said or been asked for goes. */
  clearField() {
    this.removePlayCards();
    this.unschedule(this.endKangGong);
    this.unschedule(this.endPass);
    this.clock.hide();
    for (const mark of this.at("marks").children) mark.active = false;
  }

  // Where everything stands.

  takePlaces({ name, hand, play, word }: WatchedSeat, { size, plays }: { size: number; plays: number }) {
    this.size = size;
    putInto(this.at("name"), name, size);
    putOver(this.handNode, hand, size);
    this.played.lieIn(play, plays);
    this.field = play;
    this.word = word;
    this.placeMarks();
    this.placeWord();
    this.sortHandCardNodes();
  }

  // What effects look for.

  getPlayCardNodePos() {
    return fromMiddle(this.played.firstPlace);
  }
  getPlayedBox() {
    return fromMiddle(this.played.spread);
  }
  getHeadIcon() {
    return this.at("name");
  }
  getHeadIconPos() {
    return effectPoint(this.getHeadIcon());
  }

  get clock() {
    return this.part("marks/clock", WatchClock);
  }
  private get handNode() {
    return this.at("handCardNode");
  }
  get played() {
    return this.part("playCardNode", PlayedCards);
  }

  private showMark(name: string, picture: PictureName | undefined) {
    const mark = this.at(`marks/${name}`);
    mark.active = !!picture;
    if (picture) mark.get(Sprite)!.picture = picture;
    this.placeMarks();
  }

  /** A clock may have a word beside it. */
  private placeMarks() {
    const marks = this.at("marks");
    marks.get(Layout)!.apply();
    const place = this.cardSpriteArray.length > 0 ? this.field : this.word;
    if (place && marks.width > 0) putInto(marks, place, this.size);
  }

  private nameCards(picture: PictureName | undefined) {
    const type = this.at("cardType");
    stopTweens(type);
    type.opacity = 255;
    type.active = !!picture;
    if (picture) type.get(Sprite)!.picture = picture;
    this.placeWord();
  }

  /** A word on cards that are still coming would hang in the air. */
  private nameLater() {
    const type = this.at("cardType");
    type.opacity = 0;
    tween(type).delay(CARDS_COME_SECONDS).to(0.1, { opacity: 255 }).start();
  }

  /** On the lower part of the cards, below their ranks. */
  private placeWord() {
    const { x, y, width, height } = this.played.spread;
    if (height > 0)
      putAt(this.at("cardType"), x + width / 2, y + TYPE_HEIGHT * this.size, TYPE_SIZE * this.size);
  }

  /** A free seat has no plate. */
  private showName(content: string, vipGrade = 0) {
    this.at("name/bg").active = this.userId > 0;
    const name = this.part("name/user/lb_username", HorizontalScrollLabel);
    const width = name.updateContent({
      content,
      fontSize: 20,
      maskLength: NAME_LENGTH,
      isBold: true,
      hexColor: kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", this.userId),
    });
    name.node.x = -width / 2;
  }

  private showDirection(seatNo: number) {
    this.part("name/seat_direction", SeatDirection).init(seatNo);
  }
}
