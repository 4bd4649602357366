import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import {
  GameZoneMandateMsgSchema,
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  type GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
} from "../../src/wire/messages";
import { EAfterDoubling, EMandateType, ENoticeType } from "../../src/wire/table";
import type { Account } from "../accounts/Account";
import type { Clock } from "../Clock";
import { lesson } from "../players/lesson";
import type { Random } from "../random";
import type { Store } from "../store/Store";
import { lend, remember } from "../store/undo";
import {
  changeSeats,
  climb,
  type Deal,
  double,
  type Gift,
  give,
  mustMove,
  newSeries,
  type Phase,
  partnerOf,
  play,
  SEATS,
  type Seat,
  type Series,
  startDeal,
  type Turn,
  viewOf,
  without,
} from "./deal";
import type { House } from "./House";
import { openDealOf, openDealsIn } from "./OpenDeal";
import { overMessage } from "./overMessage";
import type { Manners } from "./pace";
import { playMessage } from "./playMessage";
import { choosePlay } from "./robots/choosePlay";
import { pay, payBack, type Sitter, type Use } from "./Sitter";
import { settleMessage } from "./settleMessage";
import { resumeMessage, startMessage } from "./startMessage";
import { statusOf } from "./status";
import { Timekeeper } from "./Timekeeper";
import { note, type Transcript } from "./Transcript";
import type { Spectator, Viewer } from "./Viewer";

/** What every table needs of the server. */
export interface Means {
  clock: Clock;
  random: Random;
  manners: Manners;
  store: Store;
  /** Lets robots say what they think of a play. */
  react: (table: Table, turn: Turn) => void;
}

const AFTER_DOUBLING: Partial<Record<Phase, number>> = {
  tribute: EAfterDoubling.eTribute,
  play: EAfterDoubling.ePlay,
};

/** Four players and their deals. It takes their moves and tells everybody what came of them. */
export class Table {
  /** Tells clients apart which deal a message is about. */
  playId = 0;
  deal!: Deal;
  transcript!: Transcript;
  readonly timekeeper: Timekeeper;

  constructor(
    readonly house: House,
    private readonly means: Means,
    public sitters: readonly Sitter[] = [],
    public series: Series = newSeries(house.rules, means.random),
  ) {
    this.timekeeper = new Timekeeper(this, means);
  }

  get isOver(): boolean {
    return this.deal.phase === "over";
  }

  get isLesson(): boolean {
    return !!this.deal.script;
  }

  /** What the deal costs each player. */
  get tax(): number {
    return this.isLesson ? 0 : this.house.tax;
  }

  readonly idOf = (seat: Seat): number => this.sitters[seat]!.account.id;

  /** Deals the cards for another game, for which everybody pays the tax. */
  start(
    playId: number,
    sitters: readonly Sitter[],
    deal = startDeal(this.series, this.house.doubling, this.means.random),
  ) {
    remember(this);
    this.playId = playId;
    this.deal = deal;
    this.transcript = { begun: this.means.clock.now(), messages: [] };
    this.sitters = this.deal.trump ? changeSeats(sitters, this.deal.trump) : sitters;
    for (const sitter of this.sitters) {
      Object.assign(sitter, { trusts: false, isAway: false, records: false, doublesWin: false });
      pay(sitter, -this.tax);
    }
    this.tellAll(GuandanGameStartMsgSchema, (seenBy) => startMessage(this, seenBy));
    this.timekeeper.begin();
  }

  /** Goes on with a deal that the server's end has interrupted. */
  takeUp(playId: number) {
    this.playId = playId;
    this.house.stir?.(this);
    this.timekeeper.takeUp();
  }

  /** Takes a deal back that its player doesn't want any more, if he has seen nothing of it or only learns. */
  callOff(): boolean {
    if (this.timekeeper.isSeen && !this.isLesson) return false;
    this.payBack();
    return true;
  }

  /** A deal that can't go on has cost nobody anything. */
  breakOff() {
    this.payBack();
    this.house.breakOff(this.sitters.flatMap(({ player }) => player ?? []));
  }

  private payBack() {
    for (const sitter of this.sitters) payBack(sitter, this.tax);
    this.stop();
  }

  /** Nobody plays here any more. */
  stop() {
    remember(this);
    this.timekeeper.stop();
    openDealsIn(this.means.store).delete(this.playId);
    this.playId = 0;
  }

  /** The player's client shows the deal. If clocks have begun to run without him he hears where it stands. */
  ready(seat: Seat) {
    if (this.timekeeper.isLate(seat) && !this.isLesson) this.resume(seat);
    else this.timekeeper.ready(seat);
  }

  /** The last to decide ends the doubling. */
  double(seat: Seat, wants: boolean) {
    this.rememberDeal();
    const { playId, deal, house, sitters } = this;
    const yes = wants && house.mayDouble(sitters[seat]!.account);
    if (!double(deal, seat, yes)) return;
    this.tellAll(GuandanNoticeSchema, () => ({
      playId,
      userId: this.idOf(seat),
      type: yes ? ENoticeType.eDouble : ENoticeType.eNoDouble,
      exParam: AFTER_DOUBLING[deal.phase],
    }));
    this.timekeeper.moved(seat);
  }

  /** Pays tribute, or returns a card for it. False for a card that the player may not give. */
  give(seat: Seat, card: number): boolean {
    this.rememberDeal();
    const { playId, deal } = this;
    const type = statusOf[deal.phase];
    const gifts = give(deal, seat, card);
    if (!gifts) return false;
    this.tellAll(GuandanTributeSchema, () => ({ playId, userId: this.idOf(seat), type, card }));
    if (gifts.length) this.exchange(gifts);
    this.timekeeper.moved(seat);
    return true;
  }

  /** Plays cards, or passes with none. Who tries what he may not passes, or has the server lead for him. */
  play(seat: Seat, cards: readonly number[]) {
    const { deal } = this;
    if (deal.phase !== "play" || deal.turn !== seat) return;
    this.rememberDeal();
    const turn =
      play(deal, seat, cards) ?? play(deal, seat, []) ?? play(deal, seat, choosePlay(viewOf(deal, seat)))!;
    this.tellAll(GuandanPlayCardSchema, (seenBy) => playMessage(this, turn, seenBy));
    if (turn.place && !this.isOver) this.showHand(partnerOf(seat), seat);
    if (this.isLesson) this.endLesson();
    else if (this.isOver) this.finish();
    else this.means.react(this, turn);
    this.timekeeper.moved(seat);
  }

  /** From now on the server plays for a player, or he does so himself again. */
  trust(seat: Seat, trusts: boolean) {
    const sitter = this.sitters[seat]!;
    remember(sitter);
    sitter.trusts = trusts;
    const type = trusts ? EMandateType.eOn : EMandateType.eOff;
    sitter.player?.send(GameZoneMandateMsgSchema, { type, userId: this.idOf(seat), playId: this.playId });
    this.timekeeper.setAlarm(seat);
    this.keep();
  }

  /** The player has cards at another table. */
  callAway(seat: Seat) {
    const sitter = this.sitters[seat]!;
    remember(sitter);
    sitter.isAway = true;
    this.trust(seat, true);
  }

  /** The player has gone for good. */
  replace(seat: Seat, robot: Account) {
    const sitter = this.sitters[seat]!;
    remember(sitter);
    Object.assign(sitter, { account: robot, player: undefined });
    this.timekeeper.ready(seat);
    this.timekeeper.setAlarm(seat);
    this.keep();
  }

  /** What a player has used works until the deal is over, however often he comes back. */
  use(seat: Seat, item: Use) {
    const sitter = this.sitters[seat]!;
    remember(sitter);
    sitter[item] = true;
    this.keep();
  }

  /** Tells a player who comes back where the deal stands. He plays for himself again. */
  resume(seat: Seat) {
    const sitter = this.sitters[seat]!;
    remember(sitter);
    sitter.trusts = false;
    this.keep();
    this.timekeeper.told(seat);
    this.timekeeper.setAlarm(seat);
    sitter.player?.send(
      GuandanGameStartMsgSchema,
      resumeMessage(this, seat, this.timekeeper.secondsLeft(seat)),
    );
    if (this.deal.places[seat]) this.showHand(partnerOf(seat), seat);
  }

  /** Tells who begins to watch where the deal stands. */
  show(spectator: Spectator) {
    const [mover = 0] = mustMove(this.deal);
    const secondsLeft = this.timekeeper.secondsLeft(mover);
    spectator.send(GuandanGameStartMsgSchema, resumeMessage(this, "spectator", secondsLeft));
  }

  /** Shows a hand, sorted: to its player who asks for that, or to his partner who has finished. */
  showHand(seat: Seat, seenBy: Seat) {
    const { playId, deal, sitters } = this;
    const message = settleMessage(playId, this.idOf(seat), deal.hands[seat]!, deal);
    sitters[seenBy]!.player?.send(GuandanSettleCardSchema, message);
  }

  holds(seat: Seat, cards: Iterable<number>): boolean {
    return !!without(this.deal.hands[seat]!, [...cards]);
  }

  /** What a player does with his hand is seen by spectators, and by his partner who has finished. */
  tellOnlookers<Desc extends typeof GuandanSettleCardSchema | typeof GuandanSelectCardSchema>(
    seat: Seat,
    schema: Desc,
    fields: MessageInitShape<Desc>,
  ) {
    const { playId, deal, house, sitters } = this;
    const partner = partnerOf(seat);
    const finished = deal.places[partner] ? sitters[partner]!.player : undefined;
    for (const onlooker of [...(house.spectatorsOf?.(this) ?? []), finished]) {
      onlooker?.send(schema, { ...fields, playId, playUserId: this.idOf(seat) });
    }
  }

  private exchange(gifts: readonly Gift[]) {
    const { playId, deal } = this;
    this.tellAll(GuandanExchangerCardSchema, () => ({
      playId,
      nextPlayerUserId: deal.phase === "play" ? this.idOf(deal.turn) : 0,
      exchangerCard: gifts.map(({ from, to, card }) => ({
        fromUserId: this.idOf(from),
        toUserId: this.idOf(to),
        card,
      })),
    }));
  }

  /** With the last play. Nothing was at stake, and the client tells the end itself. */
  private endLesson() {
    if (!this.isOver) return;
    for (const { account, player } of this.sitters) {
      if (!player) continue;
      lesson.of(account).isDone = true;
      player.save();
    }
  }

  private finish() {
    remember(this);
    this.series = climb(this.series, this.deal);
    const payouts = this.house.payOut(this);
    const now = this.means.clock.now();
    this.tellAll(GuandanGameOverMsgSchema, () => overMessage(this, payouts, now));
    this.house.goOn(this, payouts);
  }

  /** Tells everybody of a change, each what he may know of it. It is stored first. */
  tellAll<Desc extends DescMessage>(schema: Desc, fieldsFor: (seenBy: Viewer) => MessageInitShape<Desc>) {
    this.rememberDeal();
    this.keep();
    this.house.stir?.(this);
    for (const seat of SEATS) this.sitters[seat]!.player?.send(schema, fieldsFor(seat));
    const open = fieldsFor("spectator");
    for (const spectator of this.house.spectatorsOf?.(this) ?? []) spectator.send(schema, open);
    note(this.transcript, schema, open);
  }

  /** It changes in place: when that fails, it is again what was stored before. */
  private rememberDeal() {
    lend(this, () => {
      const stored = openDealsIn(this.means.store).get(this.playId);
      if (stored) Object.assign(this, { deal: stored.deal, transcript: stored.transcript });
    });
  }

  /** The deal outlives the server until it is over. */
  private keep() {
    const openDeals = openDealsIn(this.means.store);
    if (this.isOver) openDeals.delete(this.playId);
    else openDeals.set(this.playId, openDealOf(this));
  }
}
