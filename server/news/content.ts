import { ECtrlPointMsgType } from "../../src/wire/hall";

/** The notice board, the newest first. The texts may have tags for colour, size and weight. */
export const notices = [
  {
    msgId: 1,
    subject: "欢迎来到掼蛋",
    createTime: "2027-01-01",
    content: `两副牌，四个人，对家是搭档。
先从新手房开始，逢人配在手，好牌不用愁。
祝您玩得开心！

<b>小提示</b>
红桃级牌是逢人配，除大小王外可以当作任意一张牌。
同花顺大过五张的炸弹，小过六张的炸弹。
输家手里有两张大王，可以抗贡。`,
  },
  {
    msgId: 3,
    subject: "炸弹翻倍玩法",
    withTitle: "炸弹翻倍，越炸越多",
    createTime: "2027-01-01",
    content: `在“炸弹翻倍”里，大炸弹会让这一局的输赢翻倍。

<b>翻几倍</b>
五张的炸弹和同花顺翻2倍，六张以上的炸弹翻3倍，四王炸翻4倍。
牌桌左上角的“倍数”会告诉您现在翻了几倍。
手里炸弹多时大胆出手，牌不好时早点让搭档走。

<color=#C4301F>输赢都会翻倍，请根据自己的金币选择房间。</color>`,
  },
  {
    msgId: 4,
    subject: "记牌器使用说明",
    createTime: "2027-01-01",
    content: `记牌器会告诉您，外面每一种牌还剩几张。

<b>在哪里</b>
牌桌右上角的按钮可以打开记牌器，按住它可以移到顺手的地方。
每张记牌器可以用一局，新手礼包里就有。`,
  },
  {
    msgId: 2,
    subject: "文明游戏",
    withTitle: "文明游戏，友善交流",
    createTime: "2027-01-01",
    content: `请合理安排游戏时间，尊重牌桌上的每一位玩家。

遇到不当言论或其他问题，请在大厅的“客服”里告诉我们，我们会在第一时间查看。`,
  },
];

/** What a player reads who has been in the hall for so long. */
export const REST_MS = 3 * 60_000;
export const forResting = {
  msgType: ECtrlPointMsgType.eTxtCMT,
  msgSubject: "每晚冠军赛",
  msgContent: "每晚八点开赛，冠军得500钻石。\n在大厅的“比赛场”里可以报名。",
  buttonText: "知道了",
};

/** Lines that roll over the hall and the table, one after the other. */
export const rollingLines = [
  "红桃级牌是逢人配，除大小王外可以当作任意一张牌",
  "同花顺大过五张的炸弹，小过六张的炸弹",
  "输家手里有两张大王，可以抗贡",
  "<color=#FFD978>每日福利</color>里，每天都能签到、转转盘",
  "不知道怎么出牌时，点一下“提示”",
  "头游和二游是搭档，一次升三级",
  "遇到问题，请在大厅的“客服”里告诉我们",
];

export const NEWS_EVERY_MS = 45_000;
