/*
 * Answers requests for a player's profile. The kind of the request picks a function from a table,
 * and what it returns is merged into the answer beside the kind itself. The account is found by
 * the userId in the request, so a player can ask about others as well as himself.
 */
import { EUserInfoReqType } from "../../src/wire/kinds";
import { ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Accounts";
import { basicInfo, gameInfo } from "../players/profile";
import { on, refused } from "./handler";

/** The record of each kind, as a field of the answer. */
const records: Partial<Record<number, (account: Account) => object>> = {
  [EUserInfoReqType.eBasicUserInfo]: (account) => ({ basicUserInfo: basicInfo(account) }),
  // Holds the same basic record as above, but one level deeper, under userInfo.
  [EUserInfoReqType.eGameUserInfo]: (account) => ({ gameUserInfo: { userInfo: basicInfo(account) } }),
  [EUserInfoReqType.eGuandanUserInfo]: (account) => ({ guandanUserInfo: gameInfo(account) }),
  [EUserInfoReqType.eVipInfo]: ({ id }) => ({ userVipInfo: { userId: id } }),
};

/** Who a player is. */
export const playerAnswers = [
  on(ReqUserInfoSchema, (player, { reqType, userId }, { accounts }) => {
    // The table covers only some kinds; for the others this is undefined and the request is
    // refused, just as for an unknown account.
    const record = records[reqType];
    const account = accounts.get(userId);
    if (!record || !account) return refused("没有这个玩家的信息");
    player.send(RespUserInfoSchema, { reqType, ...record(account) });
  }),
];
