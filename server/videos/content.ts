/** What a video brings after a deal, as a share of what was lost or won. */
export const SHARE_OF_LOSS = 0.5;
export const SHARE_OF_WIN = 0.3;
/** Winnings below so many stakes are nothing to add to. */
export const GREAT_WIN = 4;

export const TIMES_A_DAY = 5;
/** A winner is not asked after every game, and not in his first ones. */
export const PAUSE_MS = 10 * 60_000;
export const FIRST_GAMES = 5;
