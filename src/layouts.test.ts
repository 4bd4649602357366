import { expect, test, vi } from "vitest";
import { pictures } from "../generated/pictures";
import { newPopLayer } from "../test/unit/popLayer";
import { atlasesOf, type LayoutLoader } from "./core/BundleMgr";
import { edition } from "./core/kit";
import { noctar } from "./core/kit/Edition";
import { Digits, type Node, type PictureName, Sprite, scenes } from "./engine";
import { layouts, sceneLayouts } from "./services";

const screens = Object.entries<LayoutLoader>({ ...layouts, ...sceneLayouts });

/** Wrong names of nodes, of components and of the methods that buttons call show here, and not under a finger. */
test.each(Object.entries<LayoutLoader>(layouts))("%s is built and loads", async (_, load) => {
  await newPopLayer();
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  const { default: layout } = await load();
  for (const look of [edition(), noctar]) scenes.show(layout(look));
  expect(complaint.mock.calls).toEqual([]);
});

/** What a layout names is there before it opens. */
test.each(screens)("%s names the atlases that it is drawn from", async (_, load) => {
  await newPopLayer();
  vi.spyOn(console, "error").mockReturnValue();
  const { default: layout } = await load();
  const root = layout(edition());
  const drawn = picturesIn(root);
  scenes.show(root);
  const named = new Set<string>(["kit", ...atlasesOf(load)]);
  const unnamed = [...drawn, ...picturesIn(root)].filter((name) => !named.has(pictures[name].atlas));
  expect(unnamed.map((name) => `${name} is in "${pictures[name].atlas}"`)).toEqual([]);
});

/** Those of copies that are yet to be made count too. */
function picturesIn(root: Node): PictureName[] {
  const copies = [...root.templates.values()].map((make) => make());
  return [
    ...root.getAll(Sprite).flatMap(({ picture }) => picture ?? []),
    ...root.getAll(Digits).map(() => "digits/gold-0" as const),
    ...[...root.children, ...copies].flatMap(picturesIn),
  ];
}
