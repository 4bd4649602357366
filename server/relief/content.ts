import { gold } from "../goods/catalogue";

/** What a player gets who has too little gold for any room. */
export const award = gold(2000);
export const TIMES_A_DAY = 3;
