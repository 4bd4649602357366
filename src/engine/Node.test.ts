import { expect, test } from "vitest";
import { Component, clock, node, screen, stage, template } from "./index";

test("a component lives through its callbacks in order", () => {
  const told: string[] = [];
  class Teller extends Component {
    override onLoad() {
      told.push(`load ${this.node.name}`);
    }
    override onEnable() {
      told.push(`enable ${this.node.name}`);
    }
    override start() {
      told.push(`start ${this.node.name}`);
    }
    override update() {
      told.push(`update ${this.node.name}`);
    }
    override onDisable() {
      told.push(`disable ${this.node.name}`);
    }
    override onDestroy() {
      told.push(`destroy ${this.node.name}`);
    }
  }
  const layout = screen(
    Teller,
    node("top", [node("child", { box: [0, 0, 100, 50] }), template("row", () => node("row"))]),
  );
  layout.find("child")?.add(Teller);
  expect(told).toEqual([]);
  stage.addChild(layout);
  expect(told.splice(0)).toEqual(["load top", "load child", "enable top", "enable child"]);
  clock.advance(1 / 60);
  expect(told.splice(0)).toEqual(["start top", "start child", "update top", "update child"]);
  expect(layout.find("child")?.x).toBe(50 - 812);
  layout.destroy();
  expect(told.splice(0)).toEqual(["disable top", "disable child", "destroy top", "destroy child"]);
});
