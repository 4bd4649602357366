import { EUserInfoReqType } from "../../src/wire/accounts";
import { EditUserInfoMsgSchema, ReqUserInfoSchema, RespUserInfoSchema } from "../../src/wire/messages";
import { LONGEST_NAME, readable } from "../../src/wire/names";
import type { Account } from "../accounts/Account";
import { on } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import { passesForHouse } from "../players/passesForHouse";
import { basicInfo, gameInfo } from "../players/profile";
import { wishes } from "../players/wishes";
import { review } from "./review";

/** Who a player is, and as whom he wants to be known. */
export const profileAnswers = [
  tell(EUserInfoReqType.eBasicUserInfo, (account) => ({ basicUserInfo: basicInfo(account) })),
  tell(EUserInfoReqType.eGameUserInfo, (account) => ({ gameUserInfo: { userInfo: basicInfo(account) } })),
  tell(EUserInfoReqType.eGuandanUserInfo, (account) => ({ guandanUserInfo: gameInfo(account) })),

  /** Clients tell of a new picture too, but its upload has already had it looked at. */
  on(EditUserInfoMsgSchema, (player, { nickname, newIcon }, services) => {
    if (newIcon) return undefined;
    const name = readable(nickname);
    if (!name) return refused("请输入昵称");
    if ([...name].length > LONGEST_NAME) return refused(`昵称最多${LONGEST_NAME}个字`);
    if (passesForHouse(name)) return refused("昵称包含不可用的词，请换一个");
    wishes.of(player.account).nickname = name;
    player.save();
    review(player, services);
    return done();
  }),
];

/** Answers with a record of the player that was asked about. */
function tell(kind: number, record: (account: Account) => object) {
  return on(ReqUserInfoSchema, kind, (player, { reqType, userId }, services) => {
    const { matches, players, rooms, tables } = services;
    const other = players.get(userId);
    const account = other?.account ?? tables.robotBeside(player, userId) ?? rooms.robotBeside(player, userId);
    if (!account) return refused("没有这个玩家");
    const playsHidden = !!other && other !== player && matches.hides(other);
    if (playsHidden || tables.hidesFrom(player, userId)) return refused("匿名比赛中不能查看其他选手");
    // When the server ends, so does every review: it begins again as soon as the player is asked about.
    review(player, services);
    player.send(RespUserInfoSchema, { reqType, ...record(account) });
  });
}
