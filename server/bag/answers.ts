import { EMagicReqType } from "../../src/wire/kinds";
import {
  ReqMagicInfoSchema,
  ReqStoreMagicListSchema,
  RespMagicInfoSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
  RespUserMagicInfoSchema,
  RespUserMagicListSchema,
} from "../../src/wire/messages";
import { on, onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";
import { findItem, itemInfo } from "../goods/catalogue";
import { itemsOf } from "../goods/exchange";
import { goodsOf } from "../shop/content";

/** What players have, and what the stores sell. */
export const itemAnswers = [
  onKinds(ReqMagicInfoSchema, {
    [EMagicReqType.eUserMagicList](player, { type }) {
      player.send(RespUserMagicListSchema, { type, magicList: itemsOf(player.account) });
    },

    [EMagicReqType.eUserMagicInfo](player, { param1: id }) {
      const magicInfo = itemsOf(player.account).find(({ userMagicID }) => userMagicID === id);
      player.send(RespUserMagicInfoSchema, { result: magicInfo ? 1 : 0, magicInfo });
    },

    [EMagicReqType.eMagicInfo](player, { param1: id }) {
      if (!findItem(id)) return refused("没有这个道具");
      player.send(RespMagicInfoSchema, { magicInfo: itemInfo(id) });
    },

    [EMagicReqType.eStoreDeptList](player) {
      player.send(RespMagicStoreDeptListSchema, {});
    },
  }),

  on(ReqStoreMagicListSchema, (player, { storeType, deptId }) => {
    const magicItem = goodsOf(storeType);
    if (!magicItem) return refused("没有这个商店");
    player.send(RespStoreMagicListSchema, { storeType, deptId, magicItem });
  }),
];
