import { pairs, singles, triples } from "../rules";
import { bind } from "./bind";

export class SinglePairTripleTools {
  static readonly findAllSingles = bind(singles);
  static readonly findAllPairs = bind(pairs);
  static readonly findAllTriples = bind(triples);
}
