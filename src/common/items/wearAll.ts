import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EItemResult, EMagicReqType, EUseMagicReq, IN_USE } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";
import { askToUse } from "./useItem";

/** Puts on these clothes of the player, who is told how that went; so is the caller. */
export async function wearAll(magicIDs: readonly number[]): Promise<boolean> {
  const { USER_DATA } = kl.DATACENTER;
  const findAll = () => USER_DATA.userMagicInfoList.filter(({ magicID }) => magicIDs.includes(magicID));
  // What has come a moment ago may not be on the list yet.
  if (findAll().length < magicIDs.length && !(await askForItems())) return false;
  const areWorn = await putOn(findAll());
  // Some may be on though others are not, or their answer got lost.
  kl.NET.USER_PROXY.guandanUserInfoReq();
  if (areWorn) kl.POPLAYER_MGR?.showToast("装扮成功");
  return areWorn;
}

async function putOn(pieces: readonly UserMagicInfo[]): Promise<boolean> {
  for (const piece of pieces) {
    if (piece.status === IN_USE) continue;
    const { answer, refusal } = await askToUse(EUseMagicReq.eUse, piece);
    if (answer?.[0].result === EItemResult.eDone) continue;
    if (answer || refusal) kl.POPLAYER_MGR?.showToast("装扮失败");
    return false;
  }
  return true;
}

async function askForItems(): Promise<boolean> {
  const { answer } = await ask({
    send: () => kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList),
    answer: EventDefs.Magic.user_magic_info_list,
  });
  return !!answer;
}
