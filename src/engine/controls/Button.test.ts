/*
 * Puts one button on the shared stage and taps it with made-up fingers, by `touch` for single
 * steps or `press` for a whole tap, while `clock.advance` lets its motion and guard time run.
 * Results show in `taps`, one mock for all tests, whose counts are expected to start from zero in
 * each. The button is 200 by 84 around (500, 300), and the touch points are chosen from that.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { Component } from "../Component";
import { clock } from "../clock";
import { Node } from "../Node";
import { stage } from "../stage";
import { press, touch } from "../touch";
import { Button } from "./Button";

let button: Button;
const taps = vi.fn();

beforeEach(() => {
  const node = stage.addChild(new Node("ok"));
  node.setSize(200, 84);
  node.setPosition(500, 300);
  button = node.add(Button);
  button.onClick(taps);
});

afterEach(() => {
  // Static, so it would go on hearing the buttons of later tests.
  Button.onTap = undefined;
});

describe("a button", () => {
  test("gives way under the finger, acts on release and springs back to its own scale", () => {
    const { node } = button;
    // Mirrored, to show that the press changes `zoom` and leaves the node's own scale alone.
    node.scaleX = -1;
    touch.down(500, 300);
    clock.advance(0.1);
    expect(node.zoom).toBeCloseTo(0.94);
    expect(taps).not.toHaveBeenCalled();
    touch.up();
    expect(taps).toHaveBeenCalledOnce();
    clock.advance(0.2);
    expect([node.zoom, node.scaleX]).toEqual([1, -1]);
  });

  test("means nothing when the finger has left it, and acts again once it is back", () => {
    touch.down(500, 300);
    // This is 100 from the centre, past half the height and the slip, 42 + 24 = 66.
    touch.move(500, 400);
    touch.up();
    expect(taps).not.toHaveBeenCalled();
    touch.down(500, 300);
    touch.move(500, 400);
    touch.move(590, 340);
    touch.up();
    expect(taps).toHaveBeenCalledOnce();
  });

  test.each<[string, () => void]>([
    [
      "hidden",
      () => {
        // Hiding clears the finger, so the release finds no match even though the button is back.
        button.node.active = false;
        button.node.active = true;
      },
    ],
    ["destroyed", () => button.node.destroy()],
    [
      "switched off",
      () => {
        button.interactable = false;
      },
    ],
  ])("does nothing when it was %s under the finger", (_, change) => {
    touch.down(500, 300);
    // The button must have given way by now, or a zoom of 1 at the end would prove nothing.
    clock.advance(0.1);
    change();
    touch.up();
    clock.advance(1);
    expect(taps).not.toHaveBeenCalled();
    expect(button.node.zoom).toBe(1);
  });

  test("takes one finger at a time", () => {
    touch.down(500, 300, 0);
    touch.down(510, 300, 1);
    touch.up(1);
    touch.up(0);
    expect(taps).toHaveBeenCalledOnce();
  });

  test("ignores a double tap for as long as its guard says", () => {
    button.guard = 2;
    press(button.node);
    press(button.node);
    // Ignored taps don't restart the guard: at 1.9 seconds the next one is dropped, and at 2.1 the
    // last one counts.
    clock.advance(1.9);
    press(button.node);
    expect(taps).toHaveBeenCalledTimes(1);
    clock.advance(0.2);
    press(button.node);
    expect(taps).toHaveBeenCalledTimes(2);
  });

  test("swallows its taps while it is off", () => {
    const below = vi.fn();
    stage.on("touchStart", below);
    stage.setSize(1624, 750);
    button.interactable = false;
    press(button.node);
    expect([taps, below].map((heard) => heard.mock.calls.length)).toEqual([0, 0]);
    stage.off("touchStart", below);
  });

  test("runs every entry with its own text, past one that fails and one whose target is gone", () => {
    class Screen extends Component {
      done: string[] = [];
      buy(data: string, by: Button) {
        this.done.push(`${data} by ${by.node.name}`);
      }
      fail() {
        throw new Error("out of stock");
      }
    }
    const screen = stage.addChild(new Node()).add(Screen);
    const gone = new Node().add(Screen);
    gone.node.destroy();
    const logged = vi.spyOn(console, "error").mockImplementation(() => {});
    Button.onTap = ({ node }) => screen.done.push(`sound of ${node.name}`);
    // Pushed directly, since `bindClick` looks the method up beforehand and would fail on
    // "missing". Here "fail" and "missing" are logged and the gone target is skipped without a
    // log, which makes two.
    button.clicks.push(
      { target: screen, handler: "fail", data: "" },
      { target: screen, handler: "missing", data: "" },
      { target: gone, handler: "buy", data: "nothing" },
      { target: screen, handler: "buy", data: "gold" },
    );
    press(button.node);
    expect(screen.done).toEqual(["sound of ok", "gold by ok"]);
    expect(gone.done).toEqual([]);
    expect(logged).toHaveBeenCalledTimes(2);
    logged.mockRestore();
  });
});
