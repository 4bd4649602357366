import { statesOf } from "./Stop";

/** What is offered around a game, over an empty table. */
export const stops = statesOf("offers", [
  ...["degrade", "lose", "recovery", "timesCard", "oneYuan", "doubleCard", "protectCard"],
  ...["short", "shortOne"],
  ...["videoLose", "videoWin", "direct", "surprise", "fund", "clothes"],
  ...["daily", "dailyDone", "welcome", "secondGift", "spared", "share", "favourites", "collect"],
  ...["help", "luck", "newcomer", "odds"],
  ...["videoLoseSpared", "surpriseSpared", "dailySpared"],
]);
