import type { HeldItem } from "../../server/accounts/Account";
import { guestOf, tableOf } from "../../server/rooms/Room";
import { bytesOf } from "../../src/cards/slots";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { EPopNodeName } from "../../src/core/TypeDefs";
import { exchangeMoneyNum } from "../../src/core/utils/money";
import { TopBankSecondpop } from "../../src/core/widgets/TopBankSecondpop";
import { clock, Label, type Node, scenes, stage } from "../../src/engine";
import { HallLeftMenu } from "../../src/hall/HallLeftMenu";
import { remainingMs } from "../../src/net/records/heldItems";
import { WatchUI } from "../../src/table/watch/WatchUI";
import { compare, type Truth } from "./compare";
import { matchTruths } from "./matchTruths";
import { roomTruths } from "./roomTruths";
import { ownSeat, whereabouts } from "./World";

/** A dialog says what has changed, and the screen behind it follows when he has read that. */
const isBeingTold = () => /dialog/i.test(whereabouts());

/** At the start, which may ask for his consent first. */
const mayBegin = () => /^LogoScene(, YybPravicy)?$/.test(whereabouts());

/** What must be so wherever the player is and whatever has happened, once all is quiet. */
export const truths: Record<string, Truth> = {
  "nothing has failed": ({ complaints }) => complaints.join("\n") || undefined,

  "he can do something": (world) => (world.targets().length > 0 ? undefined : "no finger reaches anything"),

  "he is logged in, or reads why not, or can begin anew": ({ player }) =>
    player || isBeingTold() || mayBegin() ? undefined : "the server can't reach him",

  "he has the gold and the diamonds that he sees"({ player }) {
    const { gold, diamond } = kl.DATACENTER.USER_DATA;
    return player && compare([gold, diamond], [player.account.gold, player.account.diamonds]);
  },

  "his counters show what he has"({ player }) {
    const counters = stage.inChildren(TopBankSecondpop).filter(({ node }) => node.activeInHierarchy);
    const { registerGold, beforeDraw } = kl.DATACENTER.USER_DATA;
    if (!player || beforeDraw) return undefined;
    const { gold, diamonds } = player.account;
    // What has not rained yet may be spent.
    const real = [Math.max(0, gold - registerGold), diamonds].map(exchangeMoneyNum);
    const texts = counters.map(({ node }) => node.inChildren(Label).map(({ text }) => text));
    return texts.map((shown) => compare(shown, real)).find((fault) => fault);
  },

  "he owns and wears what he thinks he does"({ player, server }) {
    if (!player) return undefined;
    const { userMagicInfoList } = kl.DATACENTER.USER_DATA;
    const now = server.clock.now();
    const held = player.account.items.filter(({ count, until = now + 1 }) => count > 0 && until > now);
    const isUsed = ({ isWorn, form }: HeldItem) => Number(isWorn || form !== undefined);
    return compare(
      userMagicInfoList
        // What has run out meanwhile he can't use.
        .filter((item) => remainingMs(item) >= 0)
        .map(({ userMagicID, magicID, magicCount, status }) => [userMagicID, magicID, magicCount, status]),
      held.map((piece) => [piece.id, piece.item, piece.count, isUsed(piece)]),
    );
  },

  "he holds the cards that he sees"({ player, server }) {
    const place = player && server.tables.find(player);
    const cards = ownSeat()?.cardSpriteArray;
    // Who gets ready for a match leaves a cleared table behind.
    if (!place || !cards || !kl.DATACENTER.GAME_DATA.startData) return undefined;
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
    const watched = kl.POPLAYER_MGR?.findPopNodeByName("WatchUI")?.get(WatchUI);
    const isOver = room ? !!own && tableOf(room, own).stage === "over" : !!(dismissInfo ?? watched?.roomEnd);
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

  "he sees who sits in his room"({ player, server }) {
    const { buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
    const room = player && server.rooms.of(player)?.room;
    // Whoever is in the hall reads the list when he comes back into the room.
    if (!buddyRoomInfo || !room || isBeingTold() || scenes.current === "HallScene") return undefined;
    const seen = buddyRoomInfo.roomPlayers.map(({ userId, seatNo }) => [seatNo, userId]);
    const real = room.guests.map(({ id, seat }) => [seat + 1, id]);
    return compare(seen.sort(), real.sort());
  },

  ...matchTruths,
  ...roomTruths,

  "nothing is left in the hall of where he was"(world) {
    if (whereabouts() !== "HallScene") return undefined;
    const { startData, replayData, dismissInfo } = kl.DATACENTER.GAME_DATA;
    const records = Object.entries({ startData, replayData, dismissInfo }).filter(([, record]) => record);
    if (records.length > 0) return records.map(([name]) => name).join(", ");
    if (!world.firstBurden && !hasEntries()) return undefined;
    const now = burden();
    world.firstBurden ??= now;
    const isMore = now.some((count, i) => count > MOST_GROWTH * world.firstBurden![i]!);
    return isMore
      ? `nodes, timers and listeners were ${world.firstBurden} at first and are ${now}`
      : undefined;
  },
};

/** What the hall shows differs a little from time to time. */
const MOST_GROWTH = 1.5;

/** The hall's column waits for several answers; until then the hall is half empty, and nothing to compare with. */
const hasEntries = () =>
  stage.inChildren(HallLeftMenu).some(({ node }) => node.find("column/view/content")!.children.length > 0);

/** How much there is of what a screen could leave behind. */
function burden(): number[] {
  const size = (node: Node): number => node.children.reduce((sum, child) => sum + size(child), 1);
  const listeners: Map<string, unknown[]> = Reflect.get(EventMgr, "eventMap");
  return [size(stage), clock.waiting, [...listeners.values()].flat().length];
}
