/*
 * Follows one level card on the engine's clock from initUI to its end event, and pins the order of
 * its stages.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { edition } from "../../core/kit";
import { clock, Label, scenes } from "../../engine";
import { AniLevelCard } from "./AniLevelCard";
import levelCard from "./AniLevelCard.prefab";

beforeEach(() => void newSession());

test("the level card turns up, flies to the level display, and then lets the deal go on", () => {
  const onEnd = vi.fn();
  EventMgr.once(EventDefs.Guandan.ani_level_card_finish, onEnd);
  const card = levelCard(edition());
  scenes.show(card);
  card.get(AniLevelCard)!.initUI(11, { x: -500, y: 300 });
  const face = card.find("aniNode/face")!;
  // Just short of the turn at 1.34 seconds, so the back must still show.
  clock.advance(1.3);
  expect(face.active).toBe(false);
  clock.advance(0.6);
  expect([face.active, face.child("lb_level_num")?.get(Label)?.text]).toEqual([true, "J"]);
  // The clock now stands at 2.3. The flight starts at 2.04 and takes 0.3, so it lands at 2.34,
  // between this check and the one at 2.4.
  clock.advance(0.4);
  expect(onEnd).not.toHaveBeenCalled();
  clock.advance(0.1);
  expect([onEnd.mock.calls.length, card.isValid]).toEqual([1, false]);
});
