import { EActivityType } from "../../src/wire/enums";
import { DAILY, PURCHASES } from "../lottery/content";

const { eActivityType_HGYX, eActivityType_Text } = EActivityType;

/** What the activity centre shows, each with its text and where its button leads. */
export const activities = [
  {
    activityInfo: { activityID: 1, activityType: eActivityType_Text, name: "新手指南" },
    content: "点击“快速开始”，系统会为您选择合适的房间。\n轮到您出牌时点“提示”，看看能出哪些牌。",
    extParas: JSON.stringify({ type: "gameZoneList", playType: 1 }),
  },
  {
    activityInfo: { activityID: 2, activityType: eActivityType_Text, name: "玩法推荐" },
    content: "不洗牌：上一局的牌原样发出，炸弹满天飞。\n团团转：翻牌定搭档，每局都有新朋友。",
    extParas: JSON.stringify({ type: "gameZoneList", playType: 2 }),
  },
  {
    activityInfo: { activityID: 3, activityType: eActivityType_Text, name: "马年三件套" },
    content: "1000金币换一身新装：马年头像框、气泡和闹钟。",
    extParas: JSON.stringify({ type: "exchange", storeID: 3001, deptID: 300 }),
  },
  {
    activityInfo: { activityID: 4, activityType: eActivityType_Text, name: "欢乐盛夏" },
    content: "完成每日任务，赢取抽奖次数，积分、话费、保温杯等你来抽。",
    extParas: JSON.stringify({ type: "happySummer" }),
  },
  // The lottery itself has a screen of its own.
  { activityInfo: { activityID: DAILY, activityType: eActivityType_HGYX, name: "欢乐盛夏" } },
  { activityInfo: { activityID: PURCHASES, activityType: eActivityType_HGYX, name: "欢乐盛夏" } },
];
