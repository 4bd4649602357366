import type { Clock } from "../Clock";
import type { Player } from "../players/Player";
import { SharedAllowance } from "../players/SharedAllowance";
import { wechat } from "../players/wechat";
import type { Store } from "../store/Store";
import { UndoMap } from "../store/UndoMap";
import { SEATS } from "../table/deal";
import type { ChatMessages } from "./ChatMessages";
import type { OpenRoom } from "./OpenRoom";
import type { Room } from "./Room";

/** So long the platform hears nothing of a room that changes, and then all at once. */
const PAUSE = 3000;

/** Who opens more rooms at once invites to the others by messages that stay as they are. */
const MESSAGES = 10;
const PAUSE_BETWEEN_MESSAGES = 60_000;

/** What a message in the chat says of its room. */
export interface Attendance {
  guests: number;
  hasBegun: boolean;
}

export const attendanceOf = ({ guests, tables }: Room): Attendance => ({
  guests: guests.length,
  hasBegun: tables.some(({ stage, deals }) => stage !== "gathers" || deals.length > 0),
});

/** Whether there is a message that says something else. One that says that all has begun stays as it is. */
function isOutdated(room: Room): boolean {
  const { invitation } = room;
  if (!invitation || invitation.hasBegun) return false;
  const { guests, hasBegun } = attendanceOf(room);
  return hasBegun || guests !== invitation.guests;
}

interface Means {
  clock: Clock;
  store: Store;
  /** Without them invitations say for ever what they said first. */
  chatMessages?: ChatMessages;
  keep: (room: Room) => void;
  find: (no: number) => OpenRoom | undefined;
}

/** The messages by which players of the mini game invite friends to their rooms. They go on telling how many have come. */
export class Invitations {
  /** The rooms of which the platform will hear in a moment. */
  private readonly waiting = new UndoMap<number, true>();

  private readonly allowance;

  constructor(private readonly means: Means) {
    this.allowance = new SharedAllowance(means.clock, MESSAGES, PAUSE_BETWEEN_MESSAGES);
  }

  /** The room doesn't wait for the platform: its guests hear of the message's id when it has come. */
  prepare(player: Player, { no }: Room) {
    const { chatMessages, clock, store, find } = this.means;
    if (!chatMessages || !wechat.of(player.account).openid || !this.allowance.allows(player)) return;
    store.afterTurn(async () => {
      const activityId = await chatMessages.create();
      if (activityId) clock.soon(() => find(no)?.inviteBy(activityId));
    });
  }

  /** A room has changed. */
  follow(room: Room) {
    const { no } = room;
    if (!this.means.chatMessages || this.waiting.has(no) || !isOutdated(room)) return;
    this.waiting.set(no, true);
    this.means.clock.after(PAUSE, () => {
      this.waiting.delete(no);
      this.update(no);
    });
  }

  private update(no: number) {
    const { chatMessages, store, find, keep } = this.means;
    const room = find(no)?.room;
    if (!room?.invitation || !isOutdated(room)) return;
    const { activityId } = room.invitation;
    const attendance = attendanceOf(room);
    room.invitation = { activityId, ...attendance };
    keep(room);
    const parameters = parametersOf(room, attendance);
    store.afterTurn(() => void chatMessages?.update(activityId, attendance.hasBegun, parameters));
  }
}

/** The platform's own names. A message about what has begun only leads there. */
const parametersOf = ({ no, tables }: Room, { guests, hasBegun }: Attendance): Record<string, string> =>
  hasBegun
    ? { path: `?roomNo=${no}`, version_type: "release" }
    : { member_count: `${guests}`, room_limit: `${tables.length * SEATS.length}` };
