import { scrollLabel } from "../../core/kit";
import { widthBetween } from "../../core/utils/screen";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { DESIGN, label, type Node, node, sprite, use } from "../../engine";
import { playerHead } from "./PlayerHead.prefab";
import { ResultColumn } from "./ResultColumn";

/** Between partners, and between the two sides. */
const GAP = 12;
const MIDDLE = 232;
/** What a column needs for its texts, and how wide it becomes where there is room. */
const NARROWEST = 250;
const WIDEST = 316;

/** The four of a table, "player0" to "player3" by their positions, with what is told of each. */
export function resultColumns(
  name: string,
  values: readonly (readonly [name: string, title: string])[],
): Node {
  const gaps = 2 * GAP + MIDDLE;
  const width = widthBetween(4 * NARROWEST + gaps, 4 * WIDEST + gaps);
  const column = (width - gaps) / 4;
  const box = [(DESIGN.width - width) / 2, 196, width, 392] as const;
  /** Partners stand side by side. */
  const leftOf = (position: number) =>
    (position > 1 ? column + GAP : 0) + (position % 2 ? 2 * column + GAP + MIDDLE : 0);
  return node(name, { box, with: [use(FittedPanel, { margin: 16 })] }, [
    ...[0, 1, 2, 3].map((position) =>
      sprite(
        `player${position}`,
        "match/side-win",
        { box: [leftOf(position), 0, column, 392], active: false, with: [use(ResultColumn)] },
        [
          scrollLabel("name", { at: [column / 2, 30] }),
          playerHead("head", { box: [column / 2 - 55, 72, 110, 110] }),
          ...values.map(([value, title], index) =>
            node(value, { box: [24, 192 + 43 * index, column - 48, 40] }, [
              label("title", title, { box: [0, 0, 136, 40], fontSize: 25, align: "left" }),
              label("value", "", { box: [136, 0, column - 184, 40], fontSize: 28, align: "right" }),
            ]),
          ),
        ],
      ),
    ),
    sprite("vs", "match/vs", { box: [width / 2 - 90, 130, 180, 123] }),
  ]);
}
