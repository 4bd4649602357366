import { EGender, EMagicFid } from "../../src/wire/enums";

/** The drawn heads in `art/heads`, numbered from 1 on. */
export const HEADS = 8;
const LONGEST_NAME = 12;

/** What a client calls a guest, whom nobody has asked for his name: six characters of chance. */
const GUEST = /^rzgd-([0-9a-z]{6})$/;
/** One of each names him. */
const MOODS = "快乐 爱笑 悠闲 机灵 淡定 幸运 贪吃 勤快 可爱 逍遥 勇敢 温柔".split(" ");
const FRIENDS = "团子 橘猫 锦鲤 麻雀 汤圆 青蛙 月亮 芒果 松鼠 河豚 豆沙 白鹭".split(" ");

/** With what a player starts. */
export function newcomer(name: string, gender: number, now: number, random: () => number) {
  return {
    registered: now,
    nickname: guestName(name) || readableName(name) || "牌友",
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

function guestName(name: string): string | undefined {
  const chance = Number.parseInt(GUEST.exec(name)?.[1] ?? "", 36);
  if (Number.isNaN(chance)) return undefined;
  const mood = MOODS[chance % MOODS.length];
  return `${mood}的${FRIENDS[Math.floor(chance / MOODS.length) % FRIENDS.length]}`;
}

/** Without what can't be seen or would break a line. */
function readableName(name: string): string {
  const characters = [...name.replace(/[\p{C}\p{Z}]+/gu, " ").trim()];
  return characters.slice(0, LONGEST_NAME).join("");
}
