import { Outline } from "../core/Outline";

/** The mail box's messages. */
export class MsgboxProxy extends Outline {}
