/*
 * Checks that a listener lasts as long as the phase in which its component added it. The one from
 * `onLoad` survives disabling, the one from `onEnable` ends there and is added again on the next
 * enabling; the `since` text in `heard` tells them apart.
 */
import { expect, test } from "vitest";
import { Component, Node, scenes } from "../engine";
import { EventDefs } from "./EventDefs";
import { EventMgr } from "./EventMgr";
import { listen } from "./listen";

const { show_toast } = EventDefs.Global;

class Ear extends Component {
  readonly heard: string[] = [];
  override onLoad() {
    this.hear("loaded");
  }
  override onEnable() {
    this.hear("enabled");
  }
  hear(since: string) {
    listen(this, { [show_toast]: () => this.heard.push(since) });
  }
}

test("a component hears for as long as what it was doing when it began to listen", () => {
  const node = new Node("ear");
  const ear = node.add(Ear);
  scenes.show(node);
  const heardNow = () => {
    ear.heard.length = 0;
    EventMgr.emit(show_toast, "");
    return [...ear.heard];
  };
  expect(heardNow()).toEqual(["loaded", "enabled"]);
  node.active = false;
  expect(heardNow()).toEqual(["loaded"]);
  node.active = true;
  expect(heardNow()).toEqual(["loaded", "enabled"]);
  node.destroy();
  // Listening for an owner that is already destroyed must leave no listener behind.
  ear.hear("destroyed");
  expect(heardNow()).toEqual([]);
});
