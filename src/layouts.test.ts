import { expect, onTestFinished, test, vi } from "vitest";
import { pictures } from "../generated/pictures";
import { newPopLayer } from "../test/unit/popLayer";
import { atlasesOf, type LayoutLoader } from "./core/BundleMgr";
import { edition } from "./core/kit";
import { noctar } from "./core/kit/Edition";
import { DESIGN, Digits, type Node, type PictureName, Sprite, scenes } from "./engine";
import { fitStage } from "./engine/stage";
import { layouts, sceneLayouts } from "./services";

/** Many screens have other places there. */
const TABLET = { width: 1000, height: 750 };

const screens = Object.entries<LayoutLoader>({ ...layouts, ...sceneLayouts });

/** Wrong names of nodes, of components and of the methods that buttons call show here, and not under a finger. */
test.each(Object.entries<LayoutLoader>(layouts))("%s is built and loads", async (_, load) => {
  await newPopLayer();
  // What one of them fetches would fail while another is tried.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(false);
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  const { default: layout } = await load();
  for (const look of [edition(), noctar]) scenes.show(layout(look));
  fitStage(TABLET);
  scenes.show(layout(edition()));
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

/** What stands on their bodies makes way by itself. */
const OWN_WAYS = ["Guandan/invite_duplicate_ui", "Hall/Invite/invite_create_room"];

test("no open screen is cut off by a window that gets narrower", async () => {
  await newPopLayer();
  vi.spyOn(console, "error").mockReturnValue();
  onTestFinished(() => fitStage(DESIGN));
  const cutOff: string[] = [];
  for (const [path, load] of Object.entries(layouts)) {
    fitStage(DESIGN);
    const { default: layout } = await load();
    const root = layout(edition());
    scenes.show(root);
    fitStage(TABLET);
    const fillsScreen = root.isValid && root.width === 1000;
    const panel = fillsScreen && root.child("body");
    if (panel && (panel.worldBox.x < 0 || panel.worldBox.width > 1000)) cutOff.push(path);
  }
  expect(cutOff).toEqual(OWN_WAYS);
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
