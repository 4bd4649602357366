import { expect, test, vi } from "vitest";
import { newPopLayer } from "../test/popLayer";
import { edition } from "./core/kit";
import { noctar } from "./core/kit/Edition";
import { scenes } from "./engine";
import { layouts } from "./services";

/** Wrong names of nodes, of components and of the methods that buttons call show here, and not under a finger. */
test.each(Object.keys(layouts))("%s is built and loads", async (path) => {
  await newPopLayer();
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  const { default: layout } = await layouts[path]!();
  for (const look of [edition(), noctar]) scenes.show(layout(look));
  expect(complaint.mock.calls).toEqual([]);
});
