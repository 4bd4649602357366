import { scrollLabel } from "../../core/kit";
import { label, type Node, node, sprite, use } from "../../engine";
import { playerHead } from "./PlayerHead.prefab";
import { ResultColumn } from "./ResultColumn";

/** Partners stand side by side; the number is the position at the table. */
const COLUMNS = [
  [0, 52],
  [2, 380],
  [1, 928],
  [3, 1256],
] as const;

/** The four of a table, "player0" to "player3", with what is told of each. */
export function resultColumns(
  name: string,
  values: readonly (readonly [name: string, title: string])[],
): Node {
  return node(name, { box: [0, 196, 1624, 392] }, [
    ...COLUMNS.map(([position, left]) =>
      sprite(
        `player${position}`,
        "match/side-win",
        { box: [left, 0, 316, 392], active: false, with: [use(ResultColumn)] },
        [
          scrollLabel("name", { at: [158, 30] }),
          playerHead("head", { box: [103, 72, 110, 110] }),
          ...values.map(([value, title], index) =>
            node(value, { box: [36, 192 + 43 * index, 244, 40] }, [
              label("title", title, { box: [0, 0, 150, 40], fontSize: 25, align: "left" }),
              label("value", "", { box: [150, 0, 94, 40], fontSize: 28, align: "right" }),
            ]),
          ),
        ],
      ),
    ),
    sprite("vs", "match/vs", { box: [722, 130, 180, 123] }),
  ]);
}
