/*
 * Checks GameAnim from outside: a play or a deal's end goes in, and the class names of the effects
 * below its node come out. Each test gets a new session with seated players. Those that play cards
 * start a deal first, because the room decides which effect a bomb gets. Effects load
 * asynchronously, so the tests wait for them before they look, and move the engine's clock by hand
 * to let an effect end or come too late.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { pictures } from "../../../generated/pictures";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { endDeal } from "../../../test/unit/ending";
import { provideScreens } from "../../../test/unit/screens";
import { newSession } from "../../../test/unit/session";
import { atlasesOf, bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, node, stage } from "../../engine";
import { overlap } from "../../engine/space";
import { fitStage } from "../../engine/stage";
import { ECardType } from "../../rules";
import { GuandanPlayCardSchema } from "../../wire/messages";
import { prefabs } from "../prefabs";
import { AniBase } from "./AniBase";
import { GameAnim } from "./GameAnim";
import { seatPlayers } from "./seats.fixture";
import { bigBomb, rocket, thrownBomb } from "./shows/bombs";
import { dragons, phoenix, tiger } from "./shows/chains";
import { lead, twoUp, win } from "./shows/ends";
import { flush, full, pairs, plate, straight } from "./shows/onCards";
import type { Part, Show } from "./shows/Show";

const { eONE, eSEQ, eTHREES, eBOMB, eFLUSH_BOMB, eROCKET_BOMB, eBOMB_S2 } = ECardType;
const CLASSIC = 1;
const CHAINS = 5;

let anim: GameAnim;
const vibrate = vi.fn();
beforeEach(() => {
  newSession();
  provideScreens();
  Object.assign(kl, { PHONE_TOOL: { vibrate } });
  const above = node("gameAnimNode");
  seatPlayers(above);
  anim = above.add(GameAnim);
});

/**
 * The cards are zero bytes because pathOf reads only how many there are.
 */
const play = (playCardType: number, count: number, flag = 0) =>
  anim.onPlayCard(
    create(GuandanPlayCardSchema, {
      playUserId: PLAYERS[1],
      nextPlayUseId: PLAYERS[2],
      playCardType,
      playCard: new Uint8Array(count),
      flag,
    }),
  );

/**
 * A child without an AniBase gives undefined here, so a stray node makes the comparison fail too.
 */
const shown = () => anim.node.children.map((effect) => effect.get(AniBase)?.constructor.name);

/** Until all that was asked for has come. */
async function arrivals() {
  // The imports settle first; the timer then lets the promises that wait on them run, so that
  // GameAnim can add its node.
  await vi.dynamicImportSettled();
  await new Promise((resolve) => setTimeout(resolve, 1));
}

const room = (playType: number) => ({ gameZoneInfo: { zoneAdaptID: 1, playType, zoneWin: 2 } });

// Six of a kind shows how the room decides: AniBomb6 in a classic room, AniBombSeq among chains,
// and plain AniBomb without gold. Five stays below BIG_BOMB and gets AniBomb in either room.
test.each([
  ["a single card", eONE, 1, room(CLASSIC), []],
  ["a straight", eSEQ, 5, room(CLASSIC), ["AniCardType"]],
  ["a plate", eTHREES, 6, room(CLASSIC), ["AniCardType"]],
  ["a straight flush", eFLUSH_BOMB, 5, room(CLASSIC), ["AniFlush"]],
  ["five of a kind", eBOMB, 5, room(CLASSIC), ["AniBomb"]],
  ["six of a kind", eBOMB, 6, room(CLASSIC), ["AniBomb6"]],
  ["six of a kind without gold", eBOMB, 6, { ...room(CLASSIC), roomId: 5 }, ["AniBomb"]],
  ["five of a kind among chains", eBOMB, 5, room(CHAINS), ["AniBomb"]],
  ["six of a kind among chains", eBOMB, 6, room(CHAINS), ["AniBombSeq"]],
  ["a chain", eBOMB_S2, 8, room(CHAINS), ["AniBombSeq"]],
  ["four jokers", eROCKET_BOMB, 4, room(CLASSIC), ["AniRocket"]],
])("%s", async (_, type, count, deal, effects) => {
  startDeal(deal);
  play(type, count);
  await arrivals();
  expect(shown()).toEqual(effects);
  // Nothing here calls clear, so the effects must have taken themselves away by now.
  clock.advance(4);
  expect(shown()).toEqual([]);
});

test("only the newest play is shown, and none after the deal", async () => {
  startDeal();
  play(eROCKET_BOMB, 4);
  // This raises `wish` while the rocket is still loading, so the rocket's node is destroyed on
  // arrival. The single card has no effect of its own.
  play(eONE, 1);
  await arrivals();
  expect(shown()).toEqual([]);
  // The type has no entry in the map, so the flag alone brings the effect.
  play(ECardType.eInvalid, 0, 1);
  await arrivals();
  expect(shown()).toEqual(["AniJieFeng"]);
  const over = endDeal({ places: [1, 2, 3, 4] });
  // Sends off the effect still on show, and must not bring one of its own now that the deal is
  // over.
  play(eROCKET_BOMB, 4);
  await arrivals();
  clock.advance(0.2);
  expect(shown()).toEqual([]);
  // These places make the deal a win for the own team; otherwise onGameOver would show nothing.
  anim.onGameOver(over);
  await arrivals();
  expect(shown()).toEqual(["AniWin"]);
});

test("what cannot be had or comes late is left out", async () => {
  startDeal();
  // One load fails: show turns the rejection into undefined and gives up without an error.
  const load = vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockRejectedValueOnce(new Error("offline"));
  play(eSEQ, 5);
  await arrivals();
  load.mockRestore();
  play(eSEQ, 5);
  // The clock moves on before the node arrives. One second is more than LATEST_MS, 600, so the
  // node is destroyed instead of shown.
  clock.advance(1);
  await arrivals();
  expect(shown()).toEqual([]);
});

test.each([1, 4 / 3, 20 / 9])(
  "a great play darkens all of a screen %f times as wide as high",
  async (shape) => {
    // The height stays 750 while the width goes from 750 through 1000 to about 1667.
    fitStage({ width: 750 * shape, height: 750 });
    // Effects count their positions from the middle of the screen, so the node has to stand there
    // at each shape.
    const middle = anim.node.parent!.toLocal({ x: stage.width / 2, y: stage.height / 2 });
    anim.node.setPosition(middle.x, middle.y);
    startDeal(room(CHAINS));
    anim.onPlayCard(
      create(GuandanPlayCardSchema, {
        playUserId: PLAYERS[3],
        nextPlayUseId: PLAYERS[0],
        playCardType: eBOMB,
        playCard: new Uint8Array(6),
      }),
    );
    await arrivals();
    const veil = anim.node.find("effect/stage")!.child("panels/plain")!;
    // The overlap equals the stage's box only if the veil covers the whole of it.
    expect(overlap(stage.worldBox, veil.worldBox)).toEqual(stage.worldBox);
  },
);

/**
 * One point serves for the whole path of the thrown bomb, as only the pictures of its show are
 * looked at.
 */
const here = { x: 0, y: 0 };
const shows: Record<string, Show> = {
  ...{ straight, pairs, full, plate, flush, bigBomb, rocket, tiger, phoenix, dragons, twoUp, win },
  ...{ bomb: thrownBomb({ path: [here, here, here], size: 1, isGentle: false }), lead: lead(1) },
};
/**
 * Parts can hold parts, so this goes down to those that have none.
 */
const picturesIn = (parts: readonly Part[]): Part["pictures"] =>
  parts.flatMap((part) => [...part.pictures, ...picturesIn(part.parts ?? [])]);

test.each(Object.keys(shows))("the pictures of %s come with the effects", (name) => {
  // A picture counts as held if its atlas is the kit or belongs to the ani_bomb layout; one from
  // another atlas is listed as missing, even if a different effect would bring it.
  const held = ["kit", ...atlasesOf(prefabs[PrefabConf.Public.ani_bomb.path]!)] as string[];
  const missing = picturesIn(shows[name]!.parts).filter((picture) => !held.includes(pictures[picture].atlas));
  expect(missing).toEqual([]);
});
