/*
 * Checks that window points land on the right points of the game, whose y runs upwards: its top
 * left corner is 0, 750 however it lies in the window.
 */
import { afterEach, expect, test } from "vitest";
import { DESIGN, type Size } from "./index";
import { fromWindow, setViewport, viewportIn } from "./viewport";

// The viewport is shared by the whole module, so it is put back after each case.
afterEach(() => setViewport(viewportIn(DESIGN, false)));

test.each<{ window: Size; handheld: boolean; corner: [number, number]; where: string }>([
  { window: { width: 800, height: 400 }, handheld: true, corner: [0, 0], where: "fills it" },
  { window: { width: 400, height: 800 }, handheld: true, corner: [400, 0], where: "lies turned in it" },
  { window: { width: 400, height: 800 }, handheld: false, corner: [0, 250], where: "stands between bars" },
])("in a window of $window the game $where", ({ window, handheld, corner }) => {
  const viewport = viewportIn(window, handheld);
  setViewport(viewport);
  expect(fromWindow(...corner)).toEqual({ x: 0, y: 750 });
  const center = fromWindow(window.width / 2, window.height / 2);
  expect(center).toEqual({ x: (750 * viewport.width) / viewport.height / 2, y: 375 });
});
