import { fullHouses } from "../rules";
import { bind } from "./bind";

/** Triples with a pair. */
export class FullHousesCardTools {
  static readonly findAllFullHousesCard = bind(fullHouses);
}
