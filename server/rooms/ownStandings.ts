import type { MessageInitShape } from "@bufbuild/protobuf";
import type { GDBuddyStandingSchema } from "../../src/wire/messages";
import { STANDINGS_DAYS } from "../../src/wire/rooms";
import { EGuandanPlayType } from "../../src/wire/table";
import { accountPart } from "../accounts/accountPart";
import { calendar, DAY_MS } from "../days";
import type { Player } from "../players/Player";
import { guestOf, playTypeOf, type Room, tableOf } from "./Room";
import { progressOf } from "./standings";

/** How a player did in a room. */
interface Standing {
  playType: number;
  playTime: number;
  /** The level that he has reached, or how many deals were played. */
  progress: string;
  roomPoint: number;
}

const rooms = accountPart("rooms", () => ({ standings: [] as Standing[] }));

/** Keeps how a player did in a room that ends, if anything was played in it. */
export function noteStanding(player: Player, room: Room) {
  const guest = guestOf(room, player.id);
  const deals = guest && tableOf(room, guest).deals.length;
  if (!deals) return;
  const kept = rooms.of(player.account);
  const now = player.clock.now();
  const recent = kept.standings.filter(({ playTime }) => playTime > now - STANDINGS_DAYS * DAY_MS);
  const { points: roomPoint } = guest;
  const playType = playTypeOf(room);
  const isClassic = playType === EGuandanPlayType.eGdClassic;
  const progress = isClassic ? progressOf(room, guest) : `${deals}`;
  kept.standings = [{ playType, playTime: now, progress, roomPoint }, ...recent];
  player.save();
}

/** Of one day, which the client writes as "2027/01/31". */
export const standingsOf = (
  { account }: Player,
  date: string,
): MessageInitShape<typeof GDBuddyStandingSchema>[] =>
  rooms.of(account).standings.filter(({ playTime }) => calendar.format(playTime, "yyyy/MM/dd") === date);
