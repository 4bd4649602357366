import { Outline } from "../core/Outline";

/** Hands on which the card rules test themselves. */
export class CardTestUtils extends Outline {}
