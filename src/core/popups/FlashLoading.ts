import { PopComponent } from "./PopComponent";

/** A small spinner. */
export class FlashLoading extends PopComponent {}
