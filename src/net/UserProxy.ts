import { Outline } from "../core/Outline";

/** The messages about players. */
export class UserProxy extends Outline {}
