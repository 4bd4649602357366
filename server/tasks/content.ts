import { EActivityType, ETaskType } from "../../src/wire/enums";
import { diamonds, gold } from "../goods/catalogue";

/** What a player can do for a reward each day. */
const tasks = [
  {
    taskType: ETaskType.eTaskType_Timer_Login,
    name: "午间登录",
    times: { startTime: "12:00:00", endTime: "14:00:00" },
    reward: gold(1000),
  },
  {
    taskType: ETaskType.eTaskType_Timer_Login,
    name: "晚间登录",
    times: { startTime: "18:00:00", endTime: "22:00:00" },
    reward: gold(1000),
  },
  { taskType: ETaskType.eTaskType_Play_Count, name: "完成3局游戏", target: 3, reward: gold(2000) },
  { taskType: ETaskType.eTaskType_Win_Count, name: "赢得3局游戏", target: 3, reward: gold(3000) },
  { taskType: ETaskType.eTaskType_Rank1_Count, name: "获得2次头游", target: 2, reward: gold(3000) },
  { taskType: ETaskType.eTaskType_DWin_Count, name: "获得1次双下", target: 1, reward: diamonds(5) },
];

export const dailyTasks = {
  activityInfo: { activityType: EActivityType.eActivityType_MRBL },
  taskInfo: tasks.map(({ taskType, name, times, target = 1, reward }, index) => ({
    activityTaskID: index + 1,
    taskType,
    name,
    taskParas: times && JSON.stringify(times),
    targetValue: target,
    subInfo: [reward],
  })),
};
