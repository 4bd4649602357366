import { EGender, EMagicFid } from "../../src/wire/enums";

/** The drawn heads in `art/heads`, numbered from 1 on. */
export const HEADS = 8;
const LONGEST_NAME = 12;

/** With what a player starts. */
export function newcomer(name: string, gender: number, now: number, random: () => number) {
  return {
    registered: now,
    nickname: readableName(name) || "牌友",
    gender: gender === EGender.eFemale ? EGender.eFemale : EGender.eMale,
    icon: 1 + Math.floor(random() * HEADS),
    iconChanged: now,
    gold: 20_000,
    diamonds: 100,
    items: [
      { id: 1, item: EMagicFid.eFid_Gd_JPQ_CNT, count: 3 },
      { id: 2, item: EMagicFid.eFid_Gd_Flower, count: 5 },
    ],
  };
}

/** Without what can't be seen or would break a line. */
function readableName(name: string): string {
  const characters = [...name.replace(/[\p{C}\p{Z}]+/gu, " ").trim()];
  return characters.slice(0, LONGEST_NAME).join("");
}
