import { EUserInfoReqType } from "../../src/wire/kinds";
import { ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { basicInfo, gameInfo } from "../players/profile";

/** Who a player is. */
export const profileAnswers = [
  tell(EUserInfoReqType.eBasicUserInfo, (account) => ({ basicUserInfo: basicInfo(account) })),
  tell(EUserInfoReqType.eGameUserInfo, (account) => ({ gameUserInfo: { userInfo: basicInfo(account) } })),
  tell(EUserInfoReqType.eGuandanUserInfo, (account) => ({ guandanUserInfo: gameInfo(account) })),
  tell(EUserInfoReqType.eVipInfo, ({ id }) => ({ userVipInfo: { userId: id } })),
];

/** Answers with a record of the player that was asked about. */
function tell(kind: number, record: (account: Account) => object) {
  return on(ReqUserInfoSchema, kind, (player, { reqType, userId }, { accounts, tables }) => {
    const account = accounts.get(userId) ?? tables.robotBeside(player, userId);
    if (!account) return refused("没有这个玩家");
    player.send(RespUserInfoSchema, { reqType, ...record(account) });
  });
}
