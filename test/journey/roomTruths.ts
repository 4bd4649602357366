/*
 * Compares what the client shows of a room with what the server knows of it: who sits there
 * between deals, and what a watched table holds. A check gives undefined when there is nothing to
 * compare, and otherwise the outcome of `compare`. The record is spread into `truths`, which
 * `travel` asks again and again until a fault is gone or patience runs out.
 */
import { guestOf, guestsAt, tableOf } from "../../server/rooms/Room";
import { bytesOf } from "../../src/cards/slots";
import { kl } from "../../src/core/kl";
import { WatchUI } from "../../src/table/watch/WatchUI";
import { compare, type Truth } from "./compare";
import { ownSeat, whereabouts } from "./World";

/** Whoever reads that something has changed sees it when he has read that. */
const isBeingTold = () => whereabouts().includes("Dialog");

export const roomTruths: Record<string, Truth> = {
  "between two deals he sees who is there and ready"({ player, server }) {
    const room = player && server.rooms.of(player)?.room;
    const own = room && guestOf(room, player.id);
    const { buddyRoomInfo, startData } = kl.DATACENTER.GAME_DATA;
    // Before the first deal there is no startData, and undefined !== false holds, so that counts
    // as waiting, too.
    const waits = !!own && tableOf(room, own).stage === "gathers" && startData?.isOver !== false;
    if (!waits || !buddyRoomInfo || !ownSeat() || isBeingTold()) return undefined;
    const seen = buddyRoomInfo.roomPlayers.map((guest) => [
      guest.seatNo,
      guest.readyStatus,
      guest.onlineStatus,
    ]);
    // The server counts seats from 0, the client from 1: a guest on seat 0 who is ready but away
    // becomes [1, 1, 0].
    const real = room.guests.map(({ seat, isReady, presence }) => [
      seat + 1,
      Number(isReady),
      Number(presence === "here"),
    ]);
    // Both sides are sorted alike, so the order in which guests came doesn't matter.
    return compare(seen.sort(), real.sort());
  },

  "he watches a table as it is"({ player, server }) {
    const watch = kl.POPLAYER_MGR?.findPopComponentByName("WatchUI");
    const house = player && server.tables.audience.houseOf(player);
    const open = player && server.rooms.seenBy(player);
    if (!(watch instanceof WatchUI) || !watch.isLive || !house || !open || isBeingTold()) return undefined;
    const { table, name } = house;
    const guests = guestsAt(open.room, name.tableNo!).map(({ id }) => id);
    // An empty seat adds nothing here, since flatMap drops the empty list.
    const seated = watch.playerList.flatMap(({ roomPlayer }) => roomPlayer?.userId ?? []);
    const seats = compare(seated.sort(), guests.sort());
    // A fault in the seats goes first; without a running deal there are no hands to compare.
    if (seats || !table?.playId || table.isOver) return seats;
    const hands = watch.playerList.map((seat) => [seat.userId, ...bytesOf(seat.cardSpriteArray).sort()]);
    // A sitter's place in the list is also the index of his hand in the deal.
    const held = table.sitters.map(({ account }, seat) => [
      account.id,
      ...[...table.deal.hands[seat]!].sort(),
    ]);
    return compare([watch.startData?.gamePlayID, ...hands.sort()], [table.playId, ...held.sort()]);
  },
};
