/*
 * Checks that untilClosed ends with the screen's destruction and not before, whether the screen is
 * active or hidden.
 */
import { expect, test, vi } from "vitest";
import { Node, stage } from "../../engine";
import { untilClosed } from "./untilClosed";

test.each([
  ["in sight", true, true],
  ["hidden meanwhile", true, false],
  ["hidden", false, false],
  ["shown again meanwhile", false, true],
])("a screen that is %s is waited for until it is gone", async (_, isShown, isShownLater) => {
  const screen = stage.addChild(new Node());
  screen.active = isShown;
  const closed = vi.fn();
  const end = untilClosed(screen).then(closed);
  screen.active = isShownLater;
  // Gives a promise that was settled too early the chance to call closed.
  await Promise.resolve();
  expect(closed).not.toHaveBeenCalled();
  screen.destroy();
  await end;
});
