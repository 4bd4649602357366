import { statesOf } from "./Stop";

/** Friends whom a player has brought, where the game can be shared. */
export const stops = statesOf("invites", ["none", "some", "all", "taken"]);
