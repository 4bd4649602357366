import { EInviteRoomAction, ERoomPlayerActionType } from "../../src/wire/kinds";
import {
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../../src/wire/messages";
import { EDismissType } from "../../src/wire/rooms";
import { type Outcome as Answer, done, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import { SEATS } from "../table/deal";
import { newRobot } from "../table/robots/newRobot";
import { Table, type Means as TableMeans } from "../table/Table";
import type { Tables } from "../table/Tables";
import { act, type Change, comeBack, dropGone, enter, type News, setOnline } from "./act";
import { guestMessage, roomMessage } from "./messages";
import { noteStanding } from "./ownStandings";
import { patienceOf } from "./patience";
import { beginDeal, freeSeats, type Guest, guestOf, isReady, type Room, sitDown } from "./Room";
import { RoomHouse } from "./RoomHouse";

export interface Means extends TableMeans {
  players: Players;
  tables: Tables;
  /** A room has changed. */
  keep: (room: Room) => void;
  /** A room is no more. */
  forget: (room: Room) => void;
}

const { eLeaveRoomInGame, eSwitchSeat } = ERoomPlayerActionType;

/** A room with its guests: tells them what happens, deals the cards when they are ready, and ends when they stay away. */
export class OpenRoom {
  /** The one of the deal that is played, or was last. */
  table: Table | undefined;
  readonly house;
  private waitsFor: EDismissType | undefined;
  private stopWaiting = () => {};

  constructor(
    readonly room: Room,
    private readonly means: Means,
  ) {
    this.house = new RoomHouse(this);
    this.stir();
  }

  enter(player: Player): Answer | undefined {
    const outcome = enter(this.room, player.id);
    if (typeof outcome === "string") return refused(outcome);
    this.means.tables.resume(player);
    this.show(player);
    this.change(outcome);
    return undefined;
  }

  /** A guest who has been elsewhere is in the room again, if it still plays or may begin anew. */
  comeBack(player: Player): boolean {
    const guest = guestOf(this.room, player.id);
    if (!guest || (freeSeats(this.room).length && this.leaveIfOver(player))) return false;
    this.show(player);
    if (this.room.stage === "over") player.send(RspGDBuddyRoomDismissInfoSchema, this.endMessage());
    this.change(comeBack(guest));
    return true;
  }

  /** A seat where all is played holds nobody back who wants to be elsewhere. */
  leaveIfOver(player: Player): boolean {
    const isOver = this.room.stage === "over";
    if (isOver) this.act(player, EInviteRoomAction.eLeaveRoom, "");
    return isOver;
  }

  setOnline(player: Player, isOnline: boolean) {
    const guest = guestOf(this.room, player.id);
    const change = guest && setOnline(guest, isOnline);
    if (change?.news.length) this.change(change);
  }

  act(player: Player, action: EInviteRoomAction, data: string): Answer {
    const outcome = act(this.room, player.id, action, data, () => newRobot(this.heads, this.means));
    if (typeof outcome === "string") return refused(outcome);
    this.change(outcome);
    return done();
  }

  show(player: Player) {
    player.send(RspGDBuddyRoomInfoSchema, roomMessage(this.room, player.id, this.accountOf));
  }

  /** Whoever does something keeps the room open. Only the time for an absent master runs on. */
  stir() {
    const patience = patienceOf(this.room);
    if (patience?.end === EDismissType.eMasterAway && this.waitsFor === patience.end) return;
    this.stopWaiting();
    this.waitsFor = patience?.end;
    if (patience) this.stopWaiting = this.means.clock.after(patience.time, () => this.end(patience.end));
  }

  /** Goes on from a deal that is over, or can't be finished. */
  afterDeal() {
    this.change(dropGone(this.room));
    if (this.room.stage === "over") this.announceEnd(EDismissType.ePlayedOut);
  }

  readonly accountOf = (guest: Guest) => guest.robot ?? this.playerOf(guest)?.account;

  /** Nobody is behind a robot. */
  private playerOf({ id, robot }: Guest): Player | undefined {
    return robot ? undefined : this.means.players.get(id);
  }

  /** Tells everybody what came of something, and what follows from it. */
  private change({ news, end, deals }: Change) {
    this.means.keep(this.room);
    for (const one of news) this.tell(one);
    if (news.some(({ action }) => action === eSwitchSeat)) this.showAll();

    if (end !== undefined) this.end(end);
    else if (!this.players.length) this.end(EDismissType.ePlayedOut);
    else if ((deals || isReady(this.room)) && this.players.every(this.isFree)) this.deal();
    else this.stir();
  }

  /** Whoever is somewhere else would be led here by it. */
  private showAll() {
    for (const player of this.players) {
      if (guestOf(this.room, player.id)?.presence !== "left") this.show(player);
    }
  }

  /** Who has just lost his seat hears it too. */
  private tell({ action, guest, to }: News) {
    if (action === eLeaveRoomInGame) this.table?.trust(guest.seat, true);
    const message = {
      action,
      seatNo: guest.seat + 1,
      userID: guest.id,
      roomPlayer: guestMessage(this.room, guest, this.accountOf(guest)),
    };
    for (const hearer of to ? [to] : new Set([...this.room.guests, guest])) {
      this.playerOf(hearer)?.send(RspGDBuddyRoomPlayerSchema, message);
    }
  }

  /** Nobody plays at two tables. */
  private readonly isFree = (player: Player) => !this.means.tables.find(player);

  private deal() {
    const { room, means } = this;
    const sitters = beginDeal(room).map((guest) => {
      const player = this.playerOf(guest);
      return { account: guest.robot ?? player!.account, player };
    });
    this.table = new Table(this.house, means, sitters, room.match);
    means.tables.deal(this.table, sitters);
    sitDown(room, SEATS.map(this.table.idOf));
    means.keep(room);
  }

  private end(type: EDismissType) {
    this.stopWaiting();
    if (this.table && !this.table.isOver) {
      this.table.stop();
      this.means.tables.leave(this.table);
    }
    if (type !== EDismissType.ePlayedOut) this.announceEnd(type);
    this.means.forget(this.room);
  }

  private announceEnd(type: EDismissType) {
    const { room } = this;
    const message = this.endMessage(type);
    for (const player of this.players) {
      if (room.stage !== "over" || type === EDismissType.ePlayedOut) noteStanding(player, room);
      player.send(RspGDBuddyRoomDismissInfoSchema, message);
    }
  }

  private endMessage(dismissType: EDismissType = EDismissType.ePlayedOut) {
    const { room } = this;
    const roomPlayers = room.guests.map((guest) => guestMessage(room, guest, this.accountOf(guest)));
    return { dismissType, masterUserId: room.master, roomPlayers };
  }

  private get players(): Player[] {
    return this.room.guests.flatMap((guest) => this.playerOf(guest) ?? []);
  }

  private get heads() {
    return this.room.guests.map((guest) => this.accountOf(guest)?.icon);
  }
}
