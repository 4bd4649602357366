import { Outline } from "../core/Outline";

/** The matches' messages. */
export class GuandanMatchProxy extends Outline {}
