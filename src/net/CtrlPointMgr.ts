import { Outline } from "../core/Outline";

/** Control points: moments at which the server steers the client. */
export class CtrlPointMgr extends Outline {}
