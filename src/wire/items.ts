/** What items are to client and server alike. */
import { EMagicFid } from "./enums";

/** What a notice's `eventType` says of its items. */
export const CAME = 1;
export const WENT = 2;

/** The `status` of what is worn, or has been used for good. */
export const IN_USE = 1;

/** Tickets to matches that are played in person, by their `fid`. First those of a team, which are for two. */
export const OfflineTeamTickets: ReadonlySet<number> = new Set([
  EMagicFid.eFid_Gd_Offline_Ticket2,
  EMagicFid.eFid_Gd_SL_Ticket2,
]);
export const OfflineTickets: ReadonlySet<number> = new Set([
  EMagicFid.eFid_Gd_Offline_Ticket,
  EMagicFid.eFid_Gd_SL_Ticket,
  ...OfflineTeamTickets,
]);
