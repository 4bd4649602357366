import { ask } from "../core/ask";
import { type ArgsOf, EventDefs, type EventKey } from "../core/EventDefs";
import { kl } from "../core/kl";
import { EGameGDBuddyMsgHead } from "../wire/heads";
import type { EInviteRoomAction } from "../wire/kinds";

interface RoomQuestion<K extends EventKey> {
  type: EInviteRoomAction;
  roomNo?: number;
  /** A seat, a date or whatever else the action wants. */
  data?: string;
  answer: K | readonly K[];
  text?: string;
}

/** Asks something of the rooms' server, which tells the player when it refuses. Gives nothing then. */
export async function askRooms<K extends EventKey>({
  type,
  roomNo,
  data,
  answer,
  text,
}: RoomQuestion<K>): Promise<ArgsOf<K> | undefined> {
  const reply = await ask({
    head: EGameGDBuddyMsgHead.eReqGDBuddyRoomAction,
    type,
    send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(type, roomNo, data),
    answer,
    text,
  });
  if (reply.refusal) kl.POPLAYER_MGR?.showToast(reply.refusal.reason);
  return reply.answer;
}

const { Guandan, Invite } = EventDefs;

/** The player does something in his room, of which everybody there hears. */
export function act(type: EInviteRoomAction, data?: string | number) {
  const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
  if (!room) return undefined;
  const answer = [Invite.room_player, Invite.room_info, Guandan.game_start] as const;
  return askRooms({ type, roomNo: room.roomNo, data: data === undefined ? data : `${data}`, answer });
}
