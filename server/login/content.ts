import { EMagicFid } from "../../src/wire/items";
import { amountOf } from "../goods/catalogue";

/** With what a player starts. */
export const START = {
  gold: 20_000,
  diamonds: 100,
  items: [
    { item: EMagicFid.eFid_Gd_JPQ_CNT, count: 3 },
    { item: EMagicFid.eFid_Gd_Flower, count: 5 },
  ],
};

/** What else a new player gets once he has played: a single thing, as it is shown. */
export const secondGift = [amountOf(EMagicFid.eFid_Win_Dbl_Card, 1)];
/** So many lost deals cost a new player nothing. */
export const SPARED_LOSSES = 3;

/** When real goods and matches with dear prizes open to a new player, as he reads it before what it is. */
export const ONCE_REGULAR = "在两天里各打完一局金币场，";

/** One of each names a guest. */
export const MOODS = "快乐 爱笑 悠闲 机灵 淡定 幸运 贪吃 勤快 可爱 逍遥 勇敢 温柔".split(" ");
export const FRIENDS = "团子 橘猫 锦鲤 麻雀 汤圆 青蛙 月亮 芒果 松鼠 河豚 豆沙 白鹭".split(" ");

/** Settings that every client gets at its login, by the names under which it knows them. */
export const systemSettings = {
  /** The table's background, from 1 on, for whoever hasn't chosen one. */
  "sys.season.theme.idx": 1,
  /** After so many seconds a new player's first deal begins by itself. */
  "sys.newuser.autoplay.timeout": 10,
};
