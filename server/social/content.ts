import { EMagicFid } from "../../src/wire/items";

/** What players can say at the table, by the numbers that the messages use. */
export const phrases: Readonly<Record<number, string>> = {
  1: "快点吧，我等得花儿都谢了",
  2: "搭档，这把看你的了",
  3: "你的牌打得太好啦",
  4: "不好意思，手滑了",
  5: "别急，让我想一想",
  6: "合作愉快，再来一局",
  7: "稳住，我们能赢",
  8: "这手牌，神仙也难救",
  9: "大家好，很高兴见到各位",
};

const { eFid_Gd_Flower, eFid_Gd_Like, eFid_Gd_Egg, eFid_Gd_Brick } = EMagicFid;

/** What a robot may do when somebody has thrown a bomb or is the first to finish: say something, or throw it. */
export const reactions = {
  bomb: {
    /** One such play in so many moves a robot. */
    rarity: 5,
    partner: { says: [3, 7], throws: [eFid_Gd_Like, eFid_Gd_Flower] },
    opponent: { says: [8, 5], throws: [eFid_Gd_Egg, eFid_Gd_Brick] },
  },
  first: {
    rarity: 2,
    partner: { says: [3, 7], throws: [eFid_Gd_Flower, eFid_Gd_Like] },
    opponent: { says: [3, 8], throws: [eFid_Gd_Like, eFid_Gd_Egg] },
  },
} as const;
