import type { EInviteRoomAction } from "../../src/wire/kinds";
import { RspGDBuddyRoomInfoSchema, RspGDBuddyRoomPlayerSchema } from "../../src/wire/messages";
import { type Outcome, refused } from "../answers/outcome";
import type { Clock } from "../Clock";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import type { Random } from "../random";
import { type AccountOf, newsMessage, roomMessage } from "./messages";
import { act, enter, type Guest, guestOf, type News, type Room } from "./Room";
import { type RoomRule, whyNot } from "./rules";

/** Of six digits, the first no zero. */
const [FIRST_NO, LAST_NO] = [100_000, 999_999];

/** What rooms need of the server. */
interface Means {
  clock: Clock;
  random: Random;
  players: Players;
}

/** All rooms of friends. Everybody has a seat in one of them at most. */
export class Rooms {
  private readonly byNo = new Map<number, Room>();

  constructor(private readonly means: Means) {}

  of({ id }: Player): Room | undefined {
    return [...this.byNo.values()].find((room) => guestOf(room, id));
  }

  open(player: Player, rule: RoomRule): Outcome | undefined {
    const fault = this.of(player) ? "您已经有好友房了" : whyNot(rule);
    if (fault) return refused(fault);
    const no = this.newNo();
    const opened = this.means.clock.now();
    const room: Room = { no, rule, master: player.id, opened, stage: "gathers", guests: [] };
    this.byNo.set(no, room);
    enter(room, player.id);
    this.show(player, room);
    return undefined;
  }

  enter(player: Player, no: number): Outcome | undefined {
    const room = this.byNo.get(no);
    if (!room) return refused("房间不存在");
    const own = this.of(player);
    if (own && own !== room) return refused("您已经有好友房了");
    const refusal = this.tell(room, enter(room, player.id));
    if (!refusal) this.show(player, room);
    return refusal;
  }

  act(player: Player, no: number, action: EInviteRoomAction, data: string): Outcome | undefined {
    const room = this.byNo.get(no);
    return room ? this.tell(room, act(room, player.id, action, data)) : refused("房间不存在");
  }

  show(player: Player, room: Room) {
    player.send(RspGDBuddyRoomInfoSchema, roomMessage(room, player.id, this.accountOf));
  }

  /** Everybody hears of it, also who did it, and who has just lost his seat by it. */
  private tell(room: Room, outcome: readonly News[] | string): Outcome | undefined {
    if (typeof outcome === "string") return refused(outcome);
    for (const news of outcome) {
      const message = newsMessage(news, this.accountOf(news.guest));
      for (const { id } of new Set([...room.guests, news.guest])) {
        this.means.players.get(id)?.send(RspGDBuddyRoomPlayerSchema, message);
      }
    }
    return undefined;
  }

  private readonly accountOf: AccountOf = ({ id, robot }: Guest) =>
    robot ?? this.means.players.get(id)?.account;

  /** Nobody can tell it from others. */
  private newNo(): number {
    const no = FIRST_NO + Math.floor(this.means.random() * (LAST_NO - FIRST_NO + 1));
    return this.byNo.has(no) ? this.newNo() : no;
  }
}
