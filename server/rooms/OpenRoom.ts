import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import {
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
  RspGDBuddyRoomStandingStaticsSchema,
} from "../../src/wire/messages";
import { EDismissType, EInviteRoomAction, ERoomPlayerActionType } from "../../src/wire/rooms";
import { done, type Outcome, refused } from "../answers/outcome";
import type { Games } from "../games/Games";
import type { Player } from "../players/Player";
import { secretNumber } from "../store/secretNumber";
import { remember } from "../store/undo";
import { SEATS } from "../table/deal";
import { newRobot, robotOf } from "../table/robots/robotOf";
import { Table } from "../table/Table";
import type { HouseMeans } from "../table/Tables";
import {
  act,
  type Change,
  comeBack,
  dropGone,
  enter,
  heirOf,
  mayWatch,
  type News,
  replaceLeavers,
  setOnline,
} from "./act";
import { attendanceOf } from "./Invitations";
import { logOf } from "./logOf";
import { duplicateMessage, guestMessage, roomMessage } from "./messages";
import { noteStanding } from "./ownStandings";
import { patienceOf } from "./patience";
import {
  beginDeal,
  freeSeats,
  type Guest,
  guestOf,
  guestsAt,
  isDuplicate,
  isReady,
  type Room,
  sitDown,
  stageOf,
  tableNoOf,
  tableOf,
} from "./Room";
import { RoomHouse } from "./RoomHouse";
import { sameDeal } from "./sameDeals";

export interface Means extends HouseMeans {
  games: Games;
  /** Who gets a room may change it. */
  lend: (room: Room) => Room;
  /** A room has changed. */
  keep: (room: Room) => void;
  /** A room is no more. */
  forget: (room: Room) => void;
}

const { eEndTable, eEnterRoom, eLeaveRoomInGame, eSwitchSeat } = ERoomPlayerActionType;

/** Whether guests find something in the room when all is played: another game if nobody has left, or two tables' scores. */
const offersMore = (room: Room) => isDuplicate(room) || !freeSeats(room).length;

/** A room with its guests: tells them what happens, deals the cards when they are ready, and ends when they stay away. */
export class OpenRoom {
  /** One for each table. */
  readonly houses: readonly RoomHouse[];
  private waitsFor: EDismissType | undefined;
  private stopWaiting = () => {};

  constructor(
    private readonly own: Room,
    private readonly means: Means,
  ) {
    this.houses = own.tables.map((_, no) => new RoomHouse(this, no));
    this.stir();
  }

  get room(): Room {
    return this.means.lend(this.own);
  }

  enter(player: Player): Outcome | undefined {
    const { room, means } = this;
    means.tables.resume(player);
    if (this.comeBack(player)) return undefined;
    const change = enter(room, player.id);
    if (typeof change === "string") {
      if (!mayWatch(room, player.id)) return refused(change);
      if (!this.isWatchedBy(player)) this.tellSpectators(eEnterRoom, player);
      this.watch(player, 0);
      return undefined;
    }
    means.tables.audience.leave(player);
    this.show(player);
    this.change(change);
    return undefined;
  }

  /** Shows a table to a player who has no seat. */
  private watch(player: Player, tableNo: number) {
    const { room, means } = this;
    const house = this.houses[tableNo]!;
    means.tables.audience.join(player, house);
    this.noteWitnesses();
    means.keep(room);
    this.show(player);
    if (house.table && !house.table.isOver) house.table.show(player);
  }

  /** Whoever goes before the first deal has seen nothing. */
  private noteWitnesses() {
    const { room, spectators } = this;
    if (!room.dealt.length) return;
    room.witnesses = [...new Set([...room.witnesses, ...spectators.map(({ id }) => id)])];
  }

  /** Of a duplicate room one table can be watched at a time. */
  watchOther(player: Player, tableNo: number): Outcome | undefined {
    const table = this.room.tables[tableNo];
    if (!table || table.stage === "over" || !this.isWatchedBy(player)) return refused("该桌已打完所有对局");
    this.watch(player, tableNo);
    return undefined;
  }

  isWatchedBy(player: Player): boolean {
    return this.spectators.includes(player);
  }

  spectatorsAt(house: RoomHouse): Player[] {
    return this.means.tables.audience.of(house);
  }

  private get spectators(): Player[] {
    return this.houses.flatMap((house) => this.spectatorsAt(house));
  }

  /** Takes a guest back into the room. False when he has no seat, or gives it up because there is nothing left to do. */
  comeBack(player: Player): boolean {
    const guest = guestOf(this.room, player.id);
    if (!guest || (!offersMore(this.room) && this.leaveIfOver(player))) return false;
    const change = comeBack(guest);
    this.show(player);
    if (stageOf(this.room) === "over") player.send(RspGDBuddyRoomDismissInfoSchema, this.endMessage());
    this.change(change);
    return true;
  }

  /** Gives up a player's seat if all is played at his table, so that he is free for others. Says whether it was so. */
  leaveIfOver(player: Player): boolean {
    const guest = guestOf(this.room, player.id);
    const isOver = !!guest && tableOf(this.room, guest).stage === "over";
    if (isOver) this.act(player, EInviteRoomAction.eLeaveRoom, "");
    return isOver;
  }

  setOnline(player: Player, isOnline: boolean) {
    const guest = guestOf(this.room, player.id);
    const change = guest && setOnline(guest, isOnline);
    if (change?.news.length) this.change(change);
  }

  act(player: Player, action: EInviteRoomAction, data: string): Outcome {
    if (action === EInviteRoomAction.eLeaveRoom && this.isWatchedBy(player)) {
      this.means.tables.audience.leave(player);
      return done();
    }
    const change = act(this.room, player.id, action, data, this.newRobot);
    if (typeof change === "string") return refused(change);
    this.change(change);
    return done();
  }

  /** A guest can't come back. Without him the room has another master, or ends. */
  leaveForGood(player: Player) {
    const { room } = this;
    if (room.master === player.id) room.master = heirOf(room)?.id ?? room.master;
    const isAlone = room.master === player.id;
    this.act(player, isAlone ? EInviteRoomAction.eDismissRoom : EInviteRoomAction.eLeaveRoom, "");
  }

  show(player: Player) {
    const tableNo = this.houses.findIndex((house) => this.spectatorsAt(house).includes(player));
    player.send(RspGDBuddyRoomInfoSchema, {
      ...roomMessage(this.room, player.id, this.accountOf, Math.max(0, tableNo)),
      spectatorCount: this.spectators.length,
    });
  }

  /** Guests invite friends by a message that the platform knows under this id. */
  inviteBy(activityId: string) {
    const { room } = this;
    room.invitation = { activityId, ...attendanceOf(room) };
    this.means.keep(room);
    this.showAll();
  }

  /** How the teams of a duplicate room stand. */
  tellScores(player: Player) {
    player.send(RspGDBuddyRoomStandingStaticsSchema, duplicateMessage(this.room, player.id));
  }

  /** Whoever does something keeps the room open. Only the time for an absent master runs on. */
  stir() {
    remember(this);
    const patience = patienceOf(this.room);
    if (patience?.end === EDismissType.eMasterAway && this.waitsFor === patience.end) return;
    this.stopWaiting();
    this.waitsFor = patience?.end;
    if (patience) this.stopWaiting = this.means.clock.after(patience.time, () => this.end(patience.end));
  }

  /** Keeps a deal that is over for its players. */
  keepGame({ playId, transcript, sitters }: Table) {
    const { room, means } = this;
    room.logNo ??= secretNumber(means.store, "room logs");
    const { logNo } = room;
    const played = { playId, transcript, sitters };
    means.clock.soon(() => means.games.keepInRoom(played, logNo, logOf(room, this.accountOf)));
  }

  /** Goes on from a deal that is over, or can't be finished. */
  afterDeal(tableNo: number) {
    const { room } = this;
    const isOver = room.tables[tableNo]!.stage === "over";
    if (isOver) for (const player of this.playersAt(tableNo)) noteStanding(player, room);
    if (isDuplicate(room)) {
      for (const player of this.players) this.tellScores(player);
      if (isOver) this.change({ news: [{ action: eEndTable, guest: guestsAt(room, tableNo)[0]! }] });
    }
    // If nobody is left to play, the room closes before its end is told, and those who have watched hear that, too.
    const { spectators } = this;
    this.change(dropGone(room));
    if (stageOf(room) === "over") this.announceEnd(EDismissType.ePlayedOut, spectators);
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
    else if (!this.players.length)
      this.end(stageOf(this.room) === "over" ? EDismissType.ePlayedOut : EDismissType.eIdle);
    else this.goOn(deals);
  }

  /** Deals the cards wherever nobody waits any more. Robots begin when players at the other table have. */
  private goOn(wanted?: number) {
    const { room } = this;
    const { news } = replaceLeavers(room, this.newRobot);
    if (news.length) this.means.keep(room);
    for (const one of news) this.tell(one);
    const tableNo = room.tables.findIndex(
      (_, no) => (no === wanted || isReady(room, no)) && this.playersAt(no).every(this.isFree),
    );
    if (tableNo < 0) return this.stir();
    this.deal(tableNo);
    this.goOn();
  }

  /** Not to who has left: his client would open the room again. */
  showAll() {
    for (const player of this.players) {
      if (guestOf(this.room, player.id)?.presence !== "left") this.show(player);
    }
  }

  /** Who has just lost his seat hears it too. */
  private tell({ action, guest, to }: News) {
    if (action === eLeaveRoomInGame) {
      this.houses[tableNoOf(guest.seat)]!.table?.trust(guest.seat % SEATS.length, true);
    }
    const message = {
      action,
      seatNo: guest.seat + 1,
      userID: guest.id,
      roomPlayer: guestMessage(this.room, guest, this.accountOf(guest)),
    };
    for (const hearer of to ? [to] : new Set([...this.room.guests, guest])) {
      this.playerOf(hearer)?.send(RspGDBuddyRoomPlayerSchema, message);
    }
    if (!to) for (const spectator of this.spectators) spectator.send(RspGDBuddyRoomPlayerSchema, message);
  }

  /** Who sits at a player's table between two deals, and who hears what happens there. */
  companyOf({ id }: Player) {
    const { room, houses } = this;
    const tableNo = tableNoOf(guestOf(room, id)!.seat);
    const guests = guestsAt(room, tableNo).filter(({ presence }) => presence !== "left");
    return {
      at: { roomNo: room.no },
      has: (userId: number) => guests.some((guest) => guest.id === userId),
      tell: <Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) => {
        this.stir();
        const players = guests.flatMap((guest) => this.playerOf(guest) ?? []);
        for (const hearer of [...players, ...this.spectatorsAt(houses[tableNo]!)])
          hearer.send(schema, fields);
      },
    };
  }

  /** One of them has come or gone. */
  tellSpectators(action: ERoomPlayerActionType, { id: userID }: Player) {
    for (const spectator of this.spectators) spectator.send(RspGDBuddyRoomPlayerSchema, { action, userID });
  }

  /** Nobody plays at two tables. */
  private readonly isFree = (player: Player) => !this.means.tables.find(player);

  private deal(tableNo: number) {
    const { room, means } = this;
    const sitters = beginDeal(room, tableNo).map((guest) => {
      const player = this.playerOf(guest);
      return { account: player?.account ?? { ...(guest.robot ?? robotOf(guest.id)) }, player };
    });
    const table = new Table(this.houses[tableNo]!, means, sitters, room.tables[tableNo]!.series);
    means.tables.deal(table, sitters, sameDeal(room, tableNo, means.random));
    sitDown(room, tableNo, SEATS.map(table.idOf));
    this.noteWitnesses();
    means.keep(room);
  }

  private end(type: EDismissType) {
    this.stopWaiting();
    for (const { table } of this.houses) {
      if (!table || table.isOver) continue;
      table.stop();
      this.means.tables.leave(table);
    }
    if (type !== EDismissType.ePlayedOut) this.announceEnd(type);
    for (const house of this.houses) this.means.tables.audience.dismiss(house);
    this.means.forget(this.room);
  }

  private announceEnd(type: EDismissType, spectators = this.spectators) {
    const { room } = this;
    const message = this.endMessage(type);
    for (const player of this.players) {
      if (tableOf(room, guestOf(room, player.id)!).stage !== "over") noteStanding(player, room);
      player.send(RspGDBuddyRoomDismissInfoSchema, message);
    }
    for (const spectator of spectators) spectator.send(RspGDBuddyRoomDismissInfoSchema, message);
  }

  private endMessage(dismissType: EDismissType = EDismissType.ePlayedOut) {
    const { room } = this;
    const roomPlayers = room.guests.map((guest) => guestMessage(room, guest, this.accountOf(guest)));
    return { dismissType, masterUserId: room.master, roomPlayers };
  }

  private get players(): Player[] {
    return this.room.guests.flatMap((guest) => this.playerOf(guest) ?? []);
  }

  private playersAt(tableNo: number): Player[] {
    return guestsAt(this.room, tableNo).flatMap((guest) => this.playerOf(guest) ?? []);
  }

  private readonly newRobot = () => {
    const heads = this.room.guests.map((guest) => this.accountOf(guest)?.icon);
    return newRobot(heads, this.means.random);
  };
}
