import { expect, test } from "vitest";
import { PrefabConf } from "./PrefabConf";
import type { OpenArgs, ScreenEntry } from "./Screens";

test("no two entries lie at the same place", () => {
  const paths = Object.values(PrefabConf).flatMap((group) => Object.values(group).map(({ path }) => path));
  expect(new Set(paths).size).toBe(paths.length);
});

test("an entry opens if it has a layout, and with its own data only", () => {
  const { Public } = PrefabConf;
  const open = <Entry extends ScreenEntry>(...args: [Entry, ...OpenArgs<Entry>]) => args.length;
  open(Public.CommonDialog_dialog_1, { contentText: "" }, { popName: "Question" });
  open(Public.loading);
  const either: typeof Public.CommonDialog_dialog_1 | typeof Public.CommonDialog_dialog_2 =
    Public.CommonDialog_dialog_2;
  open(either, { contentText: "" });
  // @ts-expect-error not the data of this screen
  open(Public.CommonDialog_dialog_1, { contentText: 1 });
  // @ts-expect-error the screen needs its data
  open(Public.CommonDialog_dialog_1);
  // @ts-expect-error the entry has no layout
  open(Public.blackbg_192);
  // @ts-expect-error no entry of the catalogue
  open({ path: "Public/no_such_screen" });
});
