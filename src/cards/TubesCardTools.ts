/*
 * Finds three-pair plays by the deal current at each call.
 */
import { threePairs } from "../rules";
import { bind } from "./bind";

/** Three consecutive pairs. */
export class TubesCardTools {
  static readonly findAllTubesCard = bind(threePairs);
}
