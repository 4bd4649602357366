import { ETaskType } from "../../src/wire/activities";
import { EMagicFid } from "../../src/wire/items";
import { type Amount, amountOf, diamonds, gold } from "../goods/catalogue";

const Type = ETaskType;

export interface Task {
  id: number;
  type: ETaskType;
  name: string;
  /** How many deals, where it is about deals. */
  target?: number;
  /** Times of a day between which the player has to be there. */
  startTime?: string;
  endTime?: string;
  /** How a player makes up for times that he has missed. */
  fillCheck?: "video" | "share";
  goods: readonly Amount[];
}

/** What a player can do for a reward each day. Ids are kept with what players have taken, and never used again. */
export const tasks: readonly Task[] = [
  {
    id: 1,
    type: Type.eTaskType_Timer_Login,
    name: "午间登录",
    startTime: "12:00:00",
    endTime: "14:00:00",
    fillCheck: "video",
    goods: [gold(1000)],
  },
  {
    id: 2,
    type: Type.eTaskType_Timer_Login,
    name: "晚间登录",
    startTime: "18:00:00",
    endTime: "22:00:00",
    fillCheck: "video",
    goods: [gold(1000)],
  },
  {
    id: 3,
    type: Type.eTaskType_Play_Count,
    name: "打3局金币场",
    target: 3,
    goods: [gold(2000), amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 1)],
  },
  { id: 4, type: Type.eTaskType_Win_Count, name: "赢3局金币场", target: 3, goods: [gold(3000)] },
  { id: 5, type: Type.eTaskType_Rank1_Count, name: "金币场头游2次", target: 2, goods: [gold(3000)] },
  { id: 6, type: Type.eTaskType_DWin_Count, name: "金币场双上1次", target: 1, goods: [diamonds(5)] },
  { id: 7, type: Type.eTaskType_Text, name: "分享给好友", target: 1, goods: [diamonds(5)] },
];
