/*
 * Answers requests for the list of phrases, for saying one, and for throwing a prop from stock or
 * freshly bought. Checks of the phrase, prop and target come before the allowance of remarks,
 * which words and things share, and payment comes last. So a request for something impossible uses
 * up neither the allowance nor any goods. What passes goes to say or fly, which show it to the
 * others.
 */
import { EMagicFid } from "../../src/wire/items";
import {
  GameZoneChatListSchema,
  GameZoneChatMsgSchema,
  InteracMagicMsgSchema,
  ReqBuyMagicSchema,
  RespBuyMagicSchema,
} from "../../src/wire/messages";
import { EBuyResult, EStoreType } from "../../src/wire/shop";
import { EFromWay, PRESET_CHAT } from "../../src/wire/table";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { type Amount, amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { goodsOf } from "../goods/storeGoods";
import type { Player } from "../players/Player";
import { atTable } from "../table/atTable";
import { companyOf } from "./company";
import { phrases } from "./content";
import { fly, say } from "./showing";

/**
 * Just what this store lists can be thrown; without the store the list is empty and both ways of
 * throwing refuse.
 */
const props = goodsOf(EStoreType.eST_Magic) ?? [];
const chat = Object.entries(phrases).map(([id, content]) => ({
  msgType: PRESET_CHAT,
  msgId: Number(id),
  content,
}));

const tooOften = refused("太快了，请稍等一下");
const nobodyThere = refused("对方不在牌桌上");

/**
 * No goods are given for the price, because the prop flies at once and never enters the player's
 * stock.
 */
const buy = (player: Player, price: Amount) =>
  exchange(player, price, []) ? EBuyResult.eTooLittle : EBuyResult.eDone;

/** What players say and throw at the table. */
export const socialAnswers = [
  on(GameZoneChatListSchema, (player, { msgType, gameId }) => {
    player.send(GameZoneChatListSchema, { msgType, gameId, chat: msgType === PRESET_CHAT ? chat : [] });
  }),

  atTable(GameZoneChatMsgSchema, (table, seat, { msgType, msgId }, player, { remarks }) => {
    if (msgType !== PRESET_CHAT || !(msgId in phrases)) return refused("没有这句话");
    if (!remarks.allows(player.id)) return tooOften;
    say(table, seat, msgId);
  }),

  /** Throws one that the player has. */
  on(InteracMagicMsgSchema, (player, { fid, toUserId, playId, roomNo }, services) => {
    if (!props.some(({ magicInfo }) => magicInfo.fid === fid)) return refused("这个道具不能扔");
    const company = companyOf(player, { playId, roomNo }, services);
    // The company never includes the player himself, so aiming at oneself ends here too.
    if (!company?.has(toUserId)) return nobodyThere;
    if (!services.remarks.allows(player.id)) return tooOften;
    const lack = exchange(player, amountOf(fid, 1), []);
    if (lack) return lack;
    fly(company, player.id, toUserId, fid, EFromWay.eOwned);
  }),

  /** Buys one and throws it. */
  on(ReqBuyMagicSchema, EStoreType.eST_Magic, (player, request, services) => {
    const { storeMagicID, storeID, playId, roomId: roomNo, targetUserId } = request;
    const prop = props.find((goods) => goods.storeMagicID === storeMagicID);
    if (!prop) return refused("没有这个商品");
    const { fid } = prop.magicInfo;
    // Bars the buying alone: a player who holds one can still throw it by the request above.
    if (fid === EMagicFid.eFid_Gd_QCL) return refused("请通过VIP获得");
    const company = companyOf(player, { playId, roomNo }, services);
    if (!company?.has(targetUserId)) return nobodyThere;

    // Being too quick is told in the reply's result here, not as a refusal, and buy isn't called,
    // so no gold is taken.
    const result = services.remarks.allows(player.id)
      ? buy(player, prop.exchMagicInfo)
      : EBuyResult.eTooOften;
    player.send(RespBuyMagicSchema, { storeMagicID, storeID, result });
    if (result === EBuyResult.eDone) fly(company, player.id, targetUserId, fid, EFromWay.eBought);
  }),
];
