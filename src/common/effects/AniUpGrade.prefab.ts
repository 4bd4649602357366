/*
 * Builds a grade's badge and the rays around it, which AniUpGrade finds by name and sets moving.
 * Both share the middle at 140, 140. Other layouts can place the same node under their own name
 * through gradeTurn.
 */
import { gradeIcon } from "../../core/kit";
import { type Movement, Skeleton } from "../../core/widgets/Skeleton";
import { node, owned, type Place, sprite, tween, use } from "../../engine";
import { AniUpGrade } from "./AniUpGrade";

export default () => gradeTurn("ani_level_up");

/** A grade that turns into a higher one, 280 x 280. */
export function gradeTurn(name: string, place: Place = {}) {
  return owned(
    AniUpGrade,
    node(name, { box: [0, 0, 280, 280], ...place }, [
      sprite("xuanzhuan", "table/result-rays", {
        box: [-60, -60, 400, 400],
        with: [use(Skeleton, { movements: { animation } })],
      }),
      gradeIcon("layout_grade", { box: [20, 24, 240, 232] }, "grade/star"),
    ]),
  );
}

/**
 * Lasts 0.2 + 0.6 + 0.2 = 1 second, so it is over before the next grade comes 1.5 seconds after
 * the last.
 */
const animation: Movement = (rays) =>
  tween(rays).to(0.2, { scale: 1.25 }).by(0.6, { angle: 90 }, { ease: "quadOut" }).to(0.2, { scale: 1 });
