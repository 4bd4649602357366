import { nothing, Outline } from "../core/Outline";

/** The items' messages. */
export class MagicProxy extends Outline {
  buyMagicReq: (storeMagicID: number, storeID: number, count?: number) => void = nothing;
}
