import { Layout, node, type SizedPlace, ToggleGroup, use } from "../../engine";
import { type TabEntry, Tabs } from "../widgets/Tabs";
import type { TabLook } from "./tab";

interface TabsOptions extends SizedPlace {
  /** Between two tabs, which are 90 high. */
  spacing?: number;
}

/** A column for `Tabs`, as wide as they will be. */
export const tabs = (name: string, { spacing = 14, ...place }: TabsOptions) =>
  node(name, {
    ...place,
    with: [use(ToggleGroup), use(Layout, { type: "column", spacingY: spacing }), use(Tabs)],
  });

interface TabRowOptions extends Omit<TabsOptions, "spacing"> {
  fontSize: number;
  look?: TabLook;
}

const ROW_SPACING = 11;

/** A row for `Tabs`, which share its width and are as high. */
export const tabRow = (name: string, { fontSize, look = "tab", ...place }: TabRowOptions) =>
  node(name, {
    ...place,
    with: [
      use(ToggleGroup),
      use(Layout, { spacingX: ROW_SPACING }),
      use(Tabs<TabEntry>, { isRow: true, fontSize, look }),
    ],
  });
