import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Label, type Node, type PictureName, Sprite } from "../../engine";
import { EMatchType } from "../../wire/matches";
import type { InstMatchUserTopInfo } from "../../wire/messages";

type Score = Pick<InstMatchUserTopInfo, "dScore" | "levelScore" | "upLevel" | "oppLevelScore">;

const WIDE_COLUMN = 150;

const MEDALS: Partial<Record<number, PictureName>> = {
  1: "match/medal-1",
  2: "match/medal-2",
  3: "match/medal-3",
};

/** A medal for the first three, words for all others. */
export function showPlace(place: Node, rank: number, words = rank > 0 ? `${rank}` : "-") {
  const medal = MEDALS[rank];
  place.child("medal")!.get(Sprite)!.picture = medal;
  place.child("txt")!.get(Label)!.text = medal ? "" : words;
}

/** From the first on; those without a text stay empty. */
export function writeFigures(figures: Node, texts: readonly (string | number)[]) {
  for (const [index, figure] of figures.children.entries()) figure.get(Label)!.text = `${texts[index] ?? ""}`;
}

/** What players build themselves brings nothing: there the figures take the award's room as well. */
export function showAwardColumn(award: Node, figures: Node, matchType: number | undefined) {
  award.active = matchType !== EMatchType.eSelfBuild;
  if (award.active) return;
  for (const [index, figure] of figures.children.entries()) figure.x = WIDE_COLUMN * (index + 0.5);
}

export const figuresOf = ({ dScore, levelScore, upLevel, oppLevelScore }: Score) =>
  [dScore, levelScore, upLevel, oppLevelScore] as const;

/** What a place brings: its picture, and its name where there is room for it. */
export function showAward(award: Node, itemId: number, name = "") {
  const icon = award.child("icon")!.get(Sprite)!;
  icon.picture = undefined;
  if (itemId > 0) loadRemoteSpriteWithMagicID(icon, itemId, "contain");
  award.child("name")!.get(Label)!.text = name;
  award.child("none")!.active = itemId <= 0 && !name;
}
