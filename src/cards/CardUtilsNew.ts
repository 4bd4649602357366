import { Outline } from "../core/Outline";

/** The card rules, bound to the current deal. */
export class CardUtilsNew extends Outline {}
