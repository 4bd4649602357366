import { Button, type Component, Sprite } from "../../engine";

/** What a player whose turn it is can do with his hand. */
export interface Chances {
  /** Some play of his beats the table. Without one he can only pass. */
  canBeat: boolean;
  /** The selected cards are such a play. */
  canPlay: boolean;
}

/** A player who leads cannot pass. */
export function showPlayButtons(
  owner: Component,
  bar: string,
  { canBeat, canPlay }: Chances,
  leads: boolean,
) {
  const show = (name: string, isShown: boolean, isEnabled = true) => {
    const button = owner.part(`${bar}/${name}`, Button);
    button.node.active = isShown;
    button.interactable = isEnabled;
  };
  show("btn_pass_card", canBeat, !leads);
  show("btn_play_card", canBeat, canPlay);
  show("btn_must_pass", !canBeat);
}

/** Arranges the chosen cards, or lets an arranged group go again. */
export function showSortButtons(owner: Component, bar: string, count: number, showSort: boolean) {
  owner.at(`${bar}/btn_sortCard`).active = showSort;
  owner.at(`${bar}/btn_resumeCard`).active = !showSort;
  owner.part(`${bar}/btn_sortCard`, Button).interactable = count > 0;
}

/** Whether the server has arranged the hand. */
export function showSysSort(owner: Component, bar: string, on: boolean) {
  owner.part(`${bar}/btn_sortCard_sys`, Sprite).picture = on ? "buttons/chip-on" : "buttons/chip";
}
