import { Outline } from "../core/Outline";

/** General results, refused logins and control points. */
export class SystemMsgProxy extends Outline {}
