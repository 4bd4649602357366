import { node, owned, type Place, sprite } from "../engine";
import { Dragon } from "./Dragon";

/** 376 x 460, as large as the cat in whose place it is. */
export function dragon(place: Place) {
  return owned(
    Dragon,
    node("dragon", { box: [0, 0, 376, 460], ...place }, [
      sprite("body", "noctar/dragon-body", { box: [0, 0, 376, 460] }),
      sprite("head", "noctar/dragon-head", { at: [176, 106], scale: 0.66 }),
      sprite("pearl", "noctar/dragon-pearl", { at: [326, 150], scale: 0.62 }),
      sprite("gleam", "hall/gleam", { at: [188, 230], scale: 3, opacity: 0 }),
    ]),
  );
}

/** One that looks over the upper edge of an entry. */
export function smallDragon(place: Place) {
  return owned(
    Dragon,
    node("dragon", { box: [0, 0, 88, 78], ...place }, [
      sprite("head", "noctar/dragon-head", { at: [44, 39], scale: 0.25 }),
      sprite("gleam", "hall/gleam", { at: [44, 39], opacity: 0 }),
    ]),
  );
}
