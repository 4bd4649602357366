import { Outline } from "../core/Outline";

/** The table's messages. */
export class GuandanProxy extends Outline {}
