/*
 * Plays one card effect or game ending at a chosen seat and freezes it at a chosen moment.
 * `window.effect` stops the clock, `start` sets up a fresh deal and makes the play, and the clock
 * is then advanced by hand once GameAnim reports that it is showing.
 */
import { AniBase } from "../../src/common/effects/AniBase";
import { GameAnim } from "../../src/common/effects/GameAnim";
import { clock, scenes } from "../../src/engine";
import { PLAYERS } from "../unit/deal";
import { endDeal } from "../unit/ending";
import { begin, openTable, play } from "./moments";

await openTable();

const CLASSIC = 1;
const CHAINS = 5;
/**
 * Includes KH and KC, which the own player lays down before another seat's bomb.
 */
const HAND = "8H 8S AS AD KH KC QS QH QD JC TS TH TC 9S 7H 6S 6C 5H 4S 2C";

/** What is played, and in which room. */
const PLAYS = {
  straight: ["TH 9S 8C 7H 6D", CLASSIC],
  pairs: ["QH QC JS JH TD TC", CLASSIC],
  full: ["JS JH JD 4H 4C", CLASSIC],
  plate: ["9S 9H 9C 8S 8C 8D", CLASSIC],
  flush: ["9H 8H 7H 6H 5H", CLASSIC],
  bomb: ["TS TH TC TD", CLASSIC],
  bigBomb: ["7S 7H 7C 7D 7S 7C", CLASSIC],
  rocket: ["rj rj bj bj", CLASSIC],
  tiger: ["7S 7H 7C 7D 7S 7C", CHAINS],
  phoenix: ["4S 4H 4C 4D 3S 3H 3C 3D", CHAINS],
  dragons: ["5S 5H 5C 5D 4S 4H 4C 4D 3S 3H 3C 3D", CHAINS],
  lead: ["", CLASSIC],
} as const;

/** They beat whatever the player has on the table. */
const BOMBS: ReadonlySet<string> = new Set(["bomb", "bigBomb", "rocket", "tiger", "phoenix", "dragons"]);

/** What is looked at stands still. */
AniBase.prototype.shakeGameDesk = () => {};

const anim = () => scenes.root.inChildren(GameAnim)[0]!;

function start(name: keyof typeof PLAYS | "win" | "twoUp", seat: number) {
  if (name === "win" || name === "twoUp") {
    begin(HAND);
    // Partners sit opposite each other: [1, 3, 2, 4] puts both of them in front, [1, 2, 3, 4] does
    // not.
    anim().onGameOver(endDeal({ places: name === "win" ? [1, 2, 3, 4] : [1, 3, 2, 4] }));
    return;
  }
  const [cards, playType] = PLAYS[name];
  const player = PLAYERS[seat]!;
  const zone = { zoneAdaptID: 1, playType, zoneWin: 2, multiple: 4, pointBase: 2000, tax: 50 };
  begin(HAND, { nextPlayerUserId: player, gameZoneInfo: zone });
  if (BOMBS.has(name) && seat > 0) play(PLAYERS[0]!, "KH KC");
  // `lead` plays no cards and is marked by flag 1.
  play(player, cards, { bombMultiple: 2, flag: name === "lead" ? 1 : 0 });
}

declare global {
  interface Window {
    /** Shows how the effect of a seat's play looks after so many seconds. */
    effect(name: Parameters<typeof start>[0], seat: number, seconds: number): Promise<void>;
  }
}

window.effect = async (name, seat, seconds) => {
  clock.speed = 0;
  start(name, seat);
  // Gives up after 300 frames and advances anyway.
  for (let i = 0; i < 300 && !anim().isShowing; i++) await new Promise(requestAnimationFrame);
  clock.advance(seconds);
};
