import { Outline } from "../core/Outline";

/** Bonuses, grants and the sign-in calendar. */
export class OtherMsgProxy extends Outline {}
