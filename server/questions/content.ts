/** How many questions a player may ask within a day. */
export const MOST_A_DAY = 10;
/** How many of them he finds again. */
export const MOST_KEPT = 100;
