import { ECardType, type Strength } from "../../src/rules";
import { remember } from "../store/undo";
import { type Deal, mustMove, nextInPlay, SEATS, type Seat, viewOf } from "./deal";
import { BEGINNING, within } from "./pace";
import { move } from "./robots/move";
import type { Means, Table } from "./Table";
import { TurnClocks } from "./TurnClocks";

/** A deal in which the server fails so often to make a move will not end any more. */
const MOST_FAILURES = 5;

/** So long a lesson waits for who has left it. */
const LESSON_MS = 60 * 60_000;

/** Keeps a table's time: waits for the clients, gives everybody his seconds, and moves for robots and for who lets them pass. */
export class Timekeeper {
  private readonly clocks: TurnClocks;
  /** Whose clients don't show the deal yet. */
  private awaited: readonly Seat[] = [];
  /** For whom the deal hasn't waited any longer, and who haven't heard yet how it stands. */
  private late: readonly Seat[] = [];
  private isNew = true;
  private stopWaiting = () => {};

  constructor(
    private readonly table: Table,
    private readonly means: Means,
  ) {
    this.clocks = new TurnClocks(means.clock);
  }

  /** The seconds that a clock shows: the player's own, or that of whom everybody waits for. */
  secondsLeft(seat: Seat): number {
    const { deal, house } = this.table;
    const movers = mustMove(deal);
    return this.clocks.left(movers.includes(seat) ? seat : movers[0]!) ?? house.seconds[deal.phase];
  }

  /** A new deal begins. */
  begin() {
    remember(this);
    this.isNew = true;
    this.late = [];
    this.awaitAll();
  }

  /** The players of an interrupted deal have time to come back, and then fresh clocks. */
  takeUp() {
    this.isNew = false;
    this.awaitAll();
  }

  private awaitAll() {
    this.awaited = SEATS.filter((seat) => this.table.sitters[seat]!.player);
    this.goOn();
  }

  /** A player's client shows the deal. */
  ready(seat: Seat) {
    if (!this.awaited.includes(seat)) return;
    remember(this);
    this.awaited = this.awaited.filter((other) => other !== seat);
    if (!this.awaited.length) this.goOn();
  }

  isLate(seat: Seat): boolean {
    return this.late.includes(seat);
  }

  /** A player has heard how the deal stands. */
  told(seat: Seat) {
    remember(this);
    this.late = this.late.filter((other) => other !== seat);
  }

  moved(seat: Seat) {
    this.clocks.stop(seat);
    this.goOn();
  }

  /** Whether a client has shown the deal already. */
  get isSeen(): boolean {
    const players = this.table.sitters.filter(({ player }) => player);
    return !this.isNew || this.awaited.length < players.length;
  }

  stop() {
    this.stopWaiting();
    for (const seat of SEATS) this.clocks.stop(seat);
  }

  /**
   * A player's clock rings when his time is up, a robot's when it seems to have thought enough. Nobody hurries who
   * learns, or where only players play.
   */
  setAlarm(seat: Seat) {
    const { player, trusts } = this.table.sitters[seat]!;
    const isPlayedFor = !player || trusts;
    const ring = (failures: number) => {
      if (failures > MOST_FAILURES) this.table.breakOff();
      else if (isPlayedFor) this.moveFor(seat);
      else this.timeOut(seat);
    };
    if (isPlayedFor) this.clocks.setAlarm(seat, ring, this.pauseOf(seat));
    else if (this.table.house.standsIn && !this.table.isLesson) this.clocks.setAlarm(seat, ring);
    else this.clocks.silence(seat);
  }

  private pauseOf(seat: Seat): number {
    const { manners, random } = this.means;
    const thinking = within(manners.thinking, random);
    return answersGreatBomb(this.table.deal, seat) ? thinking + within(manners.marvelling, random) : thinking;
  }

  /** Starts the clock of everybody who has to move. Only doubling doesn't wait for the clients. */
  private goOn() {
    remember(this);
    const { deal, house } = this.table;
    this.stopWaiting();
    if (this.awaited.length && deal.phase !== "doubling") {
      this.stopWaiting = this.means.clock.after(BEGINNING * 1000, () => {
        remember(this);
        this.late = this.awaited;
        this.awaited = [];
        this.goOn();
      });
      return;
    }
    if (this.table.isLesson && !this.table.isOver) this.awaitLearner();
    for (const seat of mustMove(deal)) {
      if (this.clocks.isRunning(seat)) continue;
      this.clocks.start(seat, house.seconds[deal.phase]);
      this.setAlarm(seat);
    }
  }

  /** He has all the time that he wants, as long as he is there. */
  private awaitLearner() {
    this.stopWaiting = this.means.clock.after(LESSON_MS, () => {
      remember(this);
      if (this.table.sitters.some(({ player }) => player?.channel)) this.awaitLearner();
      else this.table.callOff();
    });
  }

  /** From a missed turn on the server plays for a player. */
  private timeOut(seat: Seat) {
    if (this.table.deal.phase === "play") this.table.trust(seat, true);
    this.moveFor(seat);
  }

  /** Nobody doubles without having said so. */
  private moveFor(seat: Seat) {
    const { table, means } = this;
    const view = viewOf(table.deal, seat);
    if (view.phase === "doubling" && table.sitters[seat]!.player) table.double(seat, false);
    else move(view, table, means.random);
  }
}

const MANY_CARDS = 6;

/** Whether it has just been played, and this is the first who may beat it. */
const answersGreatBomb = (deal: Deal, seat: Seat) =>
  !!deal.top && isGreat(deal.top.play) && nextInPlay(deal, deal.top.seat) === seat;

const isGreat = ({ type, size }: Strength) =>
  type >= ECardType.eROCKET_BOMB || (type === ECardType.eBOMB && size >= MANY_CARDS);
