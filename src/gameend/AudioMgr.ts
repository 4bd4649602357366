import { nothing, Outline } from "../core/Outline";

export interface SettingData {
  isMusicOpen: boolean;
  isSoundOpen: boolean;
  isVibrateOpen: boolean;
  bgIdx: number;
  cardSuitIdx: number;
  cardSizeIdx: number;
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
}
