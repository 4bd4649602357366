import { EMagicFid } from "../../src/wire/items";

export interface Letter {
  subject: string;
  /** May have tags for colour, size and weight. */
  content: string;
  signature: string;
  /** What is in it for the player to take. */
  goods?: readonly { item: number; count: number }[];
}

const signature = "掼蛋运营团队";

/**
 * Every player finds each of these in his mail box, the last one on top. The names say what somebody has had already:
 * a letter under a new name reaches everybody.
 */
export const letters: Readonly<Record<string, Letter>> = {
  rules: {
    subject: "三分钟学会掼蛋",
    content: `亲爱的玩家：
两副牌，四个人，坐在对面的是您的搭档。谁先出完牌，谁的一方就升级，从2一直打到A。

<b>记住三件事</b>
1. 红桃级牌是<color=#C4301F>逢人配</color>，除大小王外可以当作任意一张牌。
2. 炸弹大过所有普通牌型，张数越多越大。
3. 不知道怎么出牌时，点一下“提示”。

完整的规则在“设置”里。`,
    signature,
  },
  welcome: {
    subject: "新手大礼包已送达",
    content: `亲爱的玩家：
欢迎来到掼蛋！我们为您准备了一份新手礼包，祝您把把好牌、局局头游。`,
    signature,
    goods: [
      { item: EMagicFid.eFid_Gold, count: 10_000 },
      { item: EMagicFid.eFid_Gd_JPQ_CNT, count: 3 },
      { item: EMagicFid.eFid_Gd_Ticket, count: 2 },
    ],
  },
};
