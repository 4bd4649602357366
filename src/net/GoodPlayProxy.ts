import { Outline } from "../core/Outline";

/** The recorded games' messages. */
export class GoodPlayProxy extends Outline {}
