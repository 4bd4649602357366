/*
 * Fills one row of a board from a player's record: place, user, the four figures and the award,
 * which here gets its name as well as its picture.
 */
import { Component } from "../../engine";
import type { InstMatchUserTopInfo } from "../../wire/messages";
import { MatchPlayer } from "../MatchPlayer";
import { figuresOf, showAward, showPlace, writeFigures } from "./rowParts";

/** How a player stands on a board. */
export class IMRankScoreItem extends Component {
  updateItem(row: InstMatchUserTopInfo) {
    showPlace(this.at("place"), row.rank);
    this.part("user", MatchPlayer).show(row);
    writeFigures(this.at("figures"), figuresOf(row));
    showAward(this.at("award"), row.awardMagicId, row.awardName);
  }
}
