/*
 * Fills the award dialog with one row for each award, in the order given, and a line of
 * description under those that have one.
 */
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Label, type Node, ScrollView } from "../../engine";
import type { MatchAwardInfo, RspInstMatchDetail } from "../../wire/messages";
import { showPlace } from "../boards/rowParts";
import { placesOf } from "../places";

/** Lists all awards of a match, each with what there is to say about it. */
export class IMAwardDetail extends PopDialogComponent {
  updateUI({ awards }: Pick<RspInstMatchDetail, "awards">) {
    const { content } = this.part("body/sv_awards", ScrollView);
    for (const award of awards) {
      fill(content.addChild(this.template("award_item")), award);
      // Without a description no second line is added, so the next award follows directly.
      if (!award.awardDesc) continue;
      content.addChild(this.template("awardDesc_item")).get(Label)!.text = award.awardDesc;
    }
  }
}

function fill(row: Node, award: MatchAwardInfo) {
  const { beginRankNo, endRankNo, awardName } = award;
  // A single rank is passed as a number, a range as 0: ranks 2 to 2 give 2, ranks 4 to 8 give 0.
  // The text from placesOf goes along in both cases.
  showPlace(row.child("place")!, beginRankNo === endRankNo ? beginRankNo : 0, placesOf(award));
  row.child("name")!.get(Label)!.text = awardName;
}
