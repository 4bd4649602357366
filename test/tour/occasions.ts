import { statesOf } from "./Stop";

/** What is offered on special occasions, as the server's own shop has it. */
export const stops = statesOf("occasions", [
  ...["first", "surprise", "surpriseAlone"],
  ...["daily", "windfall", "windfallSold", "short"],
  ...["upgrade", "upgradePair"],
  ...["weekly", "dressUp", "spring", "dragonBoat"],
]);
