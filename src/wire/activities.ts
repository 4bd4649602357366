/** Activities and their tasks. */
import type { Values } from "./values";

/** Kinds of requests about activities. */
export const EActivityReqType = {
  eList: 1,
  eDetail: 2,
  eInviteAward: 3,
  eTaskAward: 4,
  eTaskAwardAfterVideo: 5,
  eWinners: 6,
} as const;

export const EActivityType = {
  eActivityType_Unknown: 0,
  eActivityType_Text: 101,
  eActivityType_Share: 102,
  eActivityType_QWKF: 103,
  eActivityType_MRBL: 104,
  eActivityType_MRDJRW: 105,
  eActivityType_HGYX: 106,
  eActivityType_Code: 107,
} as const;
export type EActivityType = Values<typeof EActivityType>;

export const ETaskType = {
  eTaskType_Unknown: 0,
  eTaskType_Text: 102001,
  eTaskType_Timer_Login: 104001,
  eTaskType_Play_Count: 104002,
  eTaskType_Rank1_Count: 104003,
  eTaskType_DWin_Count: 104004,
  eTaskType_Win_Count: 105001,
} as const;
export type ETaskType = Values<typeof ETaskType>;

/** How far a player is with a task, and with its award. At the table awards come by themselves. */
export const ETaskStatus = { eOpen: 0, eReady: 1, eTaken: 2 } as const;
