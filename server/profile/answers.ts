import { EUserInfoReqType } from "../../src/wire/kinds";
import { type ReqUserInfo, ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import { basicInfo, gameInfo } from "../players/profile";
import type { Services } from "../Services";

/** Who a player is. */
export const playerAnswers = [
  onKinds(ReqUserInfoSchema, {
    [EUserInfoReqType.eBasicUserInfo]: tell((account) => ({ basicUserInfo: basicInfo(account) })),
    [EUserInfoReqType.eGameUserInfo]: tell((account) => ({ gameUserInfo: { userInfo: basicInfo(account) } })),
    [EUserInfoReqType.eGuandanUserInfo]: tell((account) => ({ guandanUserInfo: gameInfo(account) })),
    [EUserInfoReqType.eVipInfo]: tell(({ id }) => ({ userVipInfo: { userId: id } })),

    /** The player closes his account. */
    async [EUserInfoReqType.eLogoffAccount](player, _, { accounts, channels, heads }) {
      accounts.close(player.id);
      if (player.channel) channels.close(player.channel);
      await heads.remove(player.id);
    },
  }),
];

/** Answers with a record of the player that was asked about. */
function tell(record: (account: Account) => object) {
  return (player: Player, { reqType, userId }: ReqUserInfo, { accounts, tables }: Services) => {
    const account = accounts.get(userId) ?? tables.robotBeside(player, userId);
    if (!account) return refused("没有这个玩家");
    player.send(RespUserInfoSchema, { reqType, ...record(account) });
    return undefined;
  };
}
