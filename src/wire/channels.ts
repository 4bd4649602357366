/*
 * Pairs a constant table of channel numbers with a type of the same name, so one import serves for
 * values and annotations alike.
 */
import type { Values } from "./heads";

/** The channels through which the app is distributed. */
export const ESPConfig = {
  eDefaultTestSP: 10010001,
  eDefaultSP: 10020001,
  ePelora_01: 10030001,
  ePelora_02: 10030002,
  eTesmoSP: 10050002,
  eOrbelGame: 10130001,
  eYSDK: 10140001,
  eAppleStore: 10150001,
  eHuaWei_HarMony: 10020003,
  eHuaWei_Android: 10180001,
  eNoctar_WeiXin: 10200001,
  eHonor: 10210001,
  eWeiXin_Android: 10220001,
} as const;
export type ESPConfig = Values<typeof ESPConfig>;
