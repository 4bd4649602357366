import { Sign_VideoAD_ID } from "../wire/matches";
import type { GDZVMatchInfo } from "../wire/messages";

/** What an entry to a match costs: nothing, a video, or `ticketCount` pieces of the item `ticketId`. */
export type Fee = "free" | "video" | "tickets";

export function feeOf({ ticketId }: Pick<GDZVMatchInfo, "ticketId">): Fee {
  if (ticketId === Sign_VideoAD_ID) return "video";
  return ticketId > 0 ? "tickets" : "free";
}
