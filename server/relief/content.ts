import { gold } from "../goods/catalogue";

/** What a player gets who has too little gold for any room. */
export const award = gold(2000);
/** So many times as much after a video. */
export const BY_VIDEO = 2;
export const TIMES_A_DAY = 3;
