/*
 * Builds the left column as a scroll view with one template for each known entry; HallLeftMenu
 * makes the entries from them by name once it knows which to show.
 */
import { node, owned, scrollView, template } from "../engine";
import { plateEntry } from "./entry";
import { HallLeftMenu } from "./HallLeftMenu";
import { LEFT_ENTRIES, LEFT_ENTRY } from "./leftEntries";

export function hallLeftMenu() {
  const { width, gapX: spacingX, gapY: spacingY, rim: padding } = LEFT_ENTRY;
  // The table's type allows missing values, hence the default in the destructuring.
  const templates = Object.values(LEFT_ENTRIES).map(({ name, ...entry } = {} as never) =>
    template(name, () => plateEntry(name, { at: [0, 0], ...entry })),
  );
  return owned(
    HallLeftMenu,
    node("hall_left_menu", { box: [32, 130, 120, 480], anchor: [0, 1] }, [
      scrollView(
        "column",
        {
          box: [-padding, -padding, width + 2 * padding, 480 + 2 * padding],
          anchor: [0, 1],
          layout: { type: "grid", columns: 1, spacingX, spacingY, padding },
          bounce: false,
        },
        templates,
      ),
    ]),
  );
}
