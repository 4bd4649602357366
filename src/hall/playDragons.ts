import type { Component } from "../engine";
import { Dragon } from "./Dragon";

/** Whose turn it is, one after the other; the two small entries glow together. */
const TURNS = [
  ["ani"],
  ["hall_middle/icon_1"],
  ["hall_middle/icon_2"],
  ["hall_middle/icon_3", "hall_middle/icon_4"],
] as const;

/** Lets the dragons of the themed edition glow in turn, for as long as the hall shows and none of them is missing. */
export async function playDragons(hall: Component) {
  for (let turn = 0; hall.isValid && hall.node.activeInHierarchy; turn = (turn + 1) % TURNS.length) {
    const dragons = TURNS[turn]!.flatMap((place) => hall.at(place).inChildren(Dragon));
    if (dragons.length < TURNS[turn]!.length) return;
    await Promise.all(dragons.map((dragon) => dragon.glow()));
  }
}
