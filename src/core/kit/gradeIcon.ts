import { label, owned, type Place, sprite } from "../../engine";
import { GradeIcon } from "../widgets/GradeIcon";
import { edition } from "./Edition";

/** A star with the player's grade, 44 x 44. */
export function gradeIcon(name: string, place: Place) {
  const { gold } = edition().palette;
  return owned(
    GradeIcon,
    sprite(name, "icons/star", { box: [0, 0, 44, 44], ...place }, [
      label("lb_grade", "1", {
        box: [0, 8, 44, 30],
        fontSize: 21,
        color: "#FFFFFF",
        outline: { color: gold.line, width: 5 },
      }),
    ]),
  );
}
