/*
 * Fills one column of a result: the outcome picks a panel and its colours, and head, name and
 * value lines follow. The column is laid out inactive, so nothing of it is seen before show runs.
 */
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Component, Label, Sprite } from "../../engine";
import type { HeadInfo } from "./headInfo";
import { nameOnPaper } from "./nameOnPaper";
import { PlayerHead } from "./PlayerHead";

const LOOKS = {
  won: { panel: "match/side-win", outline: "#5A1E08", titles: "#8A5F3C", values: "#4A2816" },
  lost: { panel: "match/side-lose", outline: "#22324A", titles: "#5B6F8A", values: "#2C4563" },
} as const;

interface Result {
  hasWon: boolean;
  /**
   * The number is required here because the colour of the name is looked up by it.
   */
  head: HeadInfo & { userId: number };
  nickname: string;
  vipGrade: number;
  /** By the names that the layout gives them. */
  values: Readonly<Record<string, string | number>>;
}

/** How a player has done, beside the others of his table. */
export class ResultColumn extends Component {
  show({ hasWon, head, nickname, vipGrade, values }: Result) {
    const look = hasWon ? LOOKS.won : LOOKS.lost;
    this.node.active = true;
    this.part("", Sprite).picture = look.panel;
    this.part("head", PlayerHead).updateHeadIcon(head);
    const width = this.part("name", HorizontalScrollLabel).updateContent({
      content: nickname,
      fontSize: 25,
      maskLength: 7,
      ...nameOnPaper("#FFFFFF", vipGrade, head.userId),
      outlineWidth: 5,
      outlineColor: look.outline,
    });
    // The width is known only once the text is set; 120 wide gives x = -60, which centres the name
    // around 0.
    this.at("name").x = -width / 2;
    // Each key serves as a node path, so it must be one of the names given to resultColumns.
    for (const [name, value] of Object.entries(values)) {
      this.part(`${name}/title`, Label).color = look.titles;
      Object.assign(this.part(`${name}/value`, Label), { text: `${value}`, color: look.values });
    }
  }
}
