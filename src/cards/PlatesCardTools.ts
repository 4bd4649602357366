/*
 * Finds plates by the deal that is current at each call.
 */
import { plates } from "../rules";
import { bind } from "./bind";

/** Two consecutive triples. */
export class PlatesCardTools {
  static readonly findAllPlates = bind(plates);
}
