import { Layout, node, owned, template, use } from "../engine";
import { plateEntry } from "./entry";
import { HallLeftMenu } from "./HallLeftMenu";
import { LEFT_ENTRIES } from "./leftEntries";

export function hallLeftMenu() {
  const column = use(Layout, { type: "grid", columns: 1, spacingX: 4, spacingY: 8, resize: true });
  const templates = Object.values(LEFT_ENTRIES).map(({ name, ...entry } = {} as never) =>
    template(name, () => plateEntry(name, { at: [0, 0], ...entry })),
  );
  return owned(
    HallLeftMenu,
    node("hall_left_menu", { box: [32, 130, 120, 480], anchor: [0, 1] }, [
      node("nd_content", { box: [0, 0, 120, 0], anchor: [0, 1], with: [column] }, templates),
    ]),
  );
}
