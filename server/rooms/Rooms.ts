import { isDeepStrictEqual } from "node:util";
import { EInviteRoomAction } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { done, type Outcome, refused, tooOften } from "../answers/outcome";
import type { Player } from "../players/Player";
import { SharedAllowance } from "../players/SharedAllowance";
import { newNumber } from "../random";
import { Index } from "../store/Index";
import { UndoMap } from "../store/UndoMap";
import { remember } from "../store/undo";
import type { ChatMessages } from "./ChatMessages";
import { Invitations } from "./Invitations";
import { type Means, OpenRoom } from "./OpenRoom";
import { type Guest, guestOf, newGuest, newRoom, type Room, remove, stageOf } from "./Room";
import { type RoomRule, whyNot } from "./rules";

/** Who has tried so many wrong numbers waits for the next. */
const WRONG_NUMBERS = 5;
const PAUSE = 30_000;

/** Who closes a room in which all is played may open it anew so soon that his friends still wait for it. */
const REOPENING_MS = 30_000;

const { eDismissRoom, eLeaveRoom } = EInviteRoomAction;

interface Closed {
  room: Room;
  /** Where its master has brought the others along. */
  next?: OpenRoom;
}

/** All rooms of friends. Everybody has a seat in one of them at most. */
export class Rooms {
  private readonly byNo = new UndoMap<number, OpenRoom>();
  /** By the players who have a seat there. */
  private readonly byGuest = new Index<number, OpenRoom>();
  private readonly justClosed = new UndoMap<number, Closed>();
  private readonly stored;
  private readonly guesses;
  private readonly means: Means;
  private readonly invitations;

  constructor(means: Omit<Means, "lend" | "keep" | "forget">, chatMessages?: ChatMessages) {
    this.stored = means.store.records<Room>("rooms");
    this.guesses = new SharedAllowance(means.clock, WRONG_NUMBERS, PAUSE);
    this.means = {
      ...means,
      lend: (room) => this.stored.lend(room.no, room),
      keep: (room) => this.keep(room),
      forget: (room) => {
        const open = this.byNo.get(room.no);
        if (open?.room !== room) return;
        this.byGuest.drop(open);
        this.byNo.delete(room.no);
        this.stored.delete(room.no);
        if (stageOf(room) !== "over") return;
        this.justClosed.set(room.no, { room });
        means.clock.after(REOPENING_MS, () => this.justClosed.delete(room.no));
      },
    };
    this.invitations = new Invitations({
      ...this.means,
      chatMessages,
      find: (no) => this.byNo.get(no),
    });
  }

  /** Opens the rooms again in which the server's end has interrupted friends. They have time to come back. */
  takeUp() {
    for (const [no, room] of this.stored.all()) {
      // An older server has stored it in another way.
      if (!room.tables) {
        this.stored.delete(no);
        continue;
      }
      for (const guest of room.guests)
        if (!guest.robot && guest.presence === "here") guest.presence = "cut off";
      this.add(room);
    }
  }

  houseOf(no: number, tableNo = 0) {
    return this.byNo.get(no)?.houses[tableNo];
  }

  of({ id }: Player): OpenRoom | undefined {
    return this.byGuest.find(id)[0];
  }

  /** The one in which a player is, with or without a seat. */
  seenBy(player: Player): OpenRoom | undefined {
    const { room = 0 } = this.means.tables.audience.houseOf(player)?.name ?? {};
    return this.of(player) ?? this.byNo.get(room);
  }

  /** A robot in the player's room, also before it has played. */
  robotBeside(player: Player, id: number): Account | undefined {
    const open = this.seenBy(player);
    return open && guestOf(open.room, id)?.robot;
  }

  /** Whether the room is still open whose games are kept under this number. */
  readonly goesOn = (no: number, logNo: number) => this.byNo.get(no)?.room.logNo === logNo;

  open(player: Player, rule: RoomRule): Outcome | undefined {
    const fault = whyNot(rule) ?? this.whyBusy(player);
    if (fault) return refused(fault);
    const { clock, random } = this.means;
    const no = newNumber((no) => this.byNo.has(no), random);
    const room = newRoom(no, rule, player.id, clock.now(), random);
    const last = this.bringFriends(room);
    this.means.tables.audience.leave(player);
    const open = this.add(room);
    if (last) this.justClosed.set(last.no, { room: last, next: open });
    open.showAll();
    this.invitations.prepare(player, room);
    return undefined;
  }

  /** Takes a player back to his room. False when he has none to come back to, or plays elsewhere, as in a match. */
  comeBack(player: Player): boolean {
    const open = this.of(player);
    return !!open && !this.playsElsewhere(player, open) && open.comeBack(player);
  }

  enter(player: Player, no: number): Outcome | undefined {
    if (!this.guesses.allows(player)) return tooOften;
    const open = this.byNo.get(no);
    if (!open) return refused("房间不存在");
    this.guesses.giveBack(player);
    const fault = this.whyBusy(player, open);
    return fault ? refused(fault) : open.enter(player);
  }

  /** A match wants the player, and his room ends if it is his own. He says so himself too, if he can. */
  quit(player: Player) {
    const open = this.of(player);
    open?.act(player, open.room.master === player.id ? eDismissRoom : eLeaveRoom, "");
  }

  /**
   * Whoever isn't in the room hears the same as if there were none. To leave it is no fault then: it may just have closed,
   * and then the guest also leaves the next one, into which its master may have brought him along.
   */
  act(player: Player, no: number, action: EInviteRoomAction, data: string): Outcome {
    const open = this.byNo.get(no);
    if (open && (guestOf(open.room, player.id) || open.isWatchedBy(player)))
      return open.act(player, action, data);
    if (action !== eLeaveRoom) return refused("您不在这个房间里");
    const { room, next } = this.justClosed.get(no) ?? {};
    const guest = room && guestOf(room, player.id);
    if (!guest) return done();
    // Nobody stores it any more.
    remember(room);
    remove(room, guest);
    // That one may have closed as well.
    if (next && this.of(player) === next) next.act(player, action, data);
    return done();
  }

  /** Whoever has played all in the same room before sits there again, unless he has left, is elsewhere or has quit. */
  private bringFriends(room: Room): Room | undefined {
    const { master, rule } = room;
    const last = [...this.justClosed.values()].find(
      ({ room: closed, next }) =>
        !next && guestOf(closed, master)?.id === closed.master && isDeepStrictEqual(closed.rule, rule),
    )?.room;
    if (!last) return undefined;
    const comes = ({ id, robot, presence }: Guest) => {
      const player = robot ? undefined : this.means.players.get(id);
      return id === master || (!!player?.isOnline && presence === "here" && !this.whyBusy(player));
    };
    room.guests = last.guests.filter(comes).map(({ id, seat }) => newGuest(id, seat));
    room.teamNames = last.teamNames;
    return last;
  }

  private add(room: Room): OpenRoom {
    const open = new OpenRoom(room, this.means);
    this.byNo.set(room.no, open);
    this.keep(room);
    return open;
  }

  /** A closed one is not kept, whoever still changes it. */
  private keep(room: Room) {
    const open = this.byNo.get(room.no);
    if (open?.room !== room) return;
    this.stored.set(room.no, room);
    const players = room.guests.filter(({ robot }) => !robot);
    this.byGuest.enter(
      open,
      players.map(({ id }) => id),
    );
    this.invitations.follow(room);
  }

  /** What keeps a player from this room, or a new one: a seat in another that still plays, or a deal elsewhere. */
  private whyBusy(player: Player, open?: OpenRoom): string | undefined {
    const own = this.of(player);
    if (own && own !== open && !own.leaveIfOver(player)) return "您已经有好友房了";
    return this.playsElsewhere(player, open) ? "您还有未打完的牌局" : undefined;
  }

  private playsElsewhere(player: Player, open?: OpenRoom): boolean {
    const house = this.means.tables.find(player)?.table.house;
    return !!house && !open?.houses.some((own) => own === house);
  }
}
