import { kl } from "../../core/kl";
import type { Award } from "../../core/popups/awards";
import { groupBy } from "../../rules";
import type { MagicCountInfo } from "../../wire/messages";
import { oneAtATime } from "../oneAtATime";

/** Keeps what came with a new grade until it can be told. Several grades are told as one. */
export function keepGradeUp(award: Award & { grade: number }): void {
  const { GAME_DATA } = kl.DATACENTER;
  const { magics, initGrade } = GAME_DATA.gradeUpAwardParam ?? { magics: [], initGrade: award.grade - 1 };
  GAME_DATA.gradeUpAwardParam = { ...award, initGrade, magics: addUp([...magics, ...award.magics]) };
}

const whileFree = oneAtATime();

/** Celebrates it, once the player has taken what came before. */
export function showGradeUp(): void {
  const { GAME_DATA } = kl.DATACENTER;
  const award = GAME_DATA.gradeUpAwardParam;
  if (!award || kl.POPLAYER_MGR?.findPopNodeByName("AwardResultUpGrade")) return;
  whileFree(async () => {
    GAME_DATA.gradeUpAwardParam = undefined;
    await kl.POPLAYER_MGR?.showAwardResultUpGrade(award, showGradeUp);
  });
}

/** One entry for each kind of item. */
function addUp(items: readonly MagicCountInfo[]): MagicCountInfo[] {
  return [...groupBy(items, ({ magicInfo }) => magicInfo?.magicID ?? 0).values()].map((same) => ({
    ...same[0]!,
    count: same.reduce((sum, { count }) => sum + count, 0),
  }));
}
