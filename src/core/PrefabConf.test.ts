import { expect, test } from "vitest";
import { PrefabConf } from "./PrefabConf";
import type { PopupOptions } from "./Screens";

interface TestScreens {
  "test/store": { Store: { updateUI(data: { moneyType: string }): void } };
  "test/rules": { Rules: object };
}

test("no two entries lie at the same place", () => {
  const paths = Object.values(PrefabConf).flatMap((group) => Object.values(group).map(({ path }) => path));
  expect(paths).toHaveLength(227);
  expect(new Set(paths).size).toBe(227);
});

test("a path takes its own component and data only", () => {
  const open = <Path extends string>(options: PopupOptions<Path, TestScreens>) => options.path;
  open({ path: "test/store", componentName: "Store", uiData: { moneyType: "jinbi" } });
  open({ path: "test/rules", componentName: "Rules" });
  open({ path: "named/by the server", componentName: "Anything", uiData: 1 });
  // @ts-expect-error not the component of this path
  open({ path: "test/store", componentName: "Rules", uiData: { moneyType: "jinbi" } });
  // @ts-expect-error not the data of this component
  open({ path: "test/store", componentName: "Store", uiData: 1 });
  // @ts-expect-error the component needs its data
  open({ path: "test/store", componentName: "Store" });
});
