import { bytesOf } from "../../src/cards/slots";
import { kl } from "../../src/core/kl";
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

  "he is in the room that he sees"({ player, server }) {
    const open = player && (server.rooms.of(player) ?? server.rooms.seenBy(player));
    return compare(kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomNo, open?.room.no);
  },
};
