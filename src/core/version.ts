/** Rises with every release: installed games fetch only what is newer than they are. */
export const GAME_VERSION = "4.0.2.1";
