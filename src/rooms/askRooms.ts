import { ask } from "../core/ask";
import { EventDefs, type EventKey } from "../core/EventDefs";
import { kl } from "../core/kl";
import type { EInviteRoomAction } from "../wire/rooms";

interface Details<K extends EventKey> {
  /** The player's own unless given. */
  roomNo?: number;
  /** A seat, say, as the action wants it. */
  data?: string;
  /** What brings the answer to a question; whoever only does something hears that it is done. */
  answer?: K | readonly K[];
  text?: string;
}

/** The player wants something of a friends' room. Gives nothing after a refusal, of which he has been told. */
export async function askRooms<K extends EventKey = typeof EventDefs.Global.general_msg>(
  type: EInviteRoomAction,
  details: Details<K> = {},
) {
  const { roomNo = kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomNo, data, answer, text } = details;
  const reply = await ask<K>({
    send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(type, roomNo, data),
    answer,
    text,
  });
  return reply.answer;
}

/** The room's news say that it is done, or the cards do: what the server answers then has to wait for them. */
export const getReady = (type: EInviteRoomAction) =>
  askRooms(type, { answer: [EventDefs.Invite.room_player, EventDefs.Guandan.game_start] });
