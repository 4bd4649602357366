import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { isFlag, isNumber, optional, parseJson, recordOf } from "../../core/utils/json";

const KEY = StorageKeys.Setting.setting_data;

/** What the player has chosen for this device. */
export interface SettingData {
  isMusicOpen: boolean;
  isSoundOpen: boolean;
  isVibrateOpen: boolean;
  /** The table's cloth. */
  bgIdx: number;
  cardSuitIdx: number;
  /** 1 for big cards. */
  cardSizeIdx: number;
}

const isStored = recordOf<Partial<SettingData>>({
  isMusicOpen: optional(isFlag),
  isSoundOpen: optional(isFlag),
  isVibrateOpen: optional(isFlag),
  bgIdx: optional(isNumber),
  cardSuitIdx: optional(isNumber),
  cardSizeIdx: optional(isNumber),
});

/** A stored record that lacks a switch has it off. */
export function loadSettings(): SettingData {
  const stored = parseJson(LocalStorageMgr.getItem(KEY), isStored, KEY);
  const isOpen = !stored;
  return {
    isMusicOpen: isOpen,
    isSoundOpen: isOpen,
    isVibrateOpen: isOpen,
    bgIdx: kl.DATACENTER.COMMON_DATA.themeIdx,
    cardSuitIdx: 0,
    cardSizeIdx: 0,
    ...stored,
  };
}

export function saveSettings(settings: SettingData) {
  LocalStorageMgr.setItem(KEY, settings);
}
