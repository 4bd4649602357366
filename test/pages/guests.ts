/** Who plays on these pages, the own player first: eight at two tables, or the first four. */
export const EIGHT = [
  "江淮小王子",
  "好运连连",
  "淮安老李",
  "清风徐来",
  "三丁包",
  "小桥流水",
  "江南雨",
  "老猫",
];
export const NAMES = EIGHT.slice(0, 4);
export const HEADS = [3, 7, 5, 2, 6, 4, 8, 1];
/** Their names take the colours of these. */
export const VIP_GRADES = [5, 0, 12, 8, 2, 0, 6, 9];

/** Names that take as much room as there may be, or next to none. */
export const LONG_NAMES = ["我", "一掷千金的掼蛋大王", "江淮第一高手淮安老李", "WWWWWWWWWWWW"];

/** Those whose deals are watched, and what they hold. */
export const WATCHED = NAMES.with(2, "七个字的昵称啊");
export const HANDS = [
  "bj 8H AC AH KD QD QC JH JS JC TD 9S 9D 7S 7H 6H 5H 5S 4D 4C 4S 4H 3H 3S 3H 2H 2C",
  "rj bj 8S 8C 8D 8S AD KH KS QH QH JS JC TH TH TC TC 9D 9H 7D 6C 6C 6D 5C 5H 2S 2C",
  "8C AS AS AH AC KS KC KD KH QS QS QC QD JD 9C 7S 7C 7C 7H 6H 5D 4C 4D 4S 3S 3D 3C",
  "rj 8D 8H AD KC JH JD TS TS TD 9H 9C 9S 7D 6D 6S 6S 5C 5S 5D 4H 3D 3C 2H 2D 2D 2S",
];
