import { guestOf, tableOf } from "../../server/rooms/Room";
import { bytesOf } from "../../src/cards/slots";
import { kl } from "../../src/core/kl";
import { EPopNodeName } from "../../src/core/TypeDefs";
import { ownSeat, type World } from "./World";

/** Tells what is wrong, if anything is: what the player sees, and what the server has. */
type Truth = (world: World) => string | undefined;

function compare(seen: unknown, real: unknown): string | undefined {
  const [his, its] = [seen, real].map((side) => JSON.stringify(side));
  return his === its ? undefined : `he sees ${his}, the server has ${its}`;
}

/** What must be so wherever the player is and whatever has happened, once all is quiet. */
export const truths: Record<string, Truth> = {
  "nothing has failed": ({ complaints }) => complaints.splice(0).join("\n") || undefined,

  "he can do something": (world) => (world.targets().length > 0 ? undefined : "no finger reaches anything"),

  "he has the gold and the diamonds that he sees"({ player }) {
    const { userID, gold, diamond } = kl.DATACENTER.USER_DATA;
    const { account } = player ?? {};
    return userID ? compare([gold, diamond], [account?.gold, account?.diamonds]) : undefined;
  },

  "he holds the cards that he sees"({ player, server }) {
    const place = player && server.tables.find(player);
    const cards = ownSeat()?.cardSpriteArray;
    if (!place || !cards) return undefined;
    const { hands } = place.table.deal;
    const [own, partners] = [0, 2].map((seats) => hands[(place.seat + seats) % hands.length]!);
    // Who is done looks into his partner's hand.
    return compare(bytesOf(cards).sort(), [...(own!.length ? own! : partners!)].sort());
  },

  /** One in which all is played holds nobody, and closes without a word; nor is a guest held by a deal that he has left. */
  "he is in the room that he sees"({ player, server }) {
    if (!player) return undefined;
    const room = (server.rooms.of(player) ?? server.rooms.seenBy(player))?.room;
    const { buddyRoomInfo, dismissInfo } = kl.DATACENTER.GAME_DATA;
    const own = room && guestOf(room, player.id);
    const isOver = room ? !!own && tableOf(room, own).stage === "over" : !!dismissInfo;
    const isFree = own?.presence === "left" && own.id !== room?.master && !buddyRoomInfo;
    return isOver || isFree ? undefined : compare(buddyRoomInfo?.roomNo, room?.no);
  },

  "he has the seat there that he sees"({ player, server }) {
    const room = player && server.rooms.of(player)?.room;
    const { buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
    if (!room || !buddyRoomInfo || !ownSeat()) return undefined;
    return compare(buddyRoomInfo.mySeatNo, guestOf(room, player.id)!.seat + 1);
  },

  "the deal that he sees is played, and it is the turn of whom he sees"({ player, server }) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    // Of a room that was closed he reads that first.
    const isTold = !!kl.POPLAYER_MGR?.findPopNodeByName(EPopNodeName.WayOnDialog);
    if (!player || !startData || startData.isOver || startData.isWatch || !ownSeat() || isTold)
      return undefined;
    const { table } = server.tables.find(player) ?? {};
    const mover = table?.deal.phase === "play" ? table.idOf(table.deal.turn) : startData.nextPlayUserId;
    return compare([startData.gamePlayID, startData.nextPlayUserId], [table?.playId, mover]);
  },
};
