import { PopDialogComponent } from "../../core/PopDialogComponent";
import { adaptDialog } from "../../core/utils/screen";
import { Label, type Node, type PictureName, ScrollView, Sprite } from "../../engine";
import type { MatchAwardInfo, RspInstMatchDetail } from "../../wire/messages";
import { placesOf } from "../places";

const MEDALS: Partial<Record<number, PictureName>> = {
  1: "match/medal-1",
  2: "match/medal-2",
  3: "match/medal-3",
};

/** Lists all awards of a match, each with what there is to say about it. */
export class IMAwardDetail extends PopDialogComponent {
  override onLoad() {
    adaptDialog(this.at("body"));
  }

  updateUI({ awards }: Pick<RspInstMatchDetail, "awards">) {
    const { content } = this.part("body/sv_awards", ScrollView);
    for (const award of awards) {
      fill(content.addChild(this.template("award_item")), award);
      if (!award.awardDesc) continue;
      content.addChild(this.template("awardDesc_item")).get(Label)!.text = award.awardDesc;
    }
  }
}

function fill(row: Node, award: MatchAwardInfo) {
  const { beginRankNo, endRankNo, awardName } = award;
  const medal = beginRankNo === endRankNo ? MEDALS[beginRankNo] : undefined;
  row.child("medal")!.get(Sprite)!.picture = medal;
  row.child("places")!.get(Label)!.text = medal ? "" : placesOf(award);
  row.child("name")!.get(Label)!.text = awardName;
}
