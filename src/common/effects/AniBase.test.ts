/*
 * Checks how effects find their seats, where they are placed, and what they do to the bomb label
 * and the desk. Every test gets a new session and a bare `AniBase` subclass on a node above seated
 * players. `startDeal` and `endDeal` set the game data that decides whether a play is shown at
 * all.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test } from "vitest";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { newSession } from "../../../test/unit/session";
import { EPlayerPos } from "../../cards/GameEnums";
import { clock, Digits, digits, node, scenes } from "../../engine";
import { GuandanPlayCardSchema, InteracMagicMsgSchema } from "../../wire/messages";
import { AniBase } from "./AniBase";
import { seatPlayers } from "./seats.fixture";

/**
 * Opens the protected points and positions to the tests.
 */
class Effect extends AniBase {
  get ends() {
    return [this.attackVec, this.beAttackHeadVec, this.playerPos, this.nextPlayerPos];
  }
}

let effect: Effect;
beforeEach(() => {
  newSession();
  const above = node("effect", [digits("lbMultiple", "", { at: [0, 0] })]);
  seatPlayers(above);
  effect = above.add(Effect);
});

const { eRightPlayer, eFacePlayer, eLeftPlayer, eNoSeatPlayer } = EPlayerPos;
const play = (playUserId: number, more: object = {}) =>
  create(GuandanPlayCardSchema, { playUserId, nextPlayUseId: PLAYERS[2], playCardType: 8, ...more });

test("a play is shown on its cards while its deal runs", () => {
  // The player is seated, but without start data there is no deal to show.
  expect(effect.playAniEffect(play(PLAYERS[1]))).toBe(false);
  startDeal();
  expect(effect.playAniEffect(play(PLAYERS[1]))).toBe(true);
  expect(effect.ends.slice(2)).toEqual([eRightPlayer, eFacePlayer]);
  effect.fixAttackVec();
  // Across, the effect is in the middle of the cards; upwards it takes half of the 0.6 that the
  // ranks leave free, here 60 of a height of 100.
  expect([effect.node.x, effect.node.y]).toEqual([100 + 400 / 2, 10 + 60 / 2]);
  endDeal({ places: [1, 2, 3, 4] });
  // With no `table` set, the data of a finished deal stop the effect.
  expect(effect.playAniEffect(play(PLAYERS[1]))).toBe(false);
});

test("things are thrown from seat to seat, or from the middle by who only watches", () => {
  const throwAt = (fromUserId: number, toUserId: number) =>
    effect.playAniEffectByInteractive(create(InteracMagicMsgSchema, { fromUserId, toUserId }));
  // The throw has to stand first in the array, since `ends` reads what it has just set. User 5 has
  // no seat, so the throw starts from the centre.
  expect([throwAt(5, PLAYERS[3]), effect.ends]).toEqual([
    true,
    [{ x: 0, y: 0 }, { x: 300, y: 50 }, eNoSeatPlayer, eLeftPlayer],
  ]);
  // A target without a seat gives nothing to aim at.
  expect(throwAt(PLAYERS[3], 5)).toBe(false);
});

test("where bombs add to the stakes they say so", () => {
  const gameZoneInfo = { zoneAdaptID: 1, playType: 2, zoneWin: 2 };
  startDeal({ gameZoneInfo, gdMatchId: 5, gdMatchMulConf: JSON.stringify({ bomb4Mul: 3 }) });
  // Four source cards make this a bomb of four, for which the match's own `bomb4Mul` of 3 applies.
  effect.showBombMultiple(play(PLAYERS[1], { playSrcCard: new Uint8Array(4) }));
  expect(effect.node.child("lbMultiple")!.get(Digits)?.text).toBe("+3");
});

test("a bomb shows its multiple, and shakes the desk, which then stands where it stood", () => {
  startDeal();
  const label = effect.node.child("lbMultiple")!;
  clock.advance(0.1);
  // A multiple of 1 leaves the label hidden.
  effect.showBombMultiple(play(PLAYERS[1], { bombMultiple: 1 }));
  expect(label.active).toBe(false);
  effect.showBombMultiple(play(PLAYERS[1], { bombMultiple: 2 }));
  expect([label.active, label.get(Digits)?.text]).toEqual([true, "×2"]);
  const desk = scenes.root.child("gamedesk_ui")!;
  const { x, y } = desk;
  effect.shakeGameDesk();
  clock.advance(0.3);
  // This call comes during the first shake and is ignored. A second motion would take the
  // displaced spot for the desk's place, and the desk would not return to where it stood.
  effect.shakeGameDesk();
  expect([desk.x, desk.y]).not.toEqual([x, y]);
  clock.advance(0.4);
  expect([desk.x, desk.y]).toEqual([x, y]);
});
