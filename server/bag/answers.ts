import { EMagicReqType, EUseMagicReq } from "../../src/wire/kinds";
import {
  ReqMagicInfoSchema,
  ReqUseMagicSchema,
  RespMagicInfoSchema,
  RespUseMagicSchema,
  RespUserMagicInfoSchema,
  RespUserMagicListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { dateText } from "../days";
import { findItem, itemInfo } from "../goods/catalogue";
import type { Player } from "../players/Player";
import { uses } from "./uses";

/** What players have. */
export const bagAnswers = [
  on(ReqMagicInfoSchema, EMagicReqType.eUserMagicList, (player, { type }) => {
    player.send(RespUserMagicListSchema, { type, magicList: itemsOf(player) });
  }),

  on(ReqMagicInfoSchema, EMagicReqType.eUserMagicInfo, (player, { param1: id }) => {
    const magicInfo = itemsOf(player).find(({ userMagicID }) => userMagicID === id);
    player.send(RespUserMagicInfoSchema, { result: magicInfo ? 1 : 0, magicInfo });
  }),

  on(ReqMagicInfoSchema, EMagicReqType.eMagicInfo, (player, { param1: id }) => {
    if (!findItem(id)) return refused("没有这个道具");
    player.send(RespMagicInfoSchema, { magicInfo: itemInfo(id) });
  }),

  on(ReqUseMagicSchema, EUseMagicReq.eUse, (player, { type, userMagicID, exParam1 }, services) => {
    const piece = player.account.items.find(({ id }) => id === userMagicID);
    const use = piece && uses[piece.item];
    if (!use) return refused("这个道具现在不能使用");
    const result = Number(use(player, Number(exParam1), services));
    player.send(RespUseMagicSchema, { type, userMagicID, result });
  }),
];

/** What a player has now, as the messages tell of it. */
function itemsOf({ account, clock }: Player) {
  const now = clock.now();
  return account.items
    .filter(({ count, until = Number.POSITIVE_INFINITY }) => count > 0 && until > now)
    .map(({ id, item, count, until }) => {
      const magicInfo = itemInfo(item);
      const expireTime = until ? dateText(until) : "";
      return {
        ...{ userMagicID: id, magicCount: count, expireTime, magicInfo },
        ...{ ...magicInfo, introduce: magicInfo.magicDesc },
      };
    });
}
