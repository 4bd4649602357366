import { gold } from "../goods/catalogue";

/** For each friend who comes by a shared link, for some of them a day. */
export const forFriend = gold(3000);
export const FRIENDS_A_DAY = 5;

/** Once, for who keeps the game among his favourites. */
export const forFavourite = gold(5000);
