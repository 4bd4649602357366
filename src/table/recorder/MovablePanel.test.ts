/*
 * Drags a panel over a bare table and checks where it lies afterwards, when opened again, after a
 * change of the screen, and with a bad stored place.
 */
import { expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { BlockInput, Component, clock, node, type Point, scenes, screen, touch, use } from "../../engine";
import { fitStage } from "../../engine/stage";
import { MovablePanel } from "./MovablePanel";

class Table extends Component {}

/**
 * Ends in the user's id, which both tests set to 7.
 */
const KEY = "User.card_record_position7";
const HOME = { x: 0, y: 75 };

function open() {
  const panel = node("panel", { box: [0, 0, 200, 100], with: [use(BlockInput), use(MovablePanel)] });
  scenes.show(screen(Table, node("table", [panel])));
  panel.get(MovablePanel)!.moveHome(HOME);
  return panel;
}
const placeOf = ({ x, y }: Point) => ({ x, y });

test("a panel stays where the player has dragged it, until the screen changes", () => {
  newSession().USER_DATA.userID = 7;
  const panel = open();
  expect(placeOf(panel)).toEqual(HOME);
  // The finger moves by 100 and 50, which takes the panel from 0, 75 to 100, 125. Lifting it
  // stores the place.
  touch.down(812, 450);
  touch.move(912, 500);
  touch.up();
  clock.advance(0.1);
  expect(placeOf(panel)).toEqual({ x: 100, y: 125 });
  expect(placeOf(open())).toEqual({ x: 100, y: 125 });
  const later = open();
  // The table's new size makes the panel forget the stored place and go home.
  fitStage({ width: 1000, height: 750 });
  expect([placeOf(later), LocalStorageMgr.getItem(KEY)]).toEqual([HOME, undefined]);
});

// Broken JSON, a wrong type, no point at all, and a point outside the screen.
test.each(["{", '{"x":"left"}', "[]", '{"x":5000,"y":0,"z":0}'])(
  "a stored place %s is not taken",
  (stored) => {
    newSession().USER_DATA.userID = 7;
    vi.spyOn(console, "error").mockReturnValue();
    LocalStorageMgr.setItem(KEY, stored);
    expect(placeOf(open())).toEqual(HOME);
  },
);
