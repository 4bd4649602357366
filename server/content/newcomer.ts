import { EGender } from "../../src/wire/enums";

const HEADS = 8;
const LONGEST_NAME = 12;

/** With what a player starts. */
export function newcomer(name: string, gender: number, now: number) {
  return {
    registered: now,
    nickname: readableName(name) || "牌友",
    gender: gender === EGender.eFemale ? EGender.eFemale : EGender.eMale,
    icon: 1 + Math.floor(Math.random() * HEADS),
    iconChanged: now,
    gold: 20_000,
    diamonds: 100,
    lastLogin: 0,
  };
}

/** Without what can't be seen or would break a line. */
function readableName(name: string): string {
  const characters = [...name.replace(/[\p{C}\p{Z}]+/gu, " ").trim()];
  return characters.slice(0, LONGEST_NAME).join("");
}
