import type { Values } from "../../wire/heads";

/** What a guest's account is bound to. */
export const EAccountBindType = {
  ePhone: 1,
  eWechat: 2,
  eQQ: 3,
  eGoogle: 5,
  eMobileSDK: 8,
  eKovVip: 101,
} as const;
export type EAccountBindType = Values<typeof EAccountBindType>;
