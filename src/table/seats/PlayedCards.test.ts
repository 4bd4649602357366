/*
 * Lays five and seven cards into a place 312 wide and checks that the named parts of each covered
 * card end before the next card begins.
 */
import { expect, test } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { toCards } from "../../cards/hand.fixture";
import { node, owned, scenes } from "../../engine";
import { PlayedCards } from "./PlayedCards";

test.each([
  ["2S 2C 2D 2S 7S", ["suit_small", "flag_level"]],
  ["2S 2C 2D 2S 2C 2D 7S", ["suit_small"]],
])(
  "each card of a long play shows its whole suit, and a level card its star while there is room: %s",
  (text, parts) => {
    newSession();
    // This makes the twos level cards, with a star besides the suit; among seven cards the star is
    // not asked for.
    startDeal({ level: 2 });
    const played = owned(PlayedCards, node("played", { box: [0, 0, 10, 10] }));
    scenes.show(played);
    const fan = played.get(PlayedCards)!;
    fan.lieIn({ x: 200, y: 500, width: 312, height: 108, near: 200 }, 1);
    fan.showCards(toCards(text));
    const places = played.children;
    for (const [i, next] of places.slice(1).entries()) {
      for (const name of parts) {
        const { x, width } = places[i]!.children[0]!.child(name)!.worldBox;
        expect(x + width).toBeLessThanOrEqual(next.worldBox.x);
      }
    }
  },
);
