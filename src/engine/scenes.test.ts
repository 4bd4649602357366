/*
 * Checks how scenes take each other's place on the stage, and that a failed or outdated request
 * leaves the present one standing. Sources are registered as functions that promise a maker, so
 * each test decides when and whether a scene arrives.
 */
import { expect, test, vi } from "vitest";
import { Component, clock, Node, node, scenes, screen, stage } from "./index";

class Scene extends Component {}

const scene = (name: string) => () => screen(Scene, node(name));

test("one scene follows another below the nodes that outlive them", async () => {
  scenes.register("logo", async () => scene("logo"));
  scenes.register("hall", async () => scene("hall"));
  const launched: string[] = [];
  // The callback runs after the scene is shown, so `current` already gives the new name.
  await scenes.load("logo", () => launched.push(scenes.current));
  const logo = scenes.root;
  scenes.addPersistent(new Node("popUps"));
  expect(await scenes.load("hall", () => launched.push(scenes.current))).toBe(true);
  expect(launched).toEqual(["logo", "hall"]);
  expect(logo.isValid).toBe(false);
  // A scene is added at index 0, below "popUps", though that was there first.
  expect(stage.children.map((root) => root.name)).toEqual(["hall", "popUps"]);
  expect(scenes.root.worldBox).toEqual({ x: 0, y: 0, width: 1624, height: 750 });
});

test("a scene that cannot be had, or comes too late, leaves the present one", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  scenes.register("broken", () => Promise.reject(new Error("offline")));
  scenes.register("slow", () => new Promise((resolve) => setTimeout(() => resolve(scene("slow")), 5)));
  scenes.register("quick", async () => scene("quick"));
  // Both are asked for before either arrives. "slow" comes 5 ms later with an older request number
  // and is turned away.
  expect(await Promise.all([scenes.load("slow"), scenes.load("quick")])).toEqual([false, true]);
  expect([await scenes.load("broken"), await scenes.load("unknown")]).toEqual([false, false]);
  scenes.register("lost", () => new Promise(() => {}));
  const lost = scenes.load("lost");
  // This source never answers; only the passing of time on the game's clock ends the wait.
  clock.advance(31, 1);
  expect(await lost).toBe(false);
  expect(scenes.current).toBe("quick");
  // "broken", "unknown" and "lost" are logged; "slow" was merely overtaken, which is no error.
  expect(log).toHaveBeenCalledTimes(3);
  log.mockRestore();
});
