/*
 * Shows or hides the card recorder's panel and deals with the answers to items used during a deal.
 * An answer is matched by its id to the recorder that was chosen or to an item the player holds.
 */
import { kl } from "../../core/kl";
import { EItemResult, EMagicFid, EMagicReqType, EUseMagicReq } from "../../wire/items";
import type { RespUseMagic } from "../../wire/messages";
import { startRecorder } from "../recorder/startRecorder";
import type { GameDesk } from "./GameDesk";

const SHOW = 1;
const TOGGLE = 3;

export function onEventCardRecoder(desk: GameDesk, event: 1 | 2 | 3) {
  // 1 shows the panel, 3 turns its present state round, and 2 matches neither and so hides it.
  desk.show("card_record", event === TOGGLE ? !desk.cardRecorder.node.active : event === SHOW);
}

/** The answer to an item that the player wants to use in this deal. */
export function onUseMagicRsp(desk: GameDesk, { type, userMagicID, result }: RespUseMagic) {
  if (type !== EUseMagicReq.eUse) return;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const item = USER_DATA.getUserMagicByUserMagicID(userMagicID);
  const isRecorder = GAME_DATA.cardRecodMagicInfo?.userMagicID === userMagicID;
  if (!isRecorder && !item) return;
  // The choice is cleared after a refusal too, or the next deal would send the same item again.
  if (isRecorder) GAME_DATA.cardRecodMagicInfo = undefined;
  if (result === EItemResult.eDone) {
    if (isRecorder) onRecorderUsed(userMagicID);
    else if (item?.fid === EMagicFid.eFid_Win_Dbl_Card) onDoubleCardUsed(desk, item.magicName);
  }
  // Asked for after a refusal as well, so that the list of items follows the server.
  kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList);
}

function onRecorderUsed(userMagicID: number) {
  kl.DATACENTER.USER_DATA.removeUserMagic(userMagicID, 1);
  startRecorder();
  kl.POPLAYER_MGR?.showToast("记牌器使用成功");
}

function onDoubleCardUsed(desk: GameDesk, name: string) {
  kl.POPLAYER_MGR?.showToast(`${name}使用成功`);
  desk.at("notice").child("DoubleCard")?.destroy();
  desk.getMyPlayer()?.onDoubleCardUseSuccess();
}
