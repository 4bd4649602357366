import { Outline } from "../core/Outline";

/** The account's messages, and the road from a new channel to the first scene. */
export class CaProxy extends Outline {}
