/*
 * Checks which clips a play or a pass can set off. `heard` runs the cue functions with
 * `Math.random` forced through a grid of values and gathers the distinct results, and the tests
 * compare that whole set with the expected one. A clip that can no longer come up fails a test
 * just as an extra one does, but how often each comes up is not measured.
 */
import { expect, test, vi } from "vitest";
import { ECardNumber, ECardType } from "../../rules";
import { EGender } from "../../wire/accounts";
import { type Cue, passCue, playCues, type Room, type VoicedPlay } from "./voices";

const { eMale, eFemale, eUnkownGender } = EGender;
/**
 * The rooms differ in how a bomb of six or more cards sounds: `gd_bomb6` with a voice here,
 * `gd_huxiao` without one in `bombSeq`.
 */
const classic: Room = { isGold: true, isClassic: true, isBombSeq: false };
const bombSeq: Room = { isGold: true, isClassic: false, isBombSeq: true };

/** Everything that can be heard, whatever the dice say. */
function heard(cues: () => Cue[]) {
  const found = new Set<string>();
  const random = vi.spyOn(Math, "random");
  for (const first of dice) {
    for (const second of dice) {
      // The first throw gets `first`, later ones `second`. A pair is enough, since a play throws
      // at most twice: whether to answer as a beat, then which clip.
      random.mockReturnValueOnce(first).mockReturnValue(second);
      // The delay is part of the entry, as in "tabo_bomb +0.5", so a wrong delay fails too.
      for (const { clip, delay } of cues()) found.add(delay ? `${clip} +${delay}` : clip);
    }
  }
  random.mockRestore();
  return [...found].sort();
}
/**
 * Steps of 0.05 from 0 to 0.95 fall on both sides of the 50, 60 and 90 percent chances.
 */
const dice = Array.from({ length: 20 }, (_, i) => i / 20);

/**
 * By default a man leads with cards of one rank, even for a straight: the voices look only at the
 * first card, the count, the type and `maxNum`. `more` comes last and so overrides.
 */
const play = (cardType: number, rank: number, count: number, more: Partial<VoicedPlay> = {}): VoicedPlay => ({
  cards: Array.from({ length: count }, () => ({ changeNum: rank })),
  cardType,
  maxNum: rank,
  gender: eMale,
  isNewTurn: true,
  ...more,
});

const { eONE, ePAIR, eTHREE, eSEQ, eBOMB, eBOMB_S4, eROCKET_BOMB, eFLUSH_BOMB } = ECardType;
const BOMBS = ["male/male_play_zhadan_01", "male/male_play_zhadan_02", "male/male_play_zhadan_03"];
const BEATS = ["male/male_play_01", "male/male_play_02"];

// Each row lists the effect together with all possible voices. A triple of fives has no clip for
// its rank and falls back to the names of its type, while a big bomb in `classic` keeps the second
// bomb voice even when it beats.
test.each<[string, VoicedPlay, Room, string[]]>([
  ["a single", play(eONE, 7, 1, { gender: eFemale }), classic, ["female/female_one_poker_7"]],
  [
    "a rank with two clips",
    play(eONE, ECardNumber.eRJ, 1),
    classic,
    ["male/male_one_poker_J", "male/male_one_poker_J_02"],
  ],
  ["red jokers", play(ePAIR, ECardNumber.eRedJoker, 2), classic, ["male/male_two_poker_RJ"]],
  [
    "a triple without a clip of its own",
    play(eTHREE, 5, 3),
    classic,
    ["male/male_play_3zhang", "male/male_play_3zhang_02", "tabo_straight"],
  ],
  [
    "a straight to the ace",
    play(eSEQ, ECardNumber.eRA, 5),
    classic,
    ["male/male_play_shunToA", "tabo_straight"],
  ],
  [
    "one that beats",
    play(eSEQ, ECardNumber.eRA, 5, { isNewTurn: false }),
    classic,
    [...BEATS, "male/male_play_shunToA", "tabo_straight"],
  ],
  [
    "a straight flush",
    play(eFLUSH_BOMB, 9, 5),
    classic,
    ["flush", "male/male_play_tonghuashun", "male/male_play_tonghuashun_02"],
  ],
  ["a bomb", play(eBOMB, 9, 5), classic, [...BOMBS, "tabo_bomb +0.5"]],
  ["a big one", play(eBOMB, 9, 6, { isNewTurn: false }), classic, ["gd_bomb6 +0.5", BOMBS[1]!]],
  ["a big one among sequences", play(eBOMB, 9, 6), bombSeq, ["gd_huxiao +0.5"]],
  ["adjacent bombs", play(eBOMB_S4, 9, 16), bombSeq, ["gd_shuanglong +0.5", ...BOMBS]],
  [
    "four jokers that beat",
    play(eROCKET_BOMB, 17, 4, { isNewTurn: false }),
    classic,
    ["male/male_play_rocket_01", "male/male_play_rocket_02", "tabo_rocket +0.5"],
  ],
  [
    "who hides his gender",
    play(eONE, 7, 1, { gender: eUnkownGender, isNewTurn: false }),
    classic,
    ["female/female_one_poker_7", ...BEATS],
  ],
])("the sounds of %s", (_, played, room, clips) => {
  expect(heard(() => playCues(played, room))).toEqual([...clips].sort());
});

test("a pass is heard alone", () => {
  const pass = (n: number) => `male/male_play_pass_0${n}`;
  expect(heard(() => playCues(play(ECardType.eInvalid, 0, 0), classic))).toEqual([1, 2, 3, 4].map(pass));
  // After the player's own play the rare clip is 5 instead of 1 to 3; clip 4 stays the usual one.
  expect(heard(() => [passCue(eMale, true)])).toEqual([4, 5].map(pass));
});
