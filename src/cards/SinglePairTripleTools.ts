import { pairs, singles, triples } from "../rules";
import { bind } from "./bind";

/** Plays of one rank, in the order of hints. */
export class SinglePairTripleTools {
  static readonly findAllSingles = bind(singles);
  static readonly findAllPairs = bind(pairs);
  static readonly findAllTriples = bind(triples);
}
