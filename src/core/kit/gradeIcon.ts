import { label, owned, type PictureName, type Place, sprite } from "../../engine";
import { GradeIcon } from "../widgets/GradeIcon";
import { edition } from "./Edition";

/** On small stars the grade sticks out. */
const SMALLEST_LETTERS = 20;

/** A star with the player's grade, 44 x 44 unless its box says otherwise. */
export function gradeIcon(
  name: string,
  { box = [0, 0, 44, 44], ...place }: Place,
  star: PictureName = "icons/star",
) {
  const { gold } = edition().palette;
  const [, , width, height] = box;
  return owned(
    GradeIcon,
    sprite(name, star, { box, ...place }, [
      label("lb_grade", "1", {
        at: [width / 2, 0.52 * height],
        fontSize: Math.max(SMALLEST_LETTERS, 0.48 * height),
        color: "#FFFFFF",
        outline: { color: gold.line, width: 5 },
      }),
    ]),
  );
}
