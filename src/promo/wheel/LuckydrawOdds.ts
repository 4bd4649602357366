/*
 * Fills the dialog's table with one copied row for each prize, in the order given.
 */
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Layout } from "../../engine";
import type { BonusItem } from "../../wire/messages";
import { LuckydrawOddsItem } from "./LuckydrawOddsItem";

/** Tells how likely each prize is. */
export class LuckydrawOdds extends PopDialogComponent {
  updateUI(prizes: readonly BonusItem[]) {
    const table = this.at("body/table");
    // Rows of an earlier call go first, or the new ones would be added below them.
    table.removeAllChildren();
    for (const prize of prizes) table.addChild(this.template("odds")).get(LuckydrawOddsItem)!.updateUI(prize);
    // Applied once all the rows are in, so that they are placed together.
    this.part("body/table", Layout).apply();
  }

  clickBtnClose() {
    this.close();
  }
}
