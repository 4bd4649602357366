/*
 * Answers what a client asks about items: the list of those he holds, one of them, one entry of
 * the catalogue, or the use of a piece. A use finds the piece by its own id, then the way to use
 * it by the id of its item, and runs that only if the piece hasn't expired. What the list shows as
 * in use comes from the marks that such uses leave on the piece.
 */
import { EItemResult, EMagicReqType, EUseMagicReq, IN_USE } from "../../src/wire/items";
import {
  ReqMagicInfoSchema,
  ReqUseMagicSchema,
  RespMagicInfoSchema,
  RespUseMagicSchema,
  RespUserMagicInfoSchema,
  RespUserMagicListSchema,
} from "../../src/wire/messages";
import type { HeldItem } from "../accounts/Account";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { dateText } from "../days";
import { findItem, itemInfo } from "../goods/catalogue";
import type { Player } from "../players/Player";
import { MATCH_IN_PERSON } from "./content";
import { deliveries, registrations, takingOff, type Uses, uses } from "./uses";

const { eDone, eFailed } = EItemResult;

/** What players have. */
export const bagAnswers = [
  on(ReqMagicInfoSchema, EMagicReqType.eUserMagicList, (player, { type }) => {
    player.send(RespUserMagicListSchema, { type, magicList: itemsOf(player) });
  }),

  on(ReqMagicInfoSchema, EMagicReqType.eUserMagicInfo, (player, { param1: id }) => {
    // The id here is that of a piece he holds, not of an item in the catalogue as in the next
    // handler. A piece that is used up or expired isn't in the list, so it gives eFailed without
    // any details.
    const magicInfo = itemsOf(player).find(({ userMagicID }) => userMagicID === id);
    player.send(RespUserMagicInfoSchema, { result: magicInfo ? eDone : eFailed, magicInfo });
  }),

  on(ReqMagicInfoSchema, EMagicReqType.eMagicInfo, (player, { param1: id }) => {
    if (!findItem(id)) return refused("没有这个道具");
    player.send(RespMagicInfoSchema, { magicInfo: itemInfo(id) });
  }),

  onUse(EUseMagicReq.eUse, uses),
  onUse(EUseMagicReq.eUnload, takingOff),
  onUse(EUseMagicReq.eSubmitAddress, deliveries),
];

function onUse(type: EUseMagicReq, ways: Uses) {
  return on(ReqUseMagicSchema, type, (player, { userMagicID, exParam1 }, services) => {
    const piece = player.account.items.find(({ id }) => id === userMagicID);
    const use = piece && ways.get(piece.item);
    if (!use || !lasts(piece, player)) return refused("这个道具现在不能使用");
    // A way that returns false still gets a regular answer with eFailed; only a piece that is
    // missing, expired or without such a use is refused above.
    const result = use(player, piece, exParam1, services) ? eDone : eFailed;
    player.send(RespUseMagicSchema, { type, userMagicID, result });
  });
}

/**
 * A piece without an end lasts for good. The end itself is already too late: with until at 1000,
 * it lasts at 999 and no longer at 1000.
 */
const lasts = ({ until = Number.POSITIVE_INFINITY }: HeldItem, { clock }: Player) => until > clock.now();

/** What a player has now, as the messages tell of it. Nothing can be told of what isn't in the catalogue any more. */
const itemsOf = (player: Player) => {
  const held = player.account.items.filter(
    (piece) => piece.count > 0 && lasts(piece, player) && findItem(piece.item),
  );
  return held.map(({ id, item, count, until, isWorn, form }) => {
    const magicInfo = itemInfo(item);
    // The catalogue's fields come first so that those of the piece, set below, win over them.
    return {
      ...magicInfo,
      userMagicID: id,
      magicCount: count,
      status: isWorn || form !== undefined ? IN_USE : 0,
      expireTime: until ? dateText(until) : "",
      magicInfo,
      introduce: magicInfo.magicDesc,
      setAddrON: Number(deliveries.has(item)),
      magicData2: registrations.has(item) ? MATCH_IN_PERSON : "",
      exParam1: form,
    };
  });
};
