import { accountPart } from "../accounts/accountPart";

/** As whom a player wants to be known, until somebody has looked at it. */
export const wishes = accountPart("wishes", () => ({ nickname: "", hasPicture: false }));
