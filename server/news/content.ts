/** The notice board. */
export const notices = [
  {
    msgId: 1,
    subject: "欢迎来到掼蛋",
    withTitle: "欢迎来到掼蛋",
    createTime: "2025-01-01",
    content: "两副牌，四个人，对家是搭档。\n先从新手房开始，逢人配在手，好牌不用愁。\n祝您玩得开心！",
  },
  {
    msgId: 2,
    subject: "文明游戏",
    withTitle: "文明游戏，友善交流",
    createTime: "2025-01-01",
    content: "请合理安排游戏时间，尊重牌桌上的每一位玩家。",
  },
];

/** Lines that roll over the hall and the table. */
export const rollingLines = [
  "红桃级牌是逢人配，除大小王外可以当作任意一张牌",
  "同花顺大过五张的炸弹，小过六张的炸弹",
  "输家手里有两张大王，可以抗贡",
];
