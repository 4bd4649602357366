import { Layout, node, type Place, ToggleGroup, use } from "../../engine";
import { Tabs } from "../widgets/Tabs";

interface TabsOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  /** Between two tabs, which are 90 high. */
  spacing?: number;
}

/** A column for `Tabs`, as wide as they will be. */
export const tabs = (name: string, { spacing = 14, ...place }: TabsOptions) =>
  node(name, {
    ...place,
    with: [use(ToggleGroup), use(Layout, { type: "column", spacingY: spacing }), use(Tabs)],
  });
