import { accountPart } from "../accounts/accountPart";

/** What a player has learned of consecutive bombs. */
export const lesson = accountPart("lesson", () => ({ isDone: false }));
