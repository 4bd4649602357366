import type { Account } from "../accounts/Account";

/** Whoever has not may be nobody: friends bring something only after it. */
export const hasFinishedDeal = ({ played, left }: Account) => played > left;
