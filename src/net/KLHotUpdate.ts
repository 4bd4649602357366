import { Outline } from "../core/Outline";

/** Renews the installed game's files. */
export class KLHotUpdate extends Outline {}
