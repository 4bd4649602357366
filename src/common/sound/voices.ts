import { type SoundName, sounds } from "../../../generated/sounds";
import { randomInt } from "../../core/utils/numbers";
import { ECardNumber, ECardType } from "../../rules";
import { EGender } from "../../wire/accounts";

/** A play as it is voiced. */
export interface VoicedPlay {
  cards: readonly { changeNum: ECardNumber }[];
  cardType: number;
  maxNum: ECardNumber;
  gender: number;
  /** It leads, and so beats no other play. */
  isNewTurn: boolean;
}

/** The kind of game, on which it depends how big bombs sound. */
export interface Room {
  isGold: boolean;
  isClassic: boolean;
  isBombSeq: boolean;
}

/** A clip, and the seconds that it waits. */
export interface Cue {
  clip: SoundName;
  delay?: number;
}

type VoiceIn<Name> = Name extends `male/male_${infer Voice}` ? Voice : never;
/** What both a man and a woman can say. */
type Voice = VoiceIn<SoundName>;

const BIG_BOMB = 6;
const FEW_CARDS = 10;
/** From a bomb's voice to its bang. */
const FUSE_SECONDS = 0.5;

/** Plays of one rank are named after it, where there is such a clip. */
const COUNTS: Partial<Record<number, string>> = {
  [ECardType.eONE]: "one",
  [ECardType.ePAIR]: "two",
  [ECardType.eTHREE]: "three",
};
const RANKS: Partial<Record<ECardNumber, string>> = {
  [ECardNumber.eRJ]: "J",
  [ECardNumber.eRQ]: "Q",
  [ECardNumber.eRK]: "K",
  [ECardNumber.eRA]: "A",
  [ECardNumber.eBlackJoker]: "BJ",
  [ECardNumber.eRedJoker]: "RJ",
};

/** The first is heard half as often as the others. */
const BOMB: readonly Voice[] = [
  "play_zhadan_01",
  "play_zhadan_02",
  "play_zhadan_02",
  "play_zhadan_03",
  "play_zhadan_03",
];

const NAMES: Partial<Record<number, readonly Voice[]>> = {
  [ECardType.eTHREE]: ["play_3zhang", "play_3zhang_02"],
  [ECardType.ePAIRS]: ["play_liandui"],
  [ECardType.eTHREES]: ["play_gangban"],
  [ECardType.eTHREE_PAIR]: ["play_3dai2", "play_3dai2_02"],
  [ECardType.eSEQ]: ["play_shun"],
  [ECardType.eBOMB]: BOMB,
  [ECardType.eFLUSH_BOMB]: ["play_tonghuashun", "play_tonghuashun_02"],
  [ECardType.eROCKET_BOMB]: ["play_rocket_01", "play_rocket_02"],
  [ECardType.eBOMB_S2]: BOMB,
  [ECardType.eBOMB_S3]: BOMB,
  [ECardType.eBOMB_S4]: BOMB,
  [ECardType.eBOMB_S5]: BOMB,
  [ECardType.eBOMB_S6]: BOMB,
};

const NAMES_UP_TO_ACE: typeof NAMES = {
  [ECardType.eSEQ]: ["play_shunToA"],
  [ECardType.eFLUSH_BOMB]: ["play_tonghuashunToA"],
};

const EFFECTS: Partial<Record<number, Cue>> = {
  [ECardType.eTHREE]: { clip: "tabo_straight" },
  [ECardType.ePAIRS]: { clip: "tabo_straight" },
  [ECardType.eTHREES]: { clip: "gangban" },
  [ECardType.eTHREE_PAIR]: { clip: "tabo_straight" },
  [ECardType.eSEQ]: { clip: "tabo_straight" },
  [ECardType.eBOMB]: { clip: "tabo_bomb", delay: FUSE_SECONDS },
  [ECardType.eFLUSH_BOMB]: { clip: "flush" },
  [ECardType.eROCKET_BOMB]: { clip: "tabo_rocket", delay: FUSE_SECONDS },
  [ECardType.eBOMB_S2]: { clip: "gd_bainiao", delay: FUSE_SECONDS },
  [ECardType.eBOMB_S3]: { clip: "gd_shuanglong", delay: FUSE_SECONDS },
  [ECardType.eBOMB_S4]: { clip: "gd_shuanglong", delay: FUSE_SECONDS },
  [ECardType.eBOMB_S5]: { clip: "gd_shuanglong", delay: FUSE_SECONDS },
  [ECardType.eBOMB_S6]: { clip: "gd_shuanglong", delay: FUSE_SECONDS },
};

/** All that is heard of a play: the sound of its type, and its player's voice. */
export function playCues(play: VoicedPlay, room: Room): Cue[] {
  if (play.cardType === ECardType.eInvalid) return [passCue(play.gender)];
  return [effectOf(play, room), voiceOf(play, room)].filter((cue) => cue !== undefined);
}

/** `afterOwnPlay`: all others have passed on what the player laid down before. */
export function passCue(gender: number, afterOwnPlay = false): Cue {
  if (chance(90)) return reply(gender, "play_pass_04");
  const rare: readonly Voice[] = ["play_pass_01", "play_pass_02", "play_pass_03"];
  return reply(gender, afterOwnPlay ? "play_pass_05" : pick(rare));
}

export function beatCue(gender: number): Cue {
  return reply(gender, chance(60) ? "play_01" : "play_02");
}

export function doubleCue(gender: number, doubles: boolean): Cue {
  return reply(gender, doubles ? "call_jiabei" : "call_bujiabei");
}

/** Warns of a player who is about to finish. */
export function lastCardsCue(cardsLeft: number, gender: number): Cue | undefined {
  if (cardsLeft > FEW_CARDS) return undefined;
  return { ...reply(gender, pick(["play_crad_finished_01", "play_crad_finished_02"])), delay: 1 };
}

function effectOf(play: VoicedPlay, room: Room): Cue | undefined {
  if (isBigBomb(play) && room.isBombSeq) return { clip: "gd_huxiao", delay: FUSE_SECONDS };
  if (isBigBomb(play) && room.isGold && room.isClassic) return { clip: "gd_bomb6", delay: FUSE_SECONDS };
  return EFFECTS[play.cardType];
}

function voiceOf(play: VoicedPlay, room: Room): Cue | undefined {
  const { cardType, gender, isNewTurn } = play;
  if (isBigBomb(play) && room.isBombSeq) return undefined;
  if (isBigBomb(play) && room.isGold && room.isClassic) return announce(gender, "play_zhadan_02");
  if (!isNewTurn && cardType !== ECardType.eROCKET_BOMB && chance(50)) return beatCue(gender);
  const names = namesOf(play);
  return names && announce(gender, pick(names));
}

const isBigBomb = ({ cardType, cards }: VoicedPlay) =>
  cardType === ECardType.eBOMB && cards.length >= BIG_BOMB;

function namesOf({ cards, cardType, maxNum }: VoicedPlay): readonly Voice[] | undefined {
  const rank = cards[0]?.changeNum ?? ECardNumber.eInvalid;
  const name = `${COUNTS[cardType]}_poker_${RANKS[rank] ?? rank}`;
  const ofRank = [name, `${name}_02`].filter(isVoice);
  if (ofRank.length > 0) return ofRank;
  return (maxNum === ECardNumber.eRA && NAMES_UP_TO_ACE[cardType]) || NAMES[cardType];
}

const isVoice = (name: string): name is Voice => sounds.some((sound) => sound === `male/male_${name}`);

/** A player of unknown gender announces plays in the female voice and answers in the male one. */
const announce = (gender: number, voice: Voice) => say(gender === EGender.eMale, voice);
const reply = (gender: number, voice: Voice) => say(gender !== EGender.eFemale, voice);

const say = (asMan: boolean, voice: Voice): Cue => ({
  clip: asMan ? `male/male_${voice}` : `female/female_${voice}`,
});

const chance = (percent: number) => randomInt(0, 100) < percent;
const pick = <T>(list: readonly T[]) => list[randomInt(0, list.length)]!;
