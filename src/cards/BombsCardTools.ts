import { bombs } from "../rules";
import { bind } from "./bind";

/** Bombs of one rank, and the four jokers. */
export class BombsCardTools {
  static readonly findAllBombSuggestions = bind(bombs);
}
