import { monthOf } from "../days";
import { dailyPart } from "./dailyPart";

/** How much money a player has spent this month, in fen. */
export const paidThisMonth = dailyPart("payments", () => ({ fen: 0 }), monthOf);
