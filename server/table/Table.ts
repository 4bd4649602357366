import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import {
  GameZoneMandateMsgSchema,
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
} from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Clock } from "../Clock";
import type { Zone } from "../content/zones";
import type { Player } from "../players/Player";
import type { Random } from "../random";
import {
  changeSeats,
  climb,
  type Deal,
  double,
  give,
  type Match,
  mustMove,
  newMatch,
  partnerOf,
  play,
  SEATS,
  type Seat,
  settle,
  sideOf,
  startDeal,
  viewOf,
  winOf,
} from "./deal";
import { overMessage } from "./overMessage";
import { pace, type Waits } from "./pace";
import { playMessage } from "./playMessage";
import { chooseCards, chooseGift } from "./robots/choose";
import { playTypeRules } from "./rules";
import { settleMessage } from "./settleMessage";
import { resumeMessage, startMessage } from "./startMessage";
import { TurnClocks } from "./TurnClocks";

/** Who sits at a table. */
export interface Sitter {
  account: Account;
  /** Nobody behind a robot. */
  player?: Player;
  /** The server plays for him until he takes over again. */
  trusts?: boolean;
}

/** What a table needs of the server. */
export interface House {
  clock: Clock;
  random: Random;
  waits: Waits;
}

const NOTICE = { double: 3, decline: 4 };
const AFTER_DOUBLING: Partial<Record<Deal["phase"], number>> = { tribute: 1, play: 2 };
const GIFT: Partial<Record<Deal["phase"], number>> = { tribute: 1, return: 2 };
const TRUST = { on: 1, off: 2 };

const TIMES: Partial<Record<Deal["phase"], number>> = {
  doubling: pace.doubling,
  tribute: pace.tribute,
  return: pace.tribute,
  play: pace.play,
};

/** One robot in so many doubles. */
const BOLD = 5;

/** Four players and their match: it tells everybody what happens, keeps the time and plays for who doesn't. */
export class Table {
  playId = 0;
  match: Match;
  deal!: Deal;
  private readonly clocks: TurnClocks;
  /** Whose clients still show how the deal begins. */
  private readonly awaited = new Set<Seat>();
  private stopWaiting = () => {};

  constructor(
    readonly zone: Zone,
    public sitters: Sitter[],
    private readonly house: House,
  ) {
    this.match = newMatch(playTypeRules[zone.playType]!, house.random);
    this.clocks = new TurnClocks(house.clock);
  }

  get isOver(): boolean {
    return this.deal.phase === "over";
  }

  readonly idOf = (seat: Seat): number => this.sitters[seat]!.account.id;

  /** Deals the cards, for which everybody pays the tax. */
  start(playId: number) {
    const { zone, house } = this;
    this.playId = playId;
    for (const sitter of this.sitters) {
      sitter.trusts = false;
      pay(sitter, -zone.tax);
    }
    this.deal = startDeal(this.match, zone.doubling, house.random);
    if (this.deal.trump) this.sitters = changeSeats(this.sitters, this.deal.trump);
    this.tellAll(GuandanGameStartMsgSchema, (seat) => startMessage(this, seat));
    if (this.deal.phase === "doubling") this.goOn();
    else this.awaitPlayers();
  }

  /** The player's client shows the table: his time may run. */
  ready(seat: Seat) {
    if (this.awaited.delete(seat) && !this.awaited.size) this.begin();
  }

  double(seat: Seat, yes: boolean) {
    if (!double(this.deal, seat, yes)) return;
    this.clocks.stop(seat);
    this.tellAll(GuandanNoticeSchema, () => ({
      playId: this.playId,
      userId: this.idOf(seat),
      type: yes ? NOTICE.double : NOTICE.decline,
      exParam: AFTER_DOUBLING[this.deal.phase],
    }));
    if (this.deal.phase !== "doubling") this.awaitPlayers();
  }

  /** Pays tribute, or returns a card for it. False for a card that the player may not give. */
  give(seat: Seat, card: number): boolean {
    const { playId, deal, idOf } = this;
    const type = GIFT[deal.phase];
    const gifts = give(deal, seat, card);
    if (!gifts) return false;
    this.clocks.stop(seat);
    this.tellAll(GuandanTributeSchema, () => ({ playId, userId: idOf(seat), type, card }));
    if (gifts.length) {
      this.tellAll(GuandanExchangerCardSchema, () => ({
        playId,
        nextPlayerUserId: deal.phase === "play" ? idOf(deal.turn) : 0,
        exchangerCard: gifts.map(({ from, to, card }) => ({
          fromUserId: idOf(from),
          toUserId: idOf(to),
          card,
        })),
      }));
    }
    this.goOn();
    return true;
  }

  /** Plays cards, or passes with none. Who tries what he may not passes, or lets the server lead for him. */
  play(seat: Seat, cards: readonly number[]) {
    const { deal } = this;
    const turn =
      play(deal, seat, cards) ?? play(deal, seat, []) ?? play(deal, seat, chooseCards(viewOf(deal, seat)));
    if (!turn) return;
    this.clocks.stop(seat);
    this.tellAll(GuandanPlayCardSchema, (seenBy) => playMessage(this, turn, seenBy));
    if (turn.next === undefined) return this.finish();
    if (turn.place) this.showPartner(seat);
    this.goOn();
  }

  /** The server plays for a player, or he does so himself again. */
  trust(seat: Seat, trusts: boolean) {
    const sitter = this.sitters[seat]!;
    sitter.trusts = trusts;
    const type = trusts ? TRUST.on : TRUST.off;
    sitter.player?.send(GameZoneMandateMsgSchema, { type, userId: this.idOf(seat), playId: this.playId });
    if (this.clocks.isRunning(seat)) this.setAlarm(seat);
  }

  /** Tells a player who comes back where the deal stands. He plays for himself again. */
  resume(seat: Seat) {
    const sitter = this.sitters[seat]!;
    sitter.trusts = false;
    if (this.clocks.isRunning(seat)) this.setAlarm(seat);
    const [next = seat] = mustMove(this.deal);
    sitter.player?.send(GuandanGameStartMsgSchema, resumeMessage(this, seat, this.clocks.left(next)));
  }

  /** Sorts a player's hand for him. */
  arrange(seat: Seat) {
    this.sitters[seat]!.player?.send(GuandanSettleCardSchema, settleMessage(this, seat));
  }

  /** Who has finished looks at his partner's cards. */
  private showPartner(seat: Seat) {
    this.sitters[seat]!.player?.send(GuandanSettleCardSchema, settleMessage(this, partnerOf(seat)));
  }

  private awaitPlayers() {
    for (const seat of SEATS) if (this.sitters[seat]!.player) this.awaited.add(seat);
    this.stopWaiting = this.house.clock.after(pace.ready * 1000, () => this.begin());
  }

  private begin() {
    this.stopWaiting();
    this.awaited.clear();
    this.goOn();
  }

  /** Starts the clock of everybody who has to move now. */
  private goOn() {
    for (const seat of mustMove(this.deal)) {
      if (this.clocks.isRunning(seat)) continue;
      this.clocks.start(seat, TIMES[this.deal.phase]!);
      this.setAlarm(seat);
    }
  }

  private setAlarm(seat: Seat) {
    const { player, trusts } = this.sitters[seat]!;
    if (player && !trusts) {
      this.clocks.ring(seat, this.clocks.left(seat) + pace.grace, () => this.timeOut(seat));
    } else {
      this.clocks.ring(seat, this.pause("thinking"), () => this.moveFor(seat));
    }
  }

  private timeOut(seat: Seat) {
    if (this.deal.phase === "play") this.trust(seat, true);
    this.moveFor(seat);
  }

  /** What a robot does, and the server for a player. */
  private moveFor(seat: Seat) {
    const { deal, house } = this;
    if (deal.phase === "doubling")
      this.double(seat, !this.sitters[seat]!.player && house.random() < 1 / BOLD);
    else if (deal.phase === "play") this.play(seat, chooseCards(viewOf(deal, seat)));
    else this.give(seat, chooseGift(viewOf(deal, seat)));
  }

  private finish() {
    const { deal, zone, house, sitters } = this;
    const purses = sitters.map(({ account }) => account.gold);
    const changes = settle(deal, zone.pointBase * zone.multiple, purses);
    const { side } = winOf(deal);
    for (const seat of SEATS) {
      const { account, trusts } = sitters[seat]!;
      account.played += 1;
      account.won += Number(sideOf(seat) === side);
      account.first += Number(deal.places[seat] === 1);
      account.left += Number(!!trusts);
      pay(sitters[seat]!, changes[seat]!);
    }
    const { match, gained } = climb(this.match, deal);
    this.match = match;
    const nextLevel = match.levels[sideOf(match.finished[0] ?? 0)]!;
    this.tellAll(GuandanGameOverMsgSchema, () =>
      overMessage(this, changes, gained, nextLevel, house.clock.now()),
    );
  }

  private pause(kind: keyof Waits): number {
    const [shortest, longest] = this.house.waits[kind];
    return shortest + this.house.random() * (longest - shortest);
  }

  /** Tells every player; each may see something else of it. */
  private tellAll<Desc extends DescMessage>(schema: Desc, fieldsFor: (seat: Seat) => MessageInitShape<Desc>) {
    for (const seat of SEATS) this.sitters[seat]!.player?.send(schema, fieldsFor(seat));
  }
}

function pay({ account, player }: Sitter, gold: number) {
  account.gold += gold;
  player?.save();
}
