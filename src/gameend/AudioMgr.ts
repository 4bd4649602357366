import { nothing, Outline } from "../core/Outline";

export interface SettingData {
  isMusicOpen: boolean;
  isSoundOpen: boolean;
  isVibrateOpen: boolean;
  bgIdx: number;
  cardSuitIdx: number;
  cardSizeIdx: number;
}

/** A play as it is voiced. */
export interface VoicedPlay {
  cards: readonly { changeNum: number }[];
  cardType: number;
  maxNum: number;
  gender: number;
  /** It leads, and so beats nobody. */
  isNewTurn: boolean;
}

/** Music, sounds and the player's settings. */
export class AudioMgr extends Outline {
  init: () => void = nothing;
  /** Nothing until the sounds have been loaded. */
  getSettingData: () => SettingData | undefined = nothing;
  saveSettingData: (settings: SettingData) => void = nothing;
  stopSound: () => void = nothing;
  stopMusic: () => void = nothing;
  resumeMusic: () => void = nothing;
  restAudioSource: () => void = nothing;

  playGameMusic: () => void = nothing;
  /** As soon as a deal is over, and when its result opens. */
  playGameWin: (isWin: boolean) => void = nothing;
  playNewGameWin: (isWin: boolean) => void = nothing;

  outPoker: (play: VoicedPlay) => void = nothing;
  playPass: (gender?: number, afterOwnPlay?: boolean) => void = nothing;
  playBaodan: (cardsLeft: number, gender?: number) => void = nothing;
  playDouble: (gender?: number) => void = nothing;
  playNoDouble: (gender?: number) => void = nothing;
}
